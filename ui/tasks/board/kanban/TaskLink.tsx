import type { ReactNode } from 'react';
import { appRoutes } from '@/core/tables/appRoutes';

interface Props {
  taskId: number;
  className?: string;
  title?: string;
  openTask?: (taskId: number) => void;
  children: ReactNode;
}

/** Opens the task beside the list that shows it. */
export function TaskLink({ taskId, className, title, openTask, children }: Props) {
  return (
    <a
      href={`#${appRoutes.TaskPage}/${taskId}`}
      className={className}
      title={title}
      // The browser would carry the link instead of the card.
      draggable={false}
      onClick={(event) => {
        event.preventDefault();
        openTask?.(taskId);
      }}
    >
      {children}
    </a>
  );
}
