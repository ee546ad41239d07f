import { useTranslation } from 'react-i18next';
import { getTaskComments } from './taskCommentService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { TabHeading } from '@/tasks/detail/tabParts/TabHeading';
import { TabReadState } from '@/tasks/detail/tabParts/TabReadState';
import { CommentItem } from './CommentItem';
import { TaskCommentTabFooter } from './TaskCommentTabFooter';

/** The comments of a task, with the form for a new one on top. */
export function TaskCommentTab({ taskId }: { taskId?: number }) {
  const { t } = useTranslation();
  const comments = useLatestRead(taskId, async () => (await getTaskComments(taskId!))?.data);
  return (
    <>
      <TabHeading text={t('common.comments')} />
      {/* A comment begun for one task never goes to the next. */}
      <TaskCommentTabFooter key={taskId} taskId={taskId} fetchComments={comments.reload} />
      <TabReadState read={comments} />
      {comments.data?.map((comment) => (
        <CommentItem key={comment.id} comment={comment} />
      ))}
    </>
  );
}
