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
    Object.values(reply?.data?.errors ?? {}).forEach((texts) =>
      showErrorToast(listErrorMessages(texts).join(' ')),
    );
    showErrorMessages(reply?.data?.errorMessage, 'Failed to register the user');
    return refusedField(reply?.data);
  } catch (error) {
    logFailure('Registration failed:', error);
    showErrorToast('An error occurred during registration.');
  }
  return undefined;
}
