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
  /** A third button, for a way out that is neither yes nor no. */
  otherText?: string;
  danger?: boolean;
  /** For a step that changes much, in a quieter colour; Enter keeps all as it is, too. */
  accent?: boolean;
  icon?: 'warning' | 'error' | 'info' | 'question';
  /** Asks for a line of text that begins with this one. */
  initial?: string;
}

const open = async (
  { title, text, html, confirmText, cancelText, otherText, danger, accent, icon, initial }: Question,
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
    input: initial === undefined ? undefined : 'text',
    inputValue: initial,
    inputAutoTrim: false,
    confirmButtonText: confirmText ?? 'OK',
    cancelButtonText: cancelText ?? i18next.t('common.cancel', 'Cancel'),
    denyButtonText: otherText,
    showDenyButton: otherText !== undefined,
    showCancelButton: asks,
    reverseButtons: true,
    buttonsStyling: false,
    focusCancel: asks && (danger || accent),
    heightAuto: false,
    // A link in the text leads to another page, where the question has no place.
    didOpen: (popup) =>
      popup.addEventListener('click', ({ target }) => {
        if ((target as Element).closest('a')) Swal.close();
      }),
    customClass: {
      container: 'kv-alert',
      confirmButton: `button ${danger ? 'button-danger' : accent ? 'button-primary button-accent' : 'button-primary'}`,
      denyButton: 'button button-primary button-accent',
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

/** A question with three answers; nothing when it is closed or cancelled. */
export async function chooseDialog(
  question: Question & { otherText: string },
): Promise<'confirm' | 'other' | undefined> {
  const { isConfirmed, isDenied } = await open(question, true);
  return isConfirmed ? 'confirm' : isDenied ? 'other' : undefined;
}

/** The text that was typed; nothing when the question is closed or cancelled. */
export async function promptDialog(question: Question & { initial: string }): Promise<string | undefined> {
  const { isConfirmed, value } = await open(question, true);
  return isConfirmed ? String(value) : undefined;
}

export async function alertDialog(message: Omit<Question, 'cancelText' | 'otherText'>): Promise<void> {
  await open(message, false);
}
