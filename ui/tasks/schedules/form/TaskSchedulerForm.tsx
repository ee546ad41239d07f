/*
 * Draws the form of one recurring schedule without keeping the record itself: values come from
 * taskSchedule, and each edit goes up through setTaskScheduler as a partial change. Small builders
 * make the controls, and row puts each into a labelled line whose mark the form's tour can point
 * to. Choosing a client group is the one edit with two steps, as its members are read before they
 * join the clients. The constraints are the exception to this path: they get just the schedule's
 * id and are stored apart from the form.
 */
import { Info } from 'lucide-react';
import { useId, type ChangeEvent, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAddFirstClient, useAddFirstProject } from '@/core/addFirst/useAddFirst';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { Fields } from '@/core/controls/fields/Fields';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { HoursMinutes } from '@/core/controls/fields/HoursMinutes';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { TourButton } from '@/core/tour/TourButton';
import { startTour } from '@/core/tour/startTour';
import type { TaskSchedule } from '@/core/types/taskSchedule';
import { ConstraintsOfSchedule } from './ConstraintsOfSchedule';
import { IntervalField } from './IntervalField';
import { RowPicker } from './RowPicker';
import { estimateOf, getInfoTitle, titlePostfixTypes } from './scheduleFields';
import { FORM_STEPS } from './schedulerFormTour';
import type { useGroupMembers } from './useGroupMembers';
import { useScheduleChoices } from './useScheduleChoices';
import './TaskSchedulerForm.css';

/**
 * Either the changed fields or a function that derives them from the newest record. Use the
 * function when the new value depends on the old one or is set after a wait, since taskSchedule in
 * a closure may be outdated by then.
 */
type Change = Partial<TaskSchedule> | ((newest: TaskSchedule) => Partial<TaskSchedule>);

interface Props {
  taskSchedule: TaskSchedule;
  /** Until then only the title can be changed: the other fields may lack what is stored. */
  isRead: boolean;
  /** Changes some fields of the newest record. */
  setTaskScheduler: (change: Change) => void;
  /**
   * The parent owns the useGroupMembers hook and passes its read function in; only the type is
   * imported here, so the hook does not run a second time.
   */
  readGroup: ReturnType<typeof useGroupMembers>['read'];
  /** The field of the title, which says by itself when it is missing. */
  titleField: ReactNode;
}

