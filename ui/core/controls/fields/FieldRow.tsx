import type { ReactNode } from 'react';
import './FieldRow.css';

interface Props {
  label?: ReactNode;
  /** The input that the label names. */
  htmlFor?: string;
  children: ReactNode;
  /** A narrow third column, for buttons that belong to the field. */
  extra?: ReactNode;
}

/** A form row: the label in a left column, then the field. */
export function FieldRow({ label, htmlFor, children, extra }: Props) {
  return (
    <div className="field-row">
      <label className="field-row-label" htmlFor={htmlFor}>
        {label}
      </label>
      <div className="field-row-field">{children}</div>
      {extra && <div className="field-row-extra">{extra}</div>}
    </div>
  );
}
