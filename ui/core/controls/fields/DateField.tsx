import { useId, type ChangeEventHandler, type ReactNode } from 'react';
import { FieldRow } from './FieldRow';
import { DayInput } from './DayInput';
import './TextField.css';

interface Props {
  label?: ReactNode;
  name?: string;
  /** "YYYY-MM-DD", or empty. */
  value?: string;
  id?: string;
  onChange?: ChangeEventHandler<HTMLInputElement>;
  /** Class of the input's container; it takes the remaining width when absent. */
  additionalClass?: string;
}

/** A form row with a date input. */
export function DateField({ label, name, value = '', id, onChange, additionalClass }: Props) {
  const ownId = useId();
  const inputId = id ?? ownId;
  return (
    <div className="text-field">
      <FieldRow label={label} htmlFor={inputId}>
        <div className={additionalClass}>
          <DayInput name={name} id={inputId} value={value} className="form-control" onChange={onChange} />
        </div>
      </FieldRow>
    </div>
  );
}
