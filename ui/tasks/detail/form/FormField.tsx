import type { ReactNode } from 'react';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { useIsReadOnly } from '@/core/controls/fields/useIsReadOnly';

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
  /** In a form that can only be read its buttons still work; the field itself sees to it that it takes no change. */
  hasButtons?: boolean;
  /** Why the task could not be saved. */
  fault?: string;
}

/** One row of the form. */
export function FormField(props: Props) {
  const { label, htmlFor, children, extra, anchor, isLocked, hasButtons, fault } = props;
  const isReadOnly = useIsReadOnly() && !hasButtons;
  return (
    <fieldset className="task-form-field" data-tour={anchor} disabled={isLocked || isReadOnly}>
      <FieldRow label={label} htmlFor={htmlFor} extra={extra}>
        {children}
        {fault && <p className="field-fault">{fault}</p>}
      </FieldRow>
    </fieldset>
  );
}
