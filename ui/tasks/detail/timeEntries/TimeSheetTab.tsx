import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import { deleteTimesheet, getTimesheet, saveTimesheet } from '@/core/api/timesheetService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { draftsOf, useStartedDraft } from '@/core/records/useDraft';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { mayRemoveTimeEntry } from '@/core/timer/mayRemoveTimeEntry';
import { emptyTimeSheet, timeSheetEntryOf } from '@/core/timer/timeSheetEntry';
import { TimeSheetForm, type TimeSheetFormState } from '@/core/timer/TimeSheetForm';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { useRereadWith } from '@/tasks/detail/tabParts/useRereadWith';
import { TabHeading } from '@/tasks/detail/tabParts/TabHeading';
import { TabReadState } from '@/tasks/detail/tabParts/TabReadState';
import { TimeSheetItem } from './TimeSheetItem';

const create = [permissions.create];

/** By task, what was typed and isn't recorded. Hours of yesterday are not booked today. */
const begun = draftsOf<TimeSheetFormState>('timeEntries', {
  together: [['hours', 'minutes', 'selectedDate']],
});

interface Props {
  taskId?: number;
  /** Reads the task again: the server keeps its totals. */
  fetchTask?: () => void;
  reads?: number;
}

/** The time that everybody has recorded on a task. */
export function TimeSheetTab({ taskId, fetchTask, reads }: Props) {
  const { t } = useTranslation();
  const [isAdding, setAdding] = useState(false);
  const source = `task ${taskId}`;
  const draft = useStartedDraft(begun, source, emptyTimeSheet);
  const { busy, run } = useOneAtATime();
  const read = useLatestRead(taskId, async () => (await getTimesheet(taskId!))?.data);
  const { data, reload, setData } = read;
  useRereadWith(reads, reload);

  const add = () => {
    // The task may stand open since yesterday.
    if (!draft.isChanged) draft.fillIn(emptyTimeSheet);
    setAdding(true);
  };

  const save = async () => {
    if (!taskId) return;
    const typed = timeSheetEntryOf(draft.value, taskId);
    const entry = { ...typed, timeSpent: Math.round(typed.timeSpent) };
    if (!(entry.timeSpent > 0)) return showWarningToast(t('timeSheetTab.warningToast'));
    const reply = await draft.save(() => saveTimesheet(entry), replySucceeded);
    if (!succeeded(reply?.data)) return showErrorToast(reply?.data?.error || t('timeSheetTab.addErrorToast'));
    showSuccessToast(t('timeSheetTab.saveSuccessToast'));
    draft.become(source, emptyTimeSheet);
    setAdding(false);
    void reload();
    fetchTask?.();
  };

  const removeTimeSheet = useCallback(
    async (id: number, userId: number) => {
      // A role may show the action on entries that this rule still protects.
      if (!mayRemoveTimeEntry(userId)) return showWarningToast(t('timeSheetTab.permissionWarningToast'));
      const isMeant = await confirmDialog({
        title: t('timeSheetTab.deleteTitle'),
        confirmText: t('timeSheetTab.confirmButtonText'),
        icon: 'warning',
        danger: true,
      });
      if (!isMeant) return;
      const reply = await deleteTimesheet(id);
      if (!succeeded(reply?.data)) {
        return showErrorToast(reply?.data?.error || t('timeSheetTab.deleteErrorToast'));
      }
      showSuccessToast(t('timeSheetTab.deleteSuccessToast'));
      setData((list) => list?.filter((entry) => String(entry.id) !== String(id)));
      fetchTask?.();
    },
    [fetchTask, setData, t],
  );

  return (
    <>
      <TabHeading text={t('report.timesheet')}>
        <AccessAddPlainButton
          id="add-timesheet"
          label={t('timeSheet.addTimesheet')}
          featureCode={features.TaskTimesheet}
          permission={create}
          onClick={add}
        />
      </TabHeading>
      <TabReadState read={read} />
      {data?.map((entry) => (
        <TimeSheetItem key={entry.id} timesheet={entry} removeTimeSheet={removeTimeSheet} />
      ))}
      {isAdding && (
        <ModalPopupV2
          title={t('timeSheet.timeSheet')}
          isLoading={busy}
          onOkClick={() => void run(save)}
          onCancelClick={() => setAdding(false)}
        >
          <TimeSheetForm timeSheet={draft.value} formChange={draft.change} />
        </ModalPopupV2>
      )}
    </>
  );
}
