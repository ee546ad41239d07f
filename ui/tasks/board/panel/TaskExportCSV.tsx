/*
 * Draws the export button and, when it is pressed, turns the board's tasks into a CSV file. The
 * filter values come from the global context rather than from props; tasksToExport applies them,
 * boardCsvLines builds the lines and saveCsv receives them. Each outcome ends in a toast.
 */
import { Download } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { AccessButton } from '@/core/access/accessButtons';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { saveCsv } from '@/core/files/csv';
import { logFailure } from '@/core/log/logFailure';
import { useGlobalContext } from '@/core/state/GlobalContext';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { boardCsvLines, tasksToExport } from './boardCsv';

interface Props {
  /** All that the board has read, before its own filters. */
  tasks: readonly TaskListEntry[];
  /**
   * Both the key by which groupNameOf sorts tasks into groups and a part of the file name.
   */
  groupBy: string;
  buttonLabel?: string;
  disabled?: boolean;
}

export function TaskExportCSV({ tasks, groupBy, buttonLabel = 'Export to CSV', disabled }: Props) {
  const { t } = useTranslation();
  const lookups = useTaskLookups();
  const { filterValues } = useGlobalContext();

  const save = () => {
    try {
      const exported = tasksToExport(tasks, filterValues);
      // Leaves before saveCsv, so an empty selection gives a message and no file.
      if (exported.length === 0) {
        showWarningToast('No tasks to export based on current filters');
        return;
      }
      // Grouped by 'status' on 31 March 2026, the file is named
      // Tasks_Grouped_By_status_2026-03-31.csv; toISOString takes that day in UTC.
      const lines = boardCsvLines(exported, groupBy, lookups);
      // The last line ends as the others do.
      saveCsv(`Tasks_Grouped_By_${groupBy}_${new Date().toISOString().slice(0, 10)}.csv`, [...lines, '']);
      showWarningToast(`Exported ${exported.length} tasks grouped by ${groupBy}`);
    } catch (error) {
      // Anything thrown while filtering, building or saving lands here: the log gets the error
      // itself, the user a translated text.
      logFailure('Board export failed:', error);
      showErrorToast(t('tasks.exportErrorToast'));
    }
  };

  return (
    <AccessButton
      featureCode={features.Task}
      permission={[permissions.view]}
      type={TaskButtonTypes.Warning}
      label={buttonLabel}
      disabled={disabled}
      onClick={save}
    >
      <Download size={15} aria-hidden />
    </AccessButton>
  );
}
