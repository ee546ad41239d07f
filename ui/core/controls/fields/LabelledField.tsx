import type { ReactNode } from 'react';

interface Props {
  label: ReactNode;
  /** The input that the label names. */
  htmlFor: string;
  isRequired?: boolean;
  className?: string;
  children: ReactNode;
}

/** A field below its label; `FieldRow` has the label beside it. */
export const LabelledField = ({ label, htmlFor, isRequired = false, className, children }: Props) => (
  <div className={className}>
    <label className="form-label" htmlFor={htmlFor}>
      {label}
      {isRequired && <span className="required-mark"> *</span>}
    </label>
    {children}
  </div>
);
