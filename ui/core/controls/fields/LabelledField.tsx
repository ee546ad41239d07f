import { useEffect, type ReactNode } from 'react';
import './LabelledField.css';

/** A new one for each attempt to save. */
export interface FieldFault {
  why: string;
}

interface Props {
  label: ReactNode;
  /** The input that the label names. */
  htmlFor: string;
  isRequired?: boolean;
  className?: string;
  /** Marks the input, says why, and brings the keyboard there. */
  fault?: FieldFault;
  children: ReactNode;
}

/** A field below its label; `FieldRow` has the label beside it. */
export function LabelledField({ label, htmlFor, isRequired = false, className, fault, children }: Props) {
  const whyId = `${htmlFor}-fault`;
  useEffect(() => {
    const control = fault && document.getElementById(htmlFor);
    if (!control) return;
    // Set here because the control may be of any kind.
    control.setAttribute('aria-invalid', 'true');
    control.setAttribute('aria-describedby', whyId);
    control.focus();
    return () => {
      control.removeAttribute('aria-invalid');
      control.removeAttribute('aria-describedby');
    };
  }, [fault, htmlFor, whyId]);
  return (
    <div className={className}>
      <label className="form-label" htmlFor={htmlFor}>
        {label}
        {isRequired && <span className="required-mark"> *</span>}
      </label>
      {children}
      {fault && (
        <p id={whyId} className="labelled-field-why">
          {fault.why}
        </p>
      )}
    </div>
  );
}
