/*
 * Lists the time recorded on a task, and adds and removes entries. The read hook owns the list: a
 * removal takes the entry out of it in place, while closing the add dialog reads it again. After a
 * removal or a save, fetchTask brings the task's totals up to date.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import { deleteTimesheet, getTimesheet } from '@/core/api/timesheetService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { succeeded } from '@/core/http/apiEnvelope';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { mayRemoveTimeEntry } from '@/core/timer/mayRemoveTimeEntry';
import { TimeSheetModal } from '@/core/timer/TimeSheetModal';
import { useRereadWith } from '@/tasks/tabParts/useRereadWith';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { TimeSheetItem } from './TimeSheetItem';

const create = [permissions.create];

interface Props {
  taskId?: number;
  /** Reads the task again: the server keeps its totals. */
  fetchTask?: () => void;
  /**
   * Passed with reload to useRereadWith, so the owner of the tab can have the list read again.
   */
  reads?: number;
}

/** The time that everybody has recorded on a task. */
export function TimeSheetTab({ taskId, fetchTask, reads }: Props) {
  const { t } = useTranslation();
  const [isAdding, setAdding] = useState(false);
  // Gives undefined when there is no reply.
  const read = useLatestRead(taskId, async () => (await getTimesheet(taskId!))?.data);
  const { data, reload, setData } = read;
  useRereadWith(reads, reload);

  // Runs in a fixed order: check the right, ask, delete on the server, then change the list. Each
  // step ends the removal if it fails, so an entry disappears only after the server has agreed.
  // useCallback keeps the function the same between draws, without which the memo around the items
  // would have no effect.
  const removeTimeSheet = useCallback(
    async (id: number, userId: number) => {
      // In a firm with roles the button follows the role alone, also on other people's entries.
      if (!mayRemoveTimeEntry(userId)) return showWarningToast(t('timeSheetTab.permissionWarningToast'));
      const isMeant = await confirmDialog({
        title: t('timeSheetTab.deleteTitle'),
        confirmText: t('timeSheetTab.confirmButtonText'),
        icon: 'warning',
        danger: true,
      });
      if (!isMeant) return;
      const reply = await deleteTimesheet(id);
      // A missing reply counts as a failure too and shows the translated text.
      if (!succeeded(reply?.data)) {
        return showErrorToast(reply?.data?.error || t('timeSheetTab.deleteErrorToast'));
      }
      showSuccessToast(t('timeSheetTab.deleteSuccessToast'));
      // Ids are compared as text, so 7 and '7' are the same entry. The list may still be
      // undefined, in which case it stays so.
      setData((list) => list?.filter((entry) => String(entry.id) !== String(id)));
      // Skipped when the owner passes no fetchTask; the list is right even then, but totals shown
      // elsewhere are not refreshed.
      fetchTask?.();
    },
    [fetchTask, setData, t],
  );

  // The dialog needs a task id, so it is not opened without one even when adding was asked for.
  return (
    <>
      <TabHeading text={t('report.timesheet')}>
        <AccessAddPlainButton
          id="add-timesheet"
          label={t('timeSheet.addTimesheet')}
          featureCode={features.TaskTimesheet}
          permission={create}
          onClick={() => setAdding(true)}
        />
      </TabHeading>
      <TabReadState read={read} />
      {data?.map((entry) => (
        <TimeSheetItem key={entry.id} timesheet={entry} removeTimeSheet={removeTimeSheet} />
      ))}
      {isAdding && taskId && (
        <TimeSheetModal
          title={t('timeSheet.timeSheet')}
          selectedTaskId={taskId}
          closeModal={() => {
            setAdding(false);
            // What was sent without an answer may be stored.
            void reload();
          }}
          saveCallback={fetchTask}
        />
      )}
    </>
  );
}
