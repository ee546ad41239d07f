/*
 * Edits one schedule in a record dialog, either a new one or one picked from the list. A stored
 * schedule is read by its id when the dialog opens, and what is read is laid under what the user
 * has typed. On saving, the members of the chosen client group are completed first, and only a
 * whole schedule is sent. An edit also reads the schedule once more and lays the changes over that
 * fresh copy.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import type { Lay } from '@/core/records/useDraft';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { TaskSchedule } from '@/core/types/taskSchedule';
import { withDays } from '../form/scheduleFields';
import { TaskSchedulerForm } from '../form/TaskSchedulerForm';
import { useGroupMembers } from '../form/useGroupMembers';
import {
  editTaskSchedules,
  getTaskScheduleById,
  saveTaskSchedules,
  scheduleUnread,
} from '../taskSchedulerService';

/** What is ticked are months of one interval and weekdays of another. */
const INTERVAL = ['period', 'customMonth'] as const;

/**
 * The two fields are named as one set because customMonth means something else under another
 * period: a value from one side must not be joined with the interval of the other.
 */
const begunSchedules = draftsOf<TaskSchedule>('schedules', { together: [INTERVAL] });

interface Props {
  isReadOnly: boolean;
  /** A row of the list, which may lack fields, or a new one. */
  schedule: TaskSchedule;
  onClose: () => void;
  onSaved: () => void;
}

export function TaskSchedulerDialog({ schedule, isReadOnly, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  // A missing id, and equally an id of 0, makes the schedule a new one.
  const isNew = !schedule.id;
  const groups = useGroupMembers();
  const stored = useLatestRead(schedule.id, async () => {
    const body = (await getTaskScheduleById(schedule.id ?? 0))?.data;
    // No body or a refusal gives undefined, which keeps the form marked as unread. A success
    // without a model falls back to the row of the list.
    return !body || body.success === false ? undefined : (body.model ?? schedule);
  });
  const store = async (values: TaskSchedule, send: (whole: TaskSchedule) => HttpReply<ApiEnvelope>) => {
    // Both adding and editing pass through here. If the group's members cannot be completed,
    // nothing is sent and the caller gets the reply of notSavedUnread instead.
    const whole = await groups.complete(values);
    return whole ? send(whole) : notSavedUnread();
  };
  /** The whole schedule is sent: what colleagues have changed since it was opened stays. */
  const change = async (id: number, lay: Lay<TaskSchedule>) => {
    // This read happens at the time of saving and is apart from the one made on opening. If it
    // fails, the edit ends here, since there is no fresh copy to lay the changes over.
    const body = (await getTaskScheduleById(id))?.data;
    if (!body || body.success === false) return scheduleUnread(id);
    const merged = lay(body.model && withDays(body.model));
    return merged && store(merged, editTaskSchedules);
  };
  // Until the read has ended, late holds the fields of the row alone; afterwards the stored fields
  // win over those of the row.
  const form = useRecordForm<TaskSchedule>({
    // Open for the keys that follow the press; what is typed lies over what is read.
    start: isNew ? schedule : { id: schedule.id },
    late: isNew ? undefined : withDays({ ...schedule, ...stored.data }),
    drafts: begunSchedules,
    // A title of blanks alone is refused too, as it is trimmed before the test.
    check: ({ taskTitle }) =>
      taskTitle?.trim() ? undefined : { field: 'taskTitle', text: t('scheduler.titleErrorToast') },
    add: (values, requestId) => store(values, (whole) => saveTaskSchedules(whole, requestId)),
    change,
    isSaved: replySucceeded,
    savedText: t(isNew ? 'scheduler.successToast' : 'scheduler.updateSuccessToast'),
    failedText: t(isNew ? 'scheduler.errorToast' : 'scheduler.updateErrorToast'),
    toastsReasons: true,
    // The parent is told first and the dialog closed second, so its list is already being read
    // again when the dialog goes.
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  return (
    <RecordDialog
      title={t('scheduler.taskAutomationScheduler')}
      form={form}
      onClose={onClose}
      isReadOnly={isReadOnly}
    >
      {stored.failed && <ReadFailed retry={() => void stored.reload()} />}
      <TaskSchedulerForm
        isRead={isNew || stored.data !== undefined}
        taskSchedule={form.values}
        setTaskScheduler={form.set}
        readGroup={groups.read}
        titleField={
          <RecordField form={form} name="taskTitle" label={t('taskSchedulerForm.taskTitlePrefix')} />
        }
      />
    </RecordDialog>
  );
}
