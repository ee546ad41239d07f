import i18next from 'i18next';
import { saveEmployeeDetail } from './employeeService';
import { replySaved } from '@/core/api/replyBodies';
import { editUser, getUserSearch, saveUser } from '@/core/api/userService';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { saveOverNewest } from '@/core/records/saveOverNewest';
import { sendOver } from '@/core/records/sendOver';
import { changeOwnData, getUserCompanyId, getUserId } from '@/core/session/loginStore';
import type { CompanyUser } from '@/core/types/companyUser';
import type { EmployeeSettings } from '@/core/types/employeeSettings';
import { readWorkSettings } from './readWorkSettings';
import { userOf, workSettingsOf, type StaffMember } from './staffMember';

const hasReasons = (body: ApiEnvelope | undefined) =>
  [body?.errors, body?.errorMessage].some((part) => listErrorMessages(part).length > 0);

const refused = (body: ApiEnvelope | undefined, text: string): { data: ApiEnvelope } => ({
  data: { ...body, success: false, errorMessage: hasReasons(body) ? body?.errorMessage : text },
});

interface Opened {
  /** As the form was opened: only what differs is laid over the newest records. */
  member: StaffMember;
  settings: EmployeeSettings | undefined;
  users: readonly CompanyUser[];
}

/**
 * Stores the user first and, once that has passed, the work settings; one's own the other way round. `onStored` is told the user's id in between:
 * when the settings are refused, the next try has to go on with that user instead of making a second one.
 */
export async function saveStaffMember(
  member: StaffMember,
  opened: Opened,
  onStored: (id: number) => void,
): Promise<{ data: ApiEnvelope }> {
  const user = userOf(member);
  let { id } = user;
  const isKnown = opened.member.id !== undefined;
  const newest = isKnown ? await readWorkSettings(opened.member.id!) : null;
  if (newest === undefined) return refused(undefined, i18next.t('common.notSavedUnread'));
  const storeSettings = async (userId: number) => {
    const reply = await sendOver(
      newest ?? {},
      workSettingsOf(member),
      workSettingsOf(opened.settings ?? {}),
      (settings) => saveEmployeeDetail({ ...settings, userId, userName: user.userName }),
    );
    const body = reply?.data;
    return succeeded(body) && !hasReasons(body)
      ? undefined
      : refused(body, `Failed to ${member.id ? 'update' : 'save'} employee details`);
  };
  // Who gives up the own rights couldn't store the settings afterwards.
  const isSelf = id !== undefined && id === getUserId();
  const fault = isSelf && id ? await storeSettings(id) : undefined;
  if (fault) return fault;

  if (id) {
    const reply = isKnown
      ? await saveOverNewest(
          { ...user, id },
          { ...userOf(opened.member), id },
          () => getUserSearch(getUserCompanyId()),
          (record) => {
            const { userClients, ...merged } = userOf(record);
            // Two who each take out what the other leaves must not leave none: that would allow all.
            const allowed = userClients?.length ? userClients : user.userClients;
            return editUser({ ...merged, userClients: allowed, id: record.id });
          },
        )
      : await editUser({ ...user, id });
    if (!replySaved(reply) || hasReasons(reply?.data)) {
      if (isSelf && newest) await saveEmployeeDetail(newest);
      return refused(reply?.data, i18next.t('users.updateErrorToast'));
    }
  } else {
    const body = (await saveUser(user))?.data;
    id = body?.model?.id;
    if (!succeeded(body) || hasReasons(body) || !id) return refused(body, 'Failed to save the user details');
  }
  onStored(id);
  if (isSelf) changeOwnData(user);
  return (isSelf ? undefined : await storeSettings(id)) ?? { data: { success: true } };
}
