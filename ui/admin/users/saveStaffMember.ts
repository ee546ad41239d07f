import i18next from 'i18next';
import { saveEmployeeDetail } from './employeeService';
import { replySaved } from '@/core/api/replyBodies';
import { editUser, saveUser } from '@/core/api/userService';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { changeOwnData, getUserId } from '@/core/session/loginStore';
import type { EmployeeSettings } from '@/core/types/employeeSettings';
import { userOf, workSettingsOf, type StaffMember } from './staffMember';

const hasReasons = (body: ApiEnvelope | undefined) =>
  [body?.errors, body?.errorMessage].some((part) => listErrorMessages(part).length > 0);

const refused = (body: ApiEnvelope | undefined, text: string): { data: ApiEnvelope } => ({
  data: { ...body, success: false, errorMessage: hasReasons(body) ? body?.errorMessage : text },
});

/**
 * Stores the user first and, once that has passed, the work settings. `onStored` is told the user's id in between:
 * when the settings are refused, the next try has to go on with that user instead of making a second one.
 */
export async function saveStaffMember(
  member: StaffMember,
  settings: EmployeeSettings | undefined,
  onStored: (id: number) => void,
): Promise<{ data: ApiEnvelope }> {
  const user = userOf(member);
  let { id } = user;
  if (id) {
    const reply = await editUser({ ...user, id });
    if (!replySaved(reply) || hasReasons(reply?.data)) {
      return refused(reply?.data, i18next.t('users.updateErrorToast'));
    }
  } else {
    const body = (await saveUser(user))?.data;
    id = body?.model?.id;
    if (!succeeded(body) || hasReasons(body) || !id) return refused(body, 'Failed to save the user details');
  }
  onStored(id);
  if (id === getUserId()) changeOwnData(user);

  const reply = await saveEmployeeDetail({
    ...settings,
    ...workSettingsOf(member),
    userId: id,
    userName: user.userName,
  });
  if (succeeded(reply?.data) && !hasReasons(reply?.data)) return { data: { success: true } };
  return refused(reply?.data, `Failed to ${member.id ? 'update' : 'save'} employee details`);
}
