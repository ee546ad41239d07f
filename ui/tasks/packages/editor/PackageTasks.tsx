/*
 * Lists the tasks of a package with their sub-tasks beneath them, and lets the user add, edit,
 * delete and fold them. One state holds the task being edited, new or stored, and its presence
 * opens the dialog; the other holds the folded ids. The tasks themselves come from the
 * servicePackage prop, and readAgain is handed to the hook that supplies save and remove.
 */
import { ClipboardList } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { SectionBar } from '@/core/controls/display/SectionBar';
import { showErrorToast } from '@/core/feedback/toasts';
import type { ServicePackage, ServicePackageTask } from '@/core/types/servicePackage';
import type { OpenDraft } from '@/core/records/useDraft';
import { PackageTaskDialog } from '../PackageTaskDialog';
import { subTasksOf, topTasks } from '../taskTree';
import { useTemplateTasks } from '../useTemplateTasks';
import { TaskRow } from './TaskRow';

interface Props {
  servicePackage: ServicePackage;
  readAgain: () => void;
}

const NoTask = () => (
  <div className="empty-state package-no-task">
    <ClipboardList size={40} strokeWidth={1} aria-hidden />
    <p>
      <strong>No Task Found!</strong>
    </p>
    <p>
      You can add tasks and sub tasks here to setup and configure this service package template. You can also
      add tasks later.
    </p>
  </div>
);

/** The tasks of a package in two levels; each is stored by itself. */
export function PackageTasks({ servicePackage, readAgain }: Props) {
  const { t } = useTranslation();
  const { id: servicePackageId, servicePackageTasks: tasks = [] } = servicePackage;
  const [edited, setEdited] = useState<ServicePackageTask>();
  // Every read opens all tasks again.
  const [closed, setClosed] = useState({ of: servicePackage, ids: [] as number[] });
  // The folded ids belong to the package object they were made for. A new read brings another
  // object, the comparison fails and the list counts as empty, with no effect needed to clear it.
  const closedIds = closed.of === servicePackage ? closed.ids : [];
  const { save, remove } = useTemplateTasks(readAgain);

  // Opens the dialog on a task that has no id yet. A top row passes its own id as the parent; the
  // button in the bar passes none.
  const add = (parentServicePackageTaskId?: number) =>
    setEdited({ parentServicePackageTaskId, order: 1, servicePackageId, estimatedMinutes: 0 });
  // Builds on closedIds and not on closed.ids, so ids from an earlier package object are dropped.
  // With 5 and 7 folded, toggling 5 leaves 7, and toggling 9 gives 5, 7 and 9.
  const toggle = (id: number) =>
    setClosed({
      of: servicePackage,
      ids: closedIds.includes(id) ? closedIds.filter((one) => one !== id) : [...closedIds, id],
    });
  const saveAndClose = async (draft: OpenDraft<ServicePackageTask>) => {
    // A typed 0 passes; only a missing or emptied estimate stops the save, and the dialog then
    // stays open.
    if (draft.value?.estimatedMinutes == null || draft.value.estimatedMinutes === '')
      return showErrorToast(t('servicePackageForm.estimatedMinutesErrorToast'));
    // The dialog closes only on a truthy result, so after any other the user can go on from what
    // was typed.
    if (await save(draft)) setEdited(undefined);
  };
  const actions = { onEdit: setEdited, onDelete: remove };
  return (
    <section className="package-tasks">
      <SectionBar title={t('servicePackage.allTasks')} anchor="spf-task-header">
        <AddPlainButton label={t('servicePackage.addTask')} onClick={() => add()} />
      </SectionBar>
      {tasks.length === 0 && <NoTask />}
      <ul data-tour="spf-task-table">
        {topTasks(tasks).map((task) => {
          // Uses the same fallback as the toggle below, so both look for the same number when a
          // task has no id.
          const isExpanded = !closedIds.includes(task.id ?? 0);
          return [
            <TaskRow
              key={task.id}
              task={task}
              {...actions}
              isExpanded={isExpanded}
              onToggle={() => toggle(task.id ?? 0)}
              onAdd={() => add(task.id)}
            />,
            ...(isExpanded
              ? subTasksOf(tasks, task.id).map((sub) => <TaskRow key={sub.id} task={sub} {...actions} />)
              : []),
          ];
        })}
      </ul>
      {edited && (
        <PackageTaskDialog
          heading={t('servicePackage.addTask')}
          task={edited}
          save={saveAndClose}
          onClose={() => setEdited(undefined)}
        />
      )}
    </section>
  );
}
