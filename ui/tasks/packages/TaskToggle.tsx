/*
 * Draws a chevron button that keeps no state: the parent passes isExpanded and changes it in
 * onToggle. The task's title goes into the accessible name, so that the buttons of several tasks
 * can be told apart.
 */
import { ChevronRight } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import './TaskToggle.css';

interface Props {
  title: string | undefined;
  isExpanded: boolean | undefined;
  onToggle: () => void;
}

/** Shows or hides the sub-tasks of a task. */
export function TaskToggle({ title, isExpanded, onToggle }: Props) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      className="icon-button package-toggle"
      title={t('buttons.expandCollapse')}
      aria-label={`${t('buttons.expandCollapse')} ${title}`}
      aria-expanded={isExpanded}
      onClick={onToggle}
    >
      <ChevronRight size={16} strokeWidth={1.5} aria-hidden />
    </button>
  );
}
