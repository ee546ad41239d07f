import i18next from 'i18next';
import { saveEmployeeDetail } from './employeeService';
import { replySaved } from '@/core/api/replyBodies';
import { editUser, getUserSearch, saveUser } from '@/core/api/userService';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import { notSavedUnread } from '@/core/http/notSavedUnread';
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

async function storeSettings(
  member: StaffMember,
  userId: number,
  newest?: EmployeeSettings | null,
): Promise<{ data: ApiEnvelope } | undefined> {
  const settings = { ...newest, ...workSettingsOf(member), userId, userName: member.userName };
  const body = (await saveEmployeeDetail(settings))?.data;
  return succeeded(body) && !hasReasons(body)
    ? undefined
    : refused(body, `Failed to ${newest === undefined ? 'save' : 'update'} employee details`);
}

/** Stores a new user first and, once that has passed, the work settings. */
export async function addStaffMember(
  member: StaffMember,
  requestId: string,
  onStored: (id: number) => void,
): Promise<{ data: ApiEnvelope } | undefined> {
  const reply = await saveUser(userOf(member), requestId);
  const body = reply?.data;
  const id = body?.model?.id;
  if (!succeeded(body) || hasReasons(body) || !id) return refused(body, 'Failed to save the user details');
  onStored(id);
  return (await storeSettings(member, id)) ?? reply;
}

interface Edited {
  /** As the form was opened. */
  user: Unsaved<CompanyUser>;
  /** With what the form shows of the work settings. */
  asShown: (user: Unsaved<CompanyUser>, settings: EmployeeSettings | null) => StaffMember;
  lay: Lay<StaffMember>;
  onStored: () => void;
}

/** Stores the user first and then the work settings; one's own the other way round. */
export async function changeStaffMember(
  id: number,
  { user: opened, asShown, lay, onStored }: Edited,
): Promise<{ data: ApiEnvelope } | undefined> {
  const [newest, users] = await Promise.all([readWorkSettings(id), getUserSearch(getUserCompanyId())]);
  // The list may leave out what can still be changed.
  const listed = users?.data.find((one) => one.id === id);
  const gone = users && !listed ? i18next.t('records.gone') : undefined;
  if (newest === undefined || !users) return notSavedUnread(gone);
  const typed = lay()!;
  const member = lay(asShown(listed ?? opened, newest));
  if (!member) return undefined;
  const user = { ...userOf(member), id };
  // Two who each take out what the other leaves must not leave none: that would allow all.
  if (!user.userClients?.length) user.userClients = userOf(typed).userClients;

  // Who gives up the own rights couldn't store the settings afterwards.
  const isSelf = id === getUserId();
  const fault = isSelf ? await storeSettings(member, id, newest) : undefined;
  if (fault) return fault;

  const reply = await editUser(user);
  if (!replySaved(reply) || hasReasons(reply?.data)) {
    if (isSelf && newest) await saveEmployeeDetail(newest);
    return refused(reply?.data, (!reply && gone) || i18next.t('users.updateErrorToast'));
  }
  onStored();
  if (isSelf) changeOwnData(user);
  const late = isSelf ? undefined : await storeSettings(member, id, newest);
  // What is typed next is typed over the user as stored now.
  if (late) lay(asShown(member, newest));
  return late ?? { data: { success: true } };
}
