import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import './TaskSkeleton.css';

const rows = Array.from({ length: 9 }, (_, row) => row);

/** The outline of the form while its task is read; a quick reply never shows it. */
export function TaskSkeleton() {
  return (
    <div className="task-skeleton">
      <div className="visually-hidden">
        <LoadingSpinner variant="inline" />
      </div>
      {rows.map((row) => (
        <div key={row} className="task-skeleton-row" aria-hidden="true">
          <span />
          <span />
        </div>
      ))}
    </div>
  );
}
