/*
 * Checks a registration, sends it and reports the outcome in toasts as well as in its return
 * value. It remembers the name of a try that ended in doubt, so that a later refusal of that name
 * can be explained.
 */
import { registerUser } from '@/core/api/userService';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import { refusedField, type RefusedField } from '@/core/records/refusedField';
import { logFailure } from '@/core/log/logFailure';
import { holdsUserName } from '@/core/controls/fields/passwordStrength';

export interface RegisterFormValues {
  userName: string;
  password: string;
  email?: string;
  companyName?: string;
}

/** The user name of a try whose answer got lost: the firm may be there all the same. */
let unanswered: string | undefined;

/**
 * Follows the fields from top to bottom on the form, so the first empty one is the one reported.
 */
const order = ['userName', 'email', 'password', 'companyName'] as const;

/** Registers a firm with its first user. Gives the field at fault when there is one, and null once it is done. */
export async function registerFirm({
  userName,
  password,
  email,
  companyName,
}: RegisterFormValues): Promise<RefusedField | null | undefined> {
  if (!userName || !password || !companyName || !email) {
    const text = 'Please enter all the details';
    showWarningToast(text);
    const values = { userName, email, password, companyName };
    return { field: order.find((name) => !values[name]) ?? order[0], text };
  }
  if (holdsUserName(password, userName)) {
    const text = 'Password should not contain username';
    showErrorToast(text);
    return { field: 'password', text };
  }
  try {
    // The form asks for neither a second password nor a full name, so both are filled from what it
    // has.
    const reply = await registerUser({
      userName,
      email,
      password,
      companyName,
      confirmPassword: password,
      fullName: userName,
    });
    if (succeeded(reply?.data)) {
      showSuccessToast('Registered successfully');
      return null;
    }
    const isLost = reply?.data?.isInDoubt;
    // Example: a try for 'lakshmi' ends in doubt and is remembered. If the next try for 'lakshmi'
    // is refused, the name may be taken by that first try.
    const mayBeTheirs = !isLost && unanswered === userName;
    if (isLost) unanswered = userName;
    Object.values(reply?.data?.errors ?? {}).forEach((texts) =>
      showErrorToast(listErrorMessages(texts).join(' ')),
    );
    showErrorMessages(reply?.data?.errorMessage, 'Failed to register the user');
    const wrong = refusedField(reply?.data);
    // A fault in another field, such as the email, is reported as it is. Only a refused name, or a
    // refusal without a field, leads to the log-in hint.
    if (!mayBeTheirs || (wrong && wrong.field !== 'userName')) return wrong;
    const text = 'Your earlier try may have registered you though no answer came. Please try to log in.';
    showWarningToast(text);
    return { field: 'userName', text };
  } catch (error) {
    logFailure('Registration failed:', error);
    showErrorToast('An error occurred during registration.');
  }
  return undefined;
}
