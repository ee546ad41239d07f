import type { ReactNode } from 'react';
import { FaultText } from './FaultText';
import { useFieldFault, type FieldFault } from './useFieldFault';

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
  useFieldFault(fault, htmlFor, whyId);
  return (
    <div className={className}>
      <label className="form-label" htmlFor={htmlFor}>
        {label}
        {isRequired && <span className="required-mark"> *</span>}
      </label>
      {children}
      <FaultText id={whyId} fault={fault} />
    </div>
  );
}
