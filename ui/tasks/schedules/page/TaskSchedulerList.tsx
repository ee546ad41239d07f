/*
 * Shows the schedules on one tab and the logs of their runs on the other, with a help panel that
 * can open over either. The list of schedules is read here, above the tabs, so the logs get the
 * same data and a change of tab does not drop it. The schedule held in state decides whether the
 * dialog is open: a row or a new schedule opens it, undefined closes it. Switching a schedule off
 * or on and saving in the dialog both end in a reload of the list.
 */
import { CircleHelp } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMay } from '@/core/access/useMay';
import { TabStrip } from '@/core/access/TabStrip';
import { createAccessComponent } from '@/core/access/withAccess';
import { EditIconButton } from '@/core/controls/buttons/EditIconButton';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { RecordPage } from '@/core/records/RecordPage';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { TaskSchedule } from '@/core/types/taskSchedule';
import { TaskSchedulerHelp } from '../help/TaskSchedulerHelp';
import { TaskSchedulerLogs } from '../logs/TaskSchedulerLogs';
import { scheduleColumns } from './scheduleColumns';
import { ScheduleSwitch } from './ScheduleSwitch';
import { TaskSchedulerDialog } from './TaskSchedulerDialog';
import { getTaskSchedules } from '../taskSchedulerService';
import './TaskSchedulerList.css';

/**
 * Made once, outside the component: a component created during rendering would be a new type each
 * time, and React would mount every switch afresh.
 */
const AccessScheduleSwitch = createAccessComponent(ScheduleSwitch);
const edit = [permissions.edit];
const mayChange = [permissions.edit, permissions.delete];
/**
 * This object and the empty list below live outside the component so that they stay the same from
 * one render to the next.
 */
const gridOptions = { floatingFilter: true };
const none: TaskSchedule[] = [];

/**
 * It has no id, and that is how the dialog knows it for a new one. Being a function, it reads the
 * company and the feature flag at the press of the add button and gives a fresh object each time.
 */
const newSchedule = (): TaskSchedule => ({
  companyId: getUserCompanyId(),
  period: 'monthly',
  titlePostfixType: 1,
  isBillable: isFeatureFlagOn(featureFlags.BillableByDefault),
});

/** The firm's recurring work, and what became of it. */
export function TaskSchedulerList() {
  const { t } = useTranslation();
  // Needed for the dialog only: without the right to edit, a stored schedule opens read-only,
  // while one without an id stays open to input.
  const mayEdit = useMay()({ feature: features.TaskScheduler, permissions: edit });
  // While there is no data, the logs tab gets the shared empty list in its place.
  const schedules = useRecordList(() => getTaskSchedules(getUserCompanyId()));
  useOnNewDay(schedules.reload);
  const [tab, setTab] = useState<'schedulers' | 'logs'>('schedulers');
  // Holds the row as the list gave it, not a copy kept up to date: a reload of the list leaves an
  // open dialog with the schedule it was opened with.
  const [edited, setEdited] = useState<TaskSchedule>();
  const [isHelpOpen, setHelpOpen] = useState(false);

  // The dialog belongs to the schedulers tab and is mounted only while a schedule is held, so each
  // opening starts with fresh state. The help panel stands outside both tabs.
  return (
    <>
      <TabStrip
        tabs={[
          { key: 'schedulers', title: t('scheduler.tabSchedulers') },
          { key: 'logs', title: t('scheduler.tabLogs') },
        ]}
        active={tab}
        onChoose={setTab}
      >
        <button
          type="button"
          className="button button-outline-primary"
          title={t('taskSchedulerHelp.title')}
          onClick={() => setHelpOpen(true)}
        >
          <CircleHelp size={16} strokeWidth={1.5} aria-hidden />
          {t('userPanel.help')}
        </button>
      </TabStrip>
      {tab === 'logs' ? (
        <TaskSchedulerLogs schedules={schedules.data ?? none} />
      ) : (
        <RecordPage<TaskSchedule>
          title={t('scheduler.taskAutomationSchedulers')}
          description={t('scheduler.description')}
          feature={features.TaskScheduler}
          read={schedules}
          columns={scheduleColumns}
          gridOptions={gridOptions}
          emptyText={t('automation.noSchedules')}
          addLabel={t('scheduler.addTaskScheduler')}
          onAdd={() => setEdited(newSchedule())}
          actionsLabel=""
          actionsWidth={90}
          rowActions={(schedule) => (
            <>
              <EditIconButton title={t('buttons.viewScheduler')} onClick={() => setEdited(schedule)} />
              <AccessScheduleSwitch
                featureCode={features.TaskScheduler}
                permission={mayChange}
                schedule={schedule}
                onChanged={() => void schedules.reload()}
              />
            </>
          )}
          legend={[
            { ...legendIcons.edit, label: t('actionLegend.edit') },
            { ...legendIcons.deactivate, label: t('actionLegend.deactivate') },
            { ...legendIcons.reActivate, label: t('actionLegend.reActivate') },
          ]}
        >
          {edited && (
            <TaskSchedulerDialog
              isReadOnly={Boolean(edited.id) && !mayEdit}
              schedule={edited}
              onClose={() => setEdited(undefined)}
              onSaved={() => void schedules.reload()}
            />
          )}
        </RecordPage>
      )}
      {isHelpOpen && <TaskSchedulerHelp onClose={() => setHelpOpen(false)} />}
    </>
  );
}
