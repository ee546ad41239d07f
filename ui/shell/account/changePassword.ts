/*
 * Guards and performs a password change for the signed-in user. The local checks run from the
 * simplest on, and the first that fails shows its toast and ends the matter, so a request goes out
 * only when all have passed.
 */
import { changeUserPassword } from '@/core/api/userService';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { getUserName } from '@/core/session/loginStore';
import type { PasswordChange } from '@/core/types/companyUser';
import { holdsUserName } from '@/core/controls/fields/passwordStrength';

/** Checks the three entries and sends them; toasts tell how it went. */
export async function changePassword(form: PasswordChange): Promise<void> {
  const { currentPassword, newPassword, confirmPassword } = form;
  if (!currentPassword || !newPassword || !confirmPassword) {
    showWarningToast('Please enter all details.');
  } else if (newPassword !== confirmPassword) {
    showWarningToast("The new and confirm passowrds doesn't match.");
  } else if (holdsUserName(newPassword, getUserName())) {
    showErrorToast('Password should not contain username');
  } else {
    // A missing reply leaves the body undefined, which counts as a failure and brings up the
    // general text.
    const body = (await changeUserPassword(form))?.data;
    if (succeeded(body)) showSuccessToast('Password update.');
    else showErrorMessages(body?.errorMessage, 'Failed to update the password.');
  }
}
