/*
 * Draws the planned tasks as a table of top tasks, each followed by its sub-tasks unless it is
 * closed, and lets rows be changed, deleted or added. The tasks belong to the caller: every edit
 * goes up through onChange as a function of the newest onboarding, built with the helpers of
 * onboardingRecord. Kept here are only which tasks are closed, where an extra task would go, and
 * what is typed for it.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import { SectionBar } from '@/core/controls/display/SectionBar';
import { showSuccessToast } from '@/core/feedback/toasts';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { startTour } from '@/core/tour/startTour';
import { TourButton } from '@/core/tour/TourButton';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { subTasksOf, topTasks } from '../taskTree';
import { onboardingSteps } from './onboardingSteps';
import { withExtraTask, withoutTask, withTask, type Onboarding, type PlannedTask } from './onboardingRecord';
import { PackageClientTaskForm, type ExtraTask } from './PackageClientTaskForm';
import { TaskRow } from './TaskRow';

interface Props {
  onboarding: Onboarding;
  /**
   * Takes a function and not a finished onboarding, so that a row with callbacks from an earlier
   * drawing still changes the newest state and doesn't undo other edits.
   */
  onChange: (change: (newest: Onboarding) => Onboarding) => void;
}

const create = [permissions.create];

/** The tasks that the client gets, to be changed for this client alone. */
export function PlannedTasks({ onboarding, onChange }: Props) {
  const { t } = useTranslation();
  const { users } = useTaskLookups();
  // Holds the keys of closed tasks rather than of open ones, so every task starts expanded, newly
  // added ones included. Toggling key 2 gives [2], and toggling it again gives [].
  const [closed, setClosed] = useState<number[]>([]);
  /** The task that gets the extra one, 0 for none. */
  const [extraUnder, setExtraUnder] = useState<number>();
  // The next extra task starts with what the last one was.
  const [extra, setExtra] = useState<ExtraTask>({});

  // Adds what was typed, under the package task with the id in extraUnder or at top level when
  // that is 0. For 0 the parent becomes undefined, as no task is meant by that id. The new task
  // goes to the end of the array, but subTasksOf still lists it below its parent.
  const addExtra = () => {
    onChange((newest) =>
      withExtraTask(newest, { ...extra, parentServicePackageTaskId: extraUnder || undefined }, users),
    );
    setExtraUnder(undefined);
    // Under a closed task it would not be seen to come.
    const above = extraUnder && onboarding.tasks.find((task) => task.servicePackageTaskId === extraUnder);
    // The closed list works with keys while extraUnder is a package task id, so the parent is
    // looked up first to get from one to the other.
    if (above) setClosed((old) => old.filter((key) => key !== above.key));
    showSuccessToast('New task added \u00a0to the list.');
  };
  const toggle = (key: number) =>
    setClosed((old) => (old.includes(key) ? old.filter((one) => one !== key) : [...old, key]));
  // What top rows and sub-rows have in common. Both callbacks work on the newest onboarding and
  // find their task by key, because extra tasks all share the package task id 0.
  const rowOf = (task: PlannedTask) => ({
    task,
    users,
    onChange: (change: Partial<PlannedTask>) => onChange((newest) => withTask(newest, task.key, change)),
    onDelete: () => onChange((newest) => withoutTask(newest, task)),
  });
  return (
    <section className="onboarding-tasks">
      <SectionBar title={t('servicePackage.allTasks')} anchor="spcc-tasks-header">
        <TourButton title={t('tourButton.clientconfig')} onClick={() => void startTour(onboardingSteps(t))} />
        <AccessAddPlainButton
          featureCode={features.Task}
          permission={create}
          label={t('servicePackage.addTask')}
          onClick={() => setExtraUnder(0)}
        />
      </SectionBar>
      <div className="onboarding-table" role="table" data-tour="spcc-task-table">
        <div className="onboard-line onboard-head" role="row">
          <span role="columnheader" className="onboard-name">
            {t('servicePackage.taskName')}
          </span>
          <span role="columnheader">{t('columnDefs.assignee')}</span>
          <span role="columnheader">Reviewer</span>
          <span role="columnheader">{t('taskForm.estimate')}(hh:mm)</span>
        </div>
        {topTasks(onboarding.tasks).map((task) => {
          // Extra tasks have the id 0 here, so they get no onAdd: a sub-task finds its parent by
          // this id, and 0 would not tell which one is meant.
          const { servicePackageTaskId: id } = task;
          const isExpanded = !closed.includes(task.key);
          // The row of the task comes first and its sub-rows follow as siblings. Sub-rows get no
          // onToggle, and by that TaskRow knows to draw them as sub-tasks.
          return [
            <TaskRow
              key={task.key}
              {...rowOf(task)}
              isExpanded={isExpanded}
              onToggle={() => toggle(task.key)}
              onAdd={id ? () => setExtraUnder(id) : undefined}
            />,
            ...(isExpanded
              ? subTasksOf(onboarding.tasks, id).map((sub) => <TaskRow key={sub.key} {...rowOf(sub)} />)
              : []),
          ];
        })}
      </div>
      {extraUnder !== undefined && (
        <PackageClientTaskForm
          task={extra}
          setTask={setExtra}
          onSave={addExtra}
          onClose={() => setExtraUnder(undefined)}
        />
      )}
    </section>
  );
}
