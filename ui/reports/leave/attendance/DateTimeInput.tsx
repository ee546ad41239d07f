import { DayInput } from '@/core/controls/fields/DayInput';
import './DateTimeInput.css';

interface Props {
  id: string;
  name: string;
  label: string;
  /** "YYYY-MM-DDTHH:mm"; either half may be missing while it is typed. */
  value: string;
  required?: boolean;
  onChange: (value: string) => void;
}

/** The text when it names a day and a time, else an empty one. */
export const wholeDateTime = (value: string): string =>
  /^\d{4}-\d\d-\d\dT\d\d:\d\d$/.test(value) ? value : '';

/** A day and a time to the minute. */
export function DateTimeInput({ id, name, label, value, required, onChange }: Props) {
  const [day = '', time = ''] = value.split('T');
  return (
    <span className="date-time-input">
      <DayInput
        id={id}
        name={name}
        className="form-control"
        required={required}
        value={day}
        onChange={({ target }) => onChange(`${target.value}T${time}`)}
      />
      <input
        type="time"
        className="form-control"
        aria-label={`${label} (hh:mm)`}
        required={required}
        value={time}
        onChange={({ target }) => onChange(`${day}T${target.value}`)}
      />
    </span>
  );
}
