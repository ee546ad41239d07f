import { useId, type ReactNode } from 'react';
import { InputV2 } from '@/core/controls/fields/InputV2';

interface Props {
  label: string;
  value: string | null | undefined;
  isMasked?: boolean;
  /** Buttons that belong to the value. */
  children?: ReactNode;
}

/** One value of a client's record, to read and to copy. */
export function ClientRecordRow({ label, value, isMasked = false, children }: Props) {
  const id = useId();
  return (
    <div className="client-record-row">
      <label htmlFor={id}>{label}</label>
      <div className="client-record-value">
        <InputV2 id={id} type={isMasked ? 'password' : 'text'} value={value ?? ''} readOnly />
        {children}
      </div>
    </div>
  );
}
