import './TaskLinks.css';

interface Props {
  id: number;
  title?: string | null;
  onOpen: (taskId: number) => void;
}

/** Number and title of a task, both of which open it. */
export const TaskLinks = ({ id, title, onOpen }: Props) => (
  <span className="task-links">
    <button type="button" className="link-button" onClick={() => id && onOpen(id)}>
      {id}
    </button>
    <span>|</span>
    <button type="button" className="link-button" title={title ?? ''} onClick={() => id && onOpen(id)}>
      {title}
    </button>
  </span>
);
