import { useEffect, useId, type HTMLInputTypeAttribute, type ReactNode } from 'react';
import { FieldRow } from '../controls/fields/FieldRow';
import { InputText } from '../controls/fields/InputText';
import type { RecordForm } from './useRecordForm';
import './RecordField.css';

interface Props<T extends object> {
  form: RecordForm<T>;
  name: keyof T & string;
  label: ReactNode;
  isRequired?: boolean;
  hint?: string;
  placeholder?: string;
  type?: HTMLInputTypeAttribute;
  autoComplete?: string;
  /** Makes it a text area of that height. */
  rows?: number;
  /** Another control than a text input; it has to take the id. */
  children?: (control: { id: string; name: string }) => ReactNode;
}

/** One labelled field of a record. At fault it says why, is marked, and has the focus. */
export function RecordField<T extends object>({
  form,
  name,
  label,
  isRequired = false,
  hint,
  placeholder,
  type,
  autoComplete,
  rows,
  children,
}: Props<T>) {
  const id = useId();
  const fault = form.fault?.field === name ? form.fault : undefined;
  const describedBy = [fault && `${id}-fault`, hint && `${id}-hint`].filter(Boolean).join(' ');

  // Set here because the control may be of any kind.
  useEffect(() => {
    const control = document.getElementById(id);
    control?.toggleAttribute('aria-invalid', !!fault);
    if (fault) control?.setAttribute('aria-invalid', 'true');
    if (describedBy) control?.setAttribute('aria-describedby', describedBy);
    else control?.removeAttribute('aria-describedby');
  }, [id, fault, describedBy]);
  useEffect(() => {
    if (fault) document.getElementById(id)?.focus();
  }, [id, fault]);

  const input = {
    id,
    name,
    value: String(form.values[name] ?? ''),
    className: 'form-control',
    'aria-required': isRequired || undefined,
    onChange: form.change,
  };
  return (
    <div className={`text-field record-field ${fault ? 'record-field-fault' : ''}`}>
      <FieldRow
        htmlFor={id}
        label={
          <>
            {label}
            {isRequired && <span className="required-mark"> *</span>}
          </>
        }
      >
        {children ? (
          children({ id, name })
        ) : rows ? (
          <textarea {...input} rows={rows} placeholder={placeholder} />
        ) : (
          <InputText
            {...input}
            type={type}
            autoComplete={autoComplete}
            placeHolder={placeholder}
            onKeyDown={form.onKeyDown}
          />
        )}
        {fault && (
          <p id={`${id}-fault`} className="record-field-why">
            {fault.text}
          </p>
        )}
        {hint && (
          <p id={`${id}-hint`} className="record-field-hint">
            {hint}
          </p>
        )}
      </FieldRow>
    </div>
  );
}
