import { useEffect, useRef } from 'react';

/** A new one for each attempt to save. */
export interface FieldFault {
  why: string;
}

/** Marks the control at fault and brings the keyboard there; `whyId` names the text that says why. */
export function useFieldFault(fault: FieldFault | undefined, controlId: string, whyId: string): void {
  const met = useRef<FieldFault>(undefined);
  useEffect(() => {
    const control = fault && document.getElementById(controlId);
    if (!control) return;
    // Set here because the control may be of any kind.
    control.setAttribute('aria-invalid', 'true');
    control.setAttribute('aria-describedby', whyId);
    // Back after it was mended, it must not take the keyboard from another field.
    if (met.current !== fault) control.focus();
    met.current = fault;
    return () => {
      control.removeAttribute('aria-invalid');
      control.removeAttribute('aria-describedby');
    };
  }, [fault, controlId, whyId]);
}
