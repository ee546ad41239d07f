import { cssTransition, toast, type ToastOptions } from 'react-toastify';

const options: ToastOptions = {
  position: 'top-right',
  hideProgressBar: false,
  closeOnClick: true,
  pauseOnHover: true,
  // One left from before another window was opened would cover the page's buttons.
  pauseOnFocusLoss: false,
  draggable: true,
  // In its place: one that flies in passes over the header's buttons and swallows a press on them.
  transition: cssTransition({ enter: 'toast-enter', exit: 'toast-exit' }),
  theme: 'light',
};

const SHORTEST_MS = 2000;
/** About as many letters as a line of a toast holds. */
const LINE = 40;
const MS_PER_LETTER = 60;

/** A message of several lines stays until it can have been read. */
const optionsFor = ({ length }: string): ToastOptions => ({
  ...options,
  autoClose: SHORTEST_MS + Math.max(0, length - LINE) * MS_PER_LETTER,
});

export const showSuccessToast = (message: string): void => void toast.success(message, optionsFor(message));

/** What many reads or forms of a page have to say together is said once. */
const SAME_MS = 1000;
const lastSaid = new Map<string, number>();

function sayOnce(say: typeof toast.error, message: string): void {
  const now = Date.now();
  if (now - (lastSaid.get(message) ?? -Infinity) < SAME_MS) return;
  lastSaid.set(message, now);
  say(message, optionsFor(message));
}
export const showErrorToast = (message: string): void => sayOnce(toast.error, message);
export const showWarningToast = (message: string): void => sayOnce(toast.warning, message);
/** For a new beginning, such as a sign-in: what was said before is about something else. */
export function dismissToasts(): void {
  lastSaid.clear();
  toast.dismiss();
}
/** An information looks exactly like a warning. */
export const showInfoToast = showWarningToast;

/** Says what takes longer than usual; gives the function that ends it. */
export function showWaiting(message: string): () => void {
  let id: ReturnType<typeof toast.loading> | undefined;
  const timer = setTimeout(() => (id = toast.loading(message, options)), 700);
  return () => {
    clearTimeout(timer);
    if (id !== undefined) toast.dismiss(id);
  };
}
