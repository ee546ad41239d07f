import { useId, type ChangeEventHandler, type ReactNode } from 'react';
import { FieldRow } from './FieldRow';
import { InputText } from './InputText';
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
          <InputText
            type="date"
            name={name}
            id={inputId}
            value={value}
            // Beyond it the year would take six digits.
            max="9999-12-31"
            className="form-control form-control-lg"
            onChange={onChange}
          />
        </div>
      </FieldRow>
    </div>
  );
}
