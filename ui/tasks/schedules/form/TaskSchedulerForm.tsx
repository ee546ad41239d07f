import { Info } from 'lucide-react';
import { useId, type ChangeEvent, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { TourButton } from '@/core/tour/TourButton';
import { startTour } from '@/core/tour/startTour';
import type { TaskSchedule } from '@/core/types/taskSchedule';
import { ConstraintsOfSchedule } from './ConstraintsOfSchedule';
import { EstimateField } from './EstimateField';
import { IntervalField } from './IntervalField';
import { RowPicker } from './RowPicker';
import { getInfoTitle, titlePostfixTypes } from './scheduleFields';
import { FORM_STEPS } from './schedulerFormTour';
import { useScheduleChoices } from './useScheduleChoices';
import './TaskSchedulerForm.css';

type Change = Partial<TaskSchedule> | ((newest: TaskSchedule) => Partial<TaskSchedule>);

interface Props {
  taskSchedule: TaskSchedule;
  /** Changes some fields of the newest record. */
  setTaskScheduler: (change: Change) => void;
  /** The field of the title, which says by itself when it is missing. */
  titleField: ReactNode;
}

interface RowProps {
  anchor?: string;
  label: ReactNode;
  htmlFor?: string;
  children: ReactNode;
}

const Row = ({ anchor, ...row }: RowProps) => (
  <div data-tour={anchor}>
    <FieldRow {...row} />
  </div>
);

/** The fields of one recurring schedule. */
export function TaskSchedulerForm({ taskSchedule, setTaskScheduler, titleField }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const choices = useScheduleChoices();
  const typed = ({ target }: ChangeEvent<HTMLInputElement>) =>
    setTaskScheduler({ [target.name]: target.type === 'checkbox' ? target.checked : target.value });

  /** The label names the control by its id. */
  const control = (name: keyof TaskSchedule) => ({ id: `${id}-${name}`, name });
  const select = (name: keyof TaskSchedule, data: typeof choices.users) => (
    <DropdownV2
      {...control(name)}
      data={data}
      currentValue={taskSchedule[name] as number}
      onValueChange={({ value }) => setTaskScheduler({ [name]: value })}
    />
  );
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
  const tick = (name: 'isBillable' | 'sendReminder' | 'sendWhatasappReminder', label?: string) => (
    <CheckBox {...control(name)} checked={taskSchedule[name] ?? false} label={label} onChange={typed} />
  );
  const chooseGroup = async (clientGroupId: number) => {
    setTaskScheduler({ clientGroupId });
    const addMembers = clientGroupId > 0 && (await choices.readGroup(clientGroupId));
    // Other fields may have been changed while the group was read.
    if (addMembers) setTaskScheduler(({ clients }) => ({ clients: addMembers(clients) }));
  };
  const dayLabels = [t('taskSchedulerForm.startDay'), t('taskSchedulerForm.dueDay')] as const;

  return (
    <div className="scheduler-form">
      <div className="scheduler-form-tour">
        <TourButton title="Take a tour of this form" onClick={() => void startTour(FORM_STEPS)} />
      </div>
      <div data-tour="tsf-title">{titleField}</div>
      <Row
        anchor="tsf-title-postfix"
        label={t('taskSchedulerForm.titlePostfix')}
        htmlFor={control('titlePostfixType').id}
      >
        <div className="scheduler-form-line">
          {select('titlePostfixType', titlePostfixTypes)}
          <span className="scheduler-form-info" title={getInfoTitle(taskSchedule)}>
            <Info size={16} strokeWidth={1.5} aria-label={getInfoTitle(taskSchedule)} />
          </span>
        </div>
      </Row>
      <Row anchor="tsf-period" label={t('taskSchedulerForm.period')} htmlFor={control('startDate').id}>
        <div className="scheduler-form-line">
          {day('startDate', t('columnDefs.startDate'))}
          {day('endDate', t('columnDefs.endDate'))}
        </div>
      </Row>
      <Row anchor="tsf-project" label={t('taskSchedulerForm.project')} htmlFor={control('projectId').id}>
        {select('projectId', choices.projects)}
      </Row>
      <Row
        anchor="tsf-client-group"
        label={t('taskSchedulerForm.clientGroup')}
        htmlFor={control('clientGroupId').id}
      >
        <DropdownV2
          {...control('clientGroupId')}
          data={choices.clientGroups}
          currentValue={taskSchedule.clientGroupId}
          onValueChange={({ value }) => void chooseGroup(Number(value))}
        />
      </Row>
      <Row anchor="tsf-client" label={t('taskSchedulerForm.client')} htmlFor={control('clients').id}>
        <RowPicker
          id={control('clients').id}
          label={t('taskSchedulerForm.client')}
          data={choices.clients}
          rows={taskSchedule.clients}
          fields={['clientId', 'clientName']}
          onChange={(clients) => setTaskScheduler({ clients })}
        />
      </Row>
      <Row anchor="tsf-day-range" label={dayLabels.join(' / ')} htmlFor={control('startDay').id}>
        <div className="scheduler-form-line">
          {number('startDay', 1, dayLabels[0])}
          {number('dueDay', 1, dayLabels[1])}
        </div>
      </Row>
      <Row
        anchor="tsf-create-before"
        label={t('taskSchedulerForm.createBefore')}
        htmlFor={control('createBefore').id}
      >
        {number('createBefore', 0)}
      </Row>
      <Row anchor="tsf-interval" label={t('taskSchedulerForm.interval')} htmlFor={control('period').id}>
        <IntervalField id={control('period').id} schedule={taskSchedule} onChange={setTaskScheduler} />
      </Row>
      <Row
        anchor="tsf-assignee"
        label={t('taskSchedulerForm.defaultAssignee')}
        htmlFor={control('defaultAssigneeId').id}
      >
        {select('defaultAssigneeId', choices.users)}
      </Row>
      <Row
        anchor="tsf-reviewer"
        label={t('taskSchedulerForm.defaultReviewer')}
        htmlFor={control('defaultReviewerId').id}
      >
        {select('defaultReviewerId', choices.users)}
      </Row>
      <Row
        anchor="tsf-additional-assignee"
        label={t('taskSchedulerForm.additionalAssignees')}
        htmlFor={control('assignees').id}
      >
        <RowPicker
          id={control('assignees').id}
          label={t('taskSchedulerForm.additionalAssignees')}
          data={choices.people}
          rows={taskSchedule.assignees}
          fields={['assigneeId', 'assigneeName']}
          onChange={(assignees) => setTaskScheduler({ assignees })}
        />
      </Row>
      <Row
        anchor="tsf-additional-reviewer"
        label={t('taskSchedulerForm.additionalReviewers')}
        htmlFor={control('reviewers').id}
      >
        <RowPicker
          id={control('reviewers').id}
          label={t('taskSchedulerForm.additionalReviewers')}
          data={choices.people}
          rows={taskSchedule.reviewers}
          fields={['reviewerId', 'reviewerName']}
          onChange={(reviewers) => setTaskScheduler({ reviewers })}
        />
      </Row>
      <Row
        anchor="tsf-checklist"
        label={t('taskSchedulerForm.checklistTemplate')}
        htmlFor={control('checklistTemplateId').id}
      >
        {select('checklistTemplateId', choices.templates)}
      </Row>
      {isFeatureFlagOn(featureFlags.StatusConstraints) && (
        <Row label={t('statusConstraint.title')}>
          <ConstraintsOfSchedule scheduleId={taskSchedule.id} />
        </Row>
      )}
      <Row label={t('taskForm.estimate')} htmlFor={control('estimatedMinutes').id}>
        <EstimateField
          id={control('estimatedMinutes').id}
          label={t('taskForm.estimate')}
          minutes={taskSchedule.estimatedMinutes}
          onChange={(estimatedMinutes) => setTaskScheduler({ estimatedMinutes })}
        />
      </Row>
      <Row anchor="tsf-billable" label={t('taskForm.billable')} htmlFor={control('isBillable').id}>
        {tick('isBillable', t('taskForm.billDisc'))}
      </Row>
      <Row
        anchor="tsf-reminders"
        label={t('taskSchedulerForm.clientReminderEmails')}
        htmlFor={control('sendReminder').id}
      >
        {tick('sendReminder')}
      </Row>
      {isFeatureFlagOn(featureFlags.WhatsAppReminder) && (
        <Row label={t('taskSchedulerForm.whatsAppReminder')} htmlFor={control('sendWhatasappReminder').id}>
          {tick('sendWhatasappReminder')}
        </Row>
      )}
    </div>
  );
}
