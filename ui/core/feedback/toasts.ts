import { toast, type ToastOptions } from 'react-toastify';

const options: ToastOptions = {
  position: 'top-right',
  autoClose: 2000,
  hideProgressBar: false,
  closeOnClick: true,
  pauseOnHover: true,
  // One left from before another window was opened would cover the page's buttons.
  pauseOnFocusLoss: false,
  draggable: true,
  theme: 'light',
};

export const showSuccessToast = (message: string): void => void toast.success(message, options);
export const showErrorToast = (message: string): void => void toast.error(message, options);
export const showWarningToast = (message: string): void => void toast.warning(message, options);
/** For a new beginning, such as a sign-in: what was said before is about something else. */
export const dismissToasts = (): void => toast.dismiss();
/** An information looks exactly like a warning. */
export const showInfoToast = showWarningToast;
