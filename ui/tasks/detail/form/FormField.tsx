import type { ReactNode } from 'react';
import { FieldRow } from '@/core/controls/fields/FieldRow';

interface Props {
  label: ReactNode;
  htmlFor?: string;
  children: ReactNode;
  /** Buttons that belong to the field. */
  extra?: ReactNode;
  /** Where the guided tour stops. */
  anchor?: string;
  /** Shows what it holds and takes no change. */
  isLocked?: boolean;
  /** Why the task could not be saved. */
  fault?: string;
}

/** One row of the form. */
export function FormField({ label, htmlFor, children, extra, anchor, isLocked = false, fault }: Props) {
  return (
    <fieldset className="task-form-field" data-tour={anchor} disabled={isLocked}>
      <FieldRow label={label} htmlFor={htmlFor} extra={extra}>
        {children}
        {fault && <p className="field-fault">{fault}</p>}
      </FieldRow>
    </fieldset>
  );
}
