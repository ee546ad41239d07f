import { Button } from '@/core/controls/buttons/Button';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import './sheet.css';

interface Props {
  columnCount: number;
  text: string;
  /** Given when the rows could not be read. */
  onRetry?: () => unknown;
}

/** Stands in a sheet when it has no row to show. */
export const EmptyRow = ({ columnCount, text, onRetry }: Props) => (
  <tr>
    <td colSpan={columnCount} className="sheet-empty">
      {text}
      {onRetry && (
        <Button type={TaskButtonTypes.PrimaryOutline} label="Try again" onClick={() => void onRetry()} />
      )}
    </td>
  </tr>
);
