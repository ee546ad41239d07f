import { ChevronRight } from 'lucide-react';
import './TaskToggle.css';

interface Props {
  title: string | undefined;
  isExpanded: boolean | undefined;
  onToggle: () => void;
}

/** Shows or hides the sub-tasks of a task. */
export const TaskToggle = ({ title, isExpanded, onToggle }: Props) => (
  <button
    type="button"
    className="icon-button package-toggle"
    title="Expand/Collapse"
    aria-label={`Expand/Collapse ${title}`}
    aria-expanded={isExpanded}
    onClick={onToggle}
  >
    <ChevronRight size={16} strokeWidth={1.5} aria-hidden />
  </button>
);
