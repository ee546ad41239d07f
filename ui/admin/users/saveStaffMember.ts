import i18next from 'i18next';
import { saveEmployeeDetail } from './employeeService';
import { replySaved } from '@/core/api/replyBodies';
import { editUser, getUserSearch, saveUser } from '@/core/api/userService';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import { listErrorMessages, wasReasonShown } from '@/core/http/showErrorMessages';
import type { Lay } from '@/core/records/useDraft';
import { changeOwnData, getUserCompanyId, getUserId } from '@/core/session/loginStore';
import type { CompanyUser } from '@/core/types/companyUser';
import type { EmployeeSettings } from '@/core/types/employeeSettings';
import type { Unsaved } from '@/core/types/unsaved';
import { readWorkSettings } from './readWorkSettings';
import { userOf, workSettingsOf, type StaffMember } from './staffMember';

const hasReasons = (body: ApiEnvelope | undefined) =>
  [body?.errors, body?.errorMessage].some((part) => listErrorMessages(part).length > 0);

/** The text stands in for reasons that nobody has told. */
const refused = (body: ApiEnvelope | undefined, text: string): { data: ApiEnvelope } => ({
  data: {
    ...body,
    success: false,
    errorMessage: hasReasons(body) || wasReasonShown() ? body?.errorMessage : text,
  },
});

interface Edited {
  /** As the form was opened. */
  user: Unsaved<CompanyUser>;
  /** With what the form shows of the work settings. */
  asShown: (user: Unsaved<CompanyUser>, settings: EmployeeSettings | null) => StaffMember;
  lay: Lay<StaffMember>;
}

/**
 * Stores the user first and, once that has passed, the work settings; one's own the other way round. `onStored` is told the user's id in between:
 * when the settings are refused, the next try has to go on with that user instead of making a second one.
 */
export async function saveStaffMember(
  typed: StaffMember,
  { user: opened, asShown, lay }: Edited,
  onStored: (id: number) => void,
): Promise<{ data: ApiEnvelope } | undefined> {
  const isKnown = opened.id !== undefined;
  const [newest, users] = isKnown
    ? await Promise.all([readWorkSettings(opened.id!), getUserSearch(getUserCompanyId())])
    : [null];
  if (newest === undefined || (isKnown && !users)) {
    return refused(undefined, i18next.t('common.notSavedUnread'));
  }
  // The list may leave out what can still be changed.
  const listed = users?.data.find(({ id }) => id === opened.id);
  const member = isKnown ? lay(asShown(listed ?? opened, newest)) : typed;
  if (!member) return undefined;
  const user = userOf(member);
  // Two who each take out what the other leaves must not leave none: that would allow all.
  if (!user.userClients?.length) user.userClients = userOf(typed).userClients;
  let { id } = user;

  const storeSettings = async (userId: number) => {
    const settings = { ...newest, ...workSettingsOf(member), userId, userName: user.userName };
    const body = (await saveEmployeeDetail(settings))?.data;
    return succeeded(body) && !hasReasons(body)
      ? undefined
      : refused(body, `Failed to ${typed.id ? 'update' : 'save'} employee details`);
  };
  // Who gives up the own rights couldn't store the settings afterwards.
  const isSelf = id !== undefined && id === getUserId();
  const fault = isSelf && id ? await storeSettings(id) : undefined;
  if (fault) return fault;

  if (id) {
    const reply = await editUser({ ...user, id });
    if (!replySaved(reply) || hasReasons(reply?.data)) {
      if (isSelf && newest) await saveEmployeeDetail(newest);
      const isGone = !reply && isKnown && !listed;
      return refused(reply?.data, i18next.t(isGone ? 'records.gone' : 'users.updateErrorToast'));
    }
  } else {
    const body = (await saveUser(user))?.data;
    id = body?.model?.id;
    if (!succeeded(body) || hasReasons(body) || !id) return refused(body, 'Failed to save the user details');
  }
  onStored(id);
  if (isSelf) changeOwnData(user);
  const late = isSelf ? undefined : await storeSettings(id);
  // What is typed next is typed over the user as stored now.
  if (late && isKnown) lay(asShown(member, newest));
  return late ?? { data: { success: true } };
}
