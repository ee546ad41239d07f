/*
 * Shows a task's sub-tasks as cards and lets those with the right delete them. A deletion goes
 * from the card's menu through a question to the server, and an accepted one hides the card here
 * and is reported to the parent. The heading counts the cards shown, not the entries received.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMay } from '@/core/access/useMay';
import { deleteTask } from '@/core/api/taskService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { ChildTask } from '@/core/types/task';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { SubTaskCard } from './SubTaskCard';
import './SubTaskList.css';

interface Props {
  /** As the parent lists them. */
  childTasks?: readonly ChildTask[];
  /** Lets the parent's copy forget the sub-task, as this list is drawn anew with each visit of its tab. */
  onDeleted?: (id: number) => void;
}

const deletion = [permissions.delete];
/**
 * One shared empty list stands in when the parent passes none.
 */
const none: readonly ChildTask[] = [];

/** The sub-tasks of a task. */
export function SubTaskList({ childTasks, onDeleted }: Props) {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const may = useMay();
  // The delete permission on either feature is enough.
  const mayDelete = [features.Task, features.SubTask].some((feature) =>
    may({ feature, permissions: deletion }),
  );
  // Remembers what was deleted here, since the childTasks property may go on listing it.
  const [deletedTaskIds, setDeletedTaskIds] = useState<readonly number[]>([]);
  // Three entries, of which one is marked deleted and one was deleted here, leave one card and a
  // count of 1.
  const shown = (childTasks ?? none).filter(
    ({ id, isDeleted }) => !isDeleted && !deletedTaskIds.includes(id),
  );

  const deleteSubTask = async (id: number) => {
    const isSure = await confirmDialog({
      title: t('subTask.deleteTitle'),
      confirmText: t('subTask.confirmButtonText'),
      icon: 'warning',
      danger: true,
    });
    if (!isSure) return;
    // Without a reply the body is undefined, which ends in the error branch with the translated
    // text.
    const body = (await deleteTask(id))?.data;
    if (succeeded(body)) {
      showSuccessToast(t('subTask.deleteSuccessToast'));
      // The update builds on the latest list, so two deletions running side by side both stay
      // recorded.
      setDeletedTaskIds((old) => [...old, id]);
      onDeleted?.(id);
    } else {
      showErrorToast(body?.error || t('subTask.deleteErrorToast'));
    }
  };

  // Status ids are compared as text, so a status of '5' finds the entry with id 5. A status that
  // is not in the list gives the card undefined.
  return (
    <section>
      <TabHeading text={`${t('subTasks.subTasks')}(${shown.length})`} />
      <ul className="sub-task-list">
        {shown.map((task) => (
          <SubTaskCard
            key={task.id}
            task={task}
            status={statusList.find(({ id }) => String(id) === String(task.status))}
            onDelete={mayDelete ? () => void deleteSubTask(task.id) : undefined}
          />
        ))}
      </ul>
    </section>
  );
}
