/*
 * Shows a comments button on a task and opens the popup for that task when pressed. Whether it is
 * open is kept here, separately for each button.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { lateComponent } from '@/core/controls/display/lateComponent';
import { CommentIcon } from '@/core/controls/icons/icons';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import './TaskCommentsButton.css';

/**
 * The dynamic import keeps the popup and its editor out of the code that the cards need.
 */
const TaskCommentPopup = lateComponent(async () => (await import('./TaskCommentPopup')).TaskCommentPopup);

/** Opens the comments of a task that has some. */
export function TaskCommentsButton({ task: { id, commentsCount = 0 } }: { task: TaskListEntry }) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // This return must stay below the hooks: a count going from 0 to 1 would otherwise change how
  // many hooks run.
  if (commentsCount <= 0) return null;
  return (
    <>
      <button
        type="button"
        className="icon-button task-comments-button"
        title={t('common.comments')}
        aria-label={t('spoken.commentsOnTask', { number: commentsCount, id })}
        onClick={() => setOpen(true)}
      >
        <CommentIcon />
      </button>
      {isOpen && <TaskCommentPopup taskId={id} closeModal={() => setOpen(false)} />}
    </>
  );
}