/** The fields of one recurring schedule. */
export function TaskSchedulerForm({ taskSchedule, isRead, setTaskScheduler, readGroup, titleField }: Props) {
  const { t } = useTranslation();
  // Prefix for all control ids, so that two forms on one page do not share an id and labels keep
  // pointing to their own fields.
  const id = useId();
  const choices = useScheduleChoices();
  // A project reported by this hook is selected in the schedule at once. Its dialog has to be
  // drawn as well, which happens further down in the form.
  const firstProject = useAddFirstProject(({ id: projectId }) => setTaskScheduler({ projectId }));
  // Sets the list to this one client instead of adding to it, and renames id and name to the
  // fields that a client row of the schedule uses.
  const firstClient = useAddFirstClient((client) =>
    setTaskScheduler({ clients: [{ clientId: client.id, clientName: client.name }] }),
  );
  // One handler for all plain inputs: the input's name must be the field's key in the schedule,
  // which control takes care of. A check box reports checked, as its value does not change with
  // the tick, so ticking sendReminder sends { sendReminder: true }.
  const typed = ({ target }: ChangeEvent<HTMLInputElement>) =>
    setTaskScheduler({ [target.name]: target.type === 'checkbox' ? target.checked : target.value });

  /** The label names the control by its id. */
  const control = (name: keyof TaskSchedule) => ({ id: `${id}-${name}`, name });
  // The label finds its control through the same id that control(name) gives the field, so name
  // must be that of a control inside the row. In a line with two inputs, such as startDate and
  // endDate, it names the first. Without an anchor React leaves the data-tour attribute out, as
  // for the estimate.
  const row = (name: keyof TaskSchedule, label: string, field: ReactNode, anchor?: string) => (
    <div data-tour={anchor}>
      <FieldRow label={label} htmlFor={control(name).id}>
        {field}
      </FieldRow>
    </div>
  );
  // The cast is needed because name may be any key of the schedule, so the compiler sees a union
  // of all field types. Call it only for fields that hold the number of a choice.
  const select = (name: keyof TaskSchedule, data: typeof choices.users) => (
    <DropdownV2
      {...control(name)}
      data={data}
      currentValue={taskSchedule[name] as number}
      onValueChange={({ value }) => setTaskScheduler({ [name]: value })}
    />
  );
  // The bounds suit days of a month: startDay and dueDay begin at 1, while createBefore may be 0.
  // An unset field is shown as an empty string, which keeps the input controlled, and a stored 0
  // still appears as 0. The label is given only where two boxes share a line.
  const number = (name: 'startDay' | 'dueDay' | 'createBefore', min: number, label?: string) => (
    <InputV2
      {...control(name)}
      type="number"
      min={min}
      max={31}
      aria-label={label}
      value={taskSchedule[name] ?? ''}
      onChange={typed}
    />
  );
  const day = (name: 'startDate' | 'endDate', label: string) => (
    <DateInputV2 {...control(name)} value={taskSchedule[name]} onChange={typed} ariaLabel={label} />
  );
  // An unset flag counts as unticked; passing undefined would make React treat the box as
  // uncontrolled.
  const tick = (name: 'isBillable' | 'sendReminder' | 'sendWhatasappReminder', label?: string) => (
    <CheckBox {...control(name)} checked={taskSchedule[name] ?? false} label={label} onChange={typed} />
  );
  const chooseGroup = async (clientGroupId: number) => {
    // Stored before the members are read, so the dropdown shows the choice without waiting for the
    // server.
    setTaskScheduler({ clientGroupId });
    // For an id of 0 or less nothing is read and the clients stay as they are. Otherwise readGroup
    // yields a function from a list of clients to a new list, or nothing. It is applied to the
    // newest clients, so one picked during the wait is part of what it works on.
    const addMembers = clientGroupId > 0 && (await readGroup(clientGroupId));
    // Other fields may have been changed while the group was read.
    if (addMembers) setTaskScheduler(({ clients }) => ({ clients: addMembers(clients) }));
  };
  // Used twice: joined with a slash as the visible label of the line, and singly as the spoken
  // name of each box.
  const dayLabels = [t('taskSchedulerForm.startDay'), t('taskSchedulerForm.dueDay')] as const;

  // titleField stands outside Fields, which is read-only until isRead is true; that is why the
  // title can be edited earlier than the rest. The constraints use FieldRow directly, without
  // htmlFor, because no single control there could carry the label.
  return (
    <div className="scheduler-form">
      <div className="scheduler-form-tour">
        <TourButton title="Take a tour of this form" onClick={() => void startTour(FORM_STEPS)} />
      </div>
      <div data-tour="tsf-title">{titleField}</div>
      <Fields isReadOnly={!isRead} className="scheduler-form">
        {row(
          'titlePostfixType',
          t('taskSchedulerForm.titlePostfix'),
          <div className="scheduler-form-line">
            {select('titlePostfixType', titlePostfixTypes)}
            <span className="scheduler-form-info" title={getInfoTitle(taskSchedule)}>
              <Info size={16} strokeWidth={1.5} aria-label={getInfoTitle(taskSchedule)} />
            </span>
          </div>,
          'tsf-title-postfix',
        )}
        {row(
          'startDate',
          t('taskSchedulerForm.period'),
          <div className="scheduler-form-line">
            {day('startDate', t('columnDefs.startDate'))}
            {day('endDate', t('columnDefs.endDate'))}
          </div>,
          'tsf-period',
        )}
        {row(
          'projectId',
          t('taskSchedulerForm.project'),
          select('projectId', firstProject.orAdd(choices.projects)),
          'tsf-project',
        )}
        {row(
          'clientGroupId',
          t('taskSchedulerForm.clientGroup'),
          <DropdownV2
            {...control('clientGroupId')}
            data={choices.clientGroups}
            currentValue={taskSchedule.clientGroupId}
            onValueChange={({ value }) => void chooseGroup(Number(value))}
          />,
          'tsf-client-group',
        )}
        {row(
          'clients',
          t('taskSchedulerForm.client'),
          <RowPicker
            id={control('clients').id}
            label={t('taskSchedulerForm.client')}
            data={firstClient.orAdd(choices.clients)}
            rows={taskSchedule.clients}
            fields={['clientId', 'clientName']}
            onChange={(clients) => setTaskScheduler({ clients })}
          />,
          'tsf-client',
        )}
        {firstProject.dialog}
        {firstClient.dialog}
        {row(
          'startDay',
          dayLabels.join(' / '),
          <div className="scheduler-form-line">
            {number('startDay', 1, dayLabels[0])}
            {number('dueDay', 1, dayLabels[1])}
          </div>,
          'tsf-day-range',
        )}
        {row(
          'createBefore',
          t('taskSchedulerForm.createBefore'),
          number('createBefore', 0),
          'tsf-create-before',
        )}
        {row(
          'period',
          t('taskSchedulerForm.interval'),
          <IntervalField id={control('period').id} schedule={taskSchedule} onChange={setTaskScheduler} />,
          'tsf-interval',
        )}
        {row(
          'defaultAssigneeId',
          t('taskSchedulerForm.defaultAssignee'),
          select('defaultAssigneeId', choices.users),
          'tsf-assignee',
        )}
        {row(
          'defaultReviewerId',
          t('taskSchedulerForm.defaultReviewer'),
          select('defaultReviewerId', choices.users),
          'tsf-reviewer',
        )}
        {row(
          'assignees',
          t('taskSchedulerForm.additionalAssignees'),
          <RowPicker
            id={control('assignees').id}
            label={t('taskSchedulerForm.additionalAssignees')}
            data={choices.people}
            rows={taskSchedule.assignees}
            fields={['assigneeId', 'assigneeName']}
            onChange={(assignees) => setTaskScheduler({ assignees })}
          />,
          'tsf-additional-assignee',
        )}
        {row(
          'reviewers',
          t('taskSchedulerForm.additionalReviewers'),
          <RowPicker
            id={control('reviewers').id}
            label={t('taskSchedulerForm.additionalReviewers')}
            data={choices.people}
            rows={taskSchedule.reviewers}
            fields={['reviewerId', 'reviewerName']}
            onChange={(reviewers) => setTaskScheduler({ reviewers })}
          />,
          'tsf-additional-reviewer',
        )}
        {row(
          'checklistTemplateId',
          t('taskSchedulerForm.checklistTemplate'),
          select('checklistTemplateId', choices.templates),
          'tsf-checklist',
        )}
        {isFeatureFlagOn(featureFlags.StatusConstraints) && (
          <FieldRow label={t('statusConstraint.title')}>
            <ConstraintsOfSchedule scheduleId={taskSchedule.id} />
          </FieldRow>
        )}
        {row(
          'estimatedMinutes',
          t('taskForm.estimate'),
          <HoursMinutes
            id={control('estimatedMinutes').id}
            name="estimated"
            label={t('taskForm.estimate')}
            minutes={taskSchedule.estimatedMinutes}
            add={estimateOf}
            onChange={(estimatedMinutes) => setTaskScheduler({ estimatedMinutes })}
          />,
        )}
        {row(
          'isBillable',
          t('taskForm.billable'),
          tick('isBillable', t('taskForm.billDisc')),
          'tsf-billable',
        )}
        {row(
          'sendReminder',
          t('taskSchedulerForm.clientReminderEmails'),
          tick('sendReminder'),
          'tsf-reminders',
        )}
        {isFeatureFlagOn(featureFlags.WhatsAppReminder) &&
          row(
            'sendWhatasappReminder',
            t('taskSchedulerForm.whatsAppReminder'),
            tick('sendWhatasappReminder'),
          )}
      </Fields>
    </div>
  );
}
