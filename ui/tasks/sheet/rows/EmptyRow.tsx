import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import { COLUMN_COUNT } from '../sheetColumns';

interface Props {
  /** Given when the tasks could not be read. */
  onRetry?: () => unknown;
}

/** Stands in the table when no task is shown. */
export function EmptyRow({ onRetry }: Props) {
  const { t } = useTranslation();
  return (
    <tr>
      <td colSpan={COLUMN_COUNT} className="task-sheet-empty">
        {t(onRetry ? 'tasks.loadErrorToast' : 'taskSheet.noTasks')}
        {onRetry && (
          <Button type={TaskButtonTypes.PrimaryOutline} label="Try again" onClick={() => void onRetry()} />
        )}
      </td>
    </tr>
  );
}
