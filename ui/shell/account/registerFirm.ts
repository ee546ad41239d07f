import { registerUser } from '@/core/api/userService';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { holdsUserName } from '@/core/controls/fields/passwordStrength';

export interface RegisterFormValues {
  userName: string;
  password: string;
  email?: string;
  companyName?: string;
}

/** Registers a firm with its first user; true once the server has done it. */
export async function registerFirm({
  userName,
  password,
  email,
  companyName,
}: RegisterFormValues): Promise<boolean> {
  if (!userName || !password || !companyName || !email) {
    showWarningToast('Please enter all the details');
    return false;
  }
  if (holdsUserName(password, userName)) {
    showErrorToast('Password should not contain username');
    return false;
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
      return true;
    }
    Object.values(reply?.data?.errors ?? {}).forEach((texts) =>
      showErrorToast(listErrorMessages(texts).join(' ')),
    );
    showErrorMessages(reply?.data?.errorMessage, 'Failed to register the user');
  } catch (error) {
    logFailure('Registration failed:', error);
    showErrorToast('An error occurred during registration.');
  }
  return false;
}
