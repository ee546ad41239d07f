import { useNavigate, useParams } from 'react-router';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '@/tasks/lookups/TaskBoardContextProvider';
import { TaskContainer } from './TaskContainer';
import './TaskPage.css';

/** One task in a page of its own. */
export function TaskPage() {
  const { id } = useParams();
  const navigate = useNavigate();
  useBreadCrumb({
    text: `Task ${id ?? ''}`,
    key: 'task',
    link: `#${appRoutes.TaskPage}${id ? `/${id}` : ''}`,
  });
  return (
    <TaskBoardContextProvider>
      <div className="task-page">
        <TaskContainer
          id={id}
          isSideModal
          // The way back leads to the task that was cloned, not to an empty form.
          onCreated={(newId) => void navigate(`${appRoutes.TaskPage}/${newId}`, { replace: !id })}
        />
      </div>
    </TaskBoardContextProvider>
  );
}
