/*
 * Joins a label, a text input and whatever stands below it into a form row, with one id tying the
 * label to the input.
 */
import { useId, type ReactNode } from 'react';
import { FieldRow } from './FieldRow';
import { InputText, type InputTextProps } from './InputText';
import './TextField.css';

interface Props extends InputTextProps {
  label?: ReactNode;
  /** Stands under the input: usually the field's error message. */
  children?: ReactNode;
}

/** A form row with a text input. */
export function TextField({ label, required, children, className = '', id, ...attributes }: Props) {
  // Hooks must run on every render, so the id is made even when the caller brings one.
  const ownId = useId();
  const inputId = id ?? ownId;
  // The star is for the eye; `aria-required` tells screen readers, and the browser's own required
  // check stays off.
  const text = (
    <>
      {label}
      {required && <span className="required-mark"> *</span>}
    </>
  );
  return (
    <div className="text-field">
      <FieldRow label={text} htmlFor={inputId}>
        <InputText
          {...attributes}
          id={inputId}
          aria-required={required}
          className={`form-control ${className}`}
        />
        {children}
      </FieldRow>
    </div>
  );
}
