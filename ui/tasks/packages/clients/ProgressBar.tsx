/*
 * Draws a count such as 3/4 over a bar filled to that share, all within one button. With no tasks
 * the button is marked as disabled and ignores clicks, but it can still take the focus.
 */
import { useTranslation } from 'react-i18next';
import './ProgressBar.css';

interface Props {
  completed: number;
  total: number;
  onClick: () => void;
}

/** How many of the tasks are done; opens their list. */
export function ProgressBar({ completed, total, onClick }: Props) {
  const { t } = useTranslation();
  // Without the check 0/0 would give NaN as the width. 3 of 4 gives 75.
  const share = total > 0 ? (completed / total) * 100 : 0;
  return (
    <button
      type="button"
      className="package-progress"
      title={total > 0 ? t('buttons.viewTasksHint') : t('buttons.noTasksAvailable')}
      aria-disabled={total === 0}
      onClick={() => total > 0 && onClick()}
    >
      <span
        className={`package-progress-fill ${share === 100 ? 'is-done' : ''}`}
        style={{ width: `${Math.min(share, 100)}%` }}
      />
      <span className="package-progress-text">
        {completed}/{total}
      </span>
    </button>
  );
}
