import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import './sheet.css';

interface Props {
  columnCount: number;
  text: string;
  /** Given when the rows could not be read. */
  onRetry?: () => unknown;
  /** Given when filters or a search have left nothing. */
  onClear?: () => void;
  /** What to do next. */
  children?: ReactNode;
}

/** Stands in a sheet when it has no row to show. */
export const EmptyRow = ({ columnCount, text, onRetry, onClear, children }: Props) => {
  const { t } = useTranslation();
  return (
    <tr>
      <td colSpan={columnCount} className="sheet-empty">
        <div>
          {text}
          {onRetry && (
            <Button
              type={TaskButtonTypes.PrimaryOutline}
              label={t('records.tryAgain')}
              onClick={() => void onRetry()}
            />
          )}
          {!onRetry && onClear && (
            <Button
              type={TaskButtonTypes.PrimaryOutline}
              label={t('taskSheet.clearFilters')}
              onClick={() => onClear()}
            />
          )}
          {children}
        </div>
      </td>
    </tr>
  );
};
