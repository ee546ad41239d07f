/*
 * Gives a function that asks for confirmation, deletes a user and reports how it went. isSure
 * first reads what work the user has and picks the dialog: a plain one, or one that also offers
 * the way to the task transfer. Only a confirmed answer leads to removeUser, and only its success
 * to onDeleted.
 */
import { useTranslation } from 'react-i18next';
import { getUserTaskAssignmentStatus, removeUser } from '@/core/api/userService';
import { chooseDialog, confirmDialog } from '@/core/feedback/dialogs';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { CompanyUser } from '@/core/types/companyUser';

/**
 * Each of the five signs becomes a numeric entity, 38 for an ampersand. A single pass matters: a
 * second one would escape the new ampersands again.
 */
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The step behind a user's bin: who still has work is asked to hand it over first. */
export function useDeleteUser(onDeleted: (user: CompanyUser) => void) {
  const { t } = useTranslation();
  const { run } = useOneAtATime();

  const isSure = async (user: CompanyUser): Promise<boolean> => {
    const work = (await getUserTaskAssignmentStatus(user.id))?.data;
    const taskCount = work?.tasks?.length ?? 0;
    const scheduleCount = work?.schedules?.length ?? 0;
    const { leadCount = 0, teamCount = 0 } = work ?? {};
    // Left empty when both counts are 0; filter(Boolean) then drops it together with its
    // separator.
    const losses = leadCount || teamCount ? t('users.deleteLoses', { leadCount, teamCount }) : '';
    if (!taskCount && !scheduleCount) {
      return confirmDialog({
        title: t('users.deleteDesc'),
        text: [`“${user.userName}”`, losses].filter(Boolean).join(' · '),
        icon: 'error',
        confirmText: 'Delete',
        danger: true,
      });
    }
    const { origin, pathname } = window.location;
    // A page opened from a file has the text 'null' as its origin, so the file scheme takes its
    // place.
    const transferUrl = `${origin === 'null' ? 'file://' : origin}${pathname}#/board?tab=tasktransfer`;
    const answer = await chooseDialog({
      title: t('users.deleteWithTasksTitle'),
      html: [
        t('users.deleteWithTasksHtml', { taskCount, scheduleCount, transferUrl: escapeHtml(transferUrl) }),
        losses,
      ]
        .filter(Boolean)
        .join('<br/><br/>'),
      icon: 'warning',
      confirmText: t('users.deleteAnyway'),
      otherText: t('users.goToTransfer'),
      cancelText: t('common.cancel'),
      danger: true,
    });
    // Going to the transfer is not a yes: the result is false and the user stays.
    if (answer === 'other') window.location.assign(transferUrl);
    return answer === 'confirm';
  };

  return (user: CompanyUser): void =>
    void run(async () => {
      if (!(await isSure(user))) return;
      const body = (await removeUser(user.id))?.data;
      if (!succeeded(body)) return showErrorMessages(body?.errorMessage, t('users.deleteErrorToast'));
      showSuccessToast(t('users.deleteSuccessToast'));
      onDeleted(user);
    }, user.id);
}
