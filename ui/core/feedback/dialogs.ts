import i18next from 'i18next';
import { onLoginChange } from '../session/loginStore';
import './dialogs.css';

interface Question {
  title: string;
  text?: string;
  /** Markup of our own catalogue; values from data must be escaped by the caller. */
  html?: string;
  confirmText?: string;
  cancelText?: string;
  danger?: boolean;
  /** For a step that changes much but destroys nothing. */
  accent?: boolean;
  icon?: 'warning' | 'error' | 'info' | 'question';
}

const open = async (
  { title, text, html, confirmText, cancelText, danger, accent, icon }: Question,
  asks: boolean,
) => {
  const { default: Swal } = await import('sweetalert2');
  // A question to someone whose session has ended must not wait for whoever signs in next.
  const forget = onLoginChange((login) => !login && Swal.close());
  return Swal.fire({
    titleText: title,
    icon,
    text,
    html,
    confirmButtonText: confirmText ?? 'OK',
    cancelButtonText: cancelText ?? i18next.t('common.cancel', 'Cancel'),
    showCancelButton: asks,
    reverseButtons: true,
    buttonsStyling: false,
    focusCancel: asks && danger,
    heightAuto: false,
    customClass: {
      container: 'kv-alert',
      confirmButton: `button ${danger ? 'button-danger' : accent ? 'button-primary button-accent' : 'button-primary'}`,
      cancelButton: 'button button-outline-primary',
    },
    showClass: { popup: 'kv-alert-show' },
    hideClass: { popup: '' },
  }).finally(forget);
};

/** Asks before something that can't be taken back; true when the user agrees. */
export async function confirmDialog(question: Question): Promise<boolean> {
  return (await open(question, true)).isConfirmed;
}

export async function alertDialog(message: Omit<Question, 'cancelText'>): Promise<void> {
  await open(message, false);
}
