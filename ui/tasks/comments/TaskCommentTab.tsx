/*
 * Reads the comments of a task and shows them below the form for a new one. The form gets the
 * reload function, so it can have the list read again after a save. The unsaved comment comes from
 * the parent and so outlives this tab.
 */
import { useTranslation } from 'react-i18next';
import { getTaskComments } from './taskCommentService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { CommentItem } from './CommentItem';
import { TaskCommentTabFooter } from './TaskCommentTabFooter';
import type { NewComment } from './useNewComment';

/** The comments of a task, with the form for a new one on top. */
export function TaskCommentTab({ taskId, comment }: { taskId?: number; comment: NewComment }) {
  const { t } = useTranslation();
  // The assertion relies on the hook not calling the reader while there is no task id.
  const comments = useLatestRead(taskId, async () => (await getTaskComments(taskId!))?.data);
  return (
    <>
      <TabHeading text={t('common.comments')} />
      <TaskCommentTabFooter taskId={taskId} comment={comment} fetchComments={comments.reload} />
      <TabReadState read={comments} />
      {comments.data?.map((one) => (
        <CommentItem key={one.id} comment={one} />
      ))}
    </>
  );
}
