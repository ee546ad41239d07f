import type { FormEvent, ReactNode } from 'react';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import './FeeForm.css';

interface Props {
  /** What kept the entries from being saved. */
  error?: string;
  onSubmit: () => void;
  children: ReactNode;
}

/** The fields of a fee or a receipt; Enter saves them. */
export function FeeForm({ error, onSubmit, children }: Props) {
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (!goToWrongDay()) onSubmit();
  };
  return (
    <form className="fee-form" noValidate onSubmit={submit}>
      {error && (
        <p className="notice is-refusal" role="alert">
          {error}
        </p>
      )}
      {children}
      {/* Without a button of its own a form takes no Enter. */}
      <button type="submit" hidden />
    </form>
  );
}
