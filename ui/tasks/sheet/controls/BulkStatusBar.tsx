/*
 * Draws the bar for the ticked tasks: their number, a select for the target status, and the
 * buttons that apply it or clear the selection. It keeps no state: the chosen status goes up
 * through onTargetChange and comes back as target.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import './BulkStatusBar.css';

interface Props {
  selectedCount: number;
  /** The chosen status, 0 for none. */
  target: number;
  onTargetChange: (statusId: number) => void;
  /**
   * While true, the select and the apply button are disabled and the button's text changes. The
   * clear button stays usable.
   */
  isRunning: boolean;
  onApply: () => void;
  onClear: () => void;
}

/** Moves all ticked tasks to one status. */
export function BulkStatusBar({ selectedCount, target, onTargetChange, isRunning, onApply, onClear }: Props) {
  const { t } = useTranslation();
  const { statusOptions } = useTaskLookups();
  // The placeholder is a choice of its own with the value 0. Picking it again sends 0 upwards, and
  // !target then disables the apply button.
  const choices = useMemo(
    () => [{ value: 0, label: t('taskSheet.bulkStatusPlaceholder') }, ...statusOptions],
    [t, statusOptions],
  );
  return (
    <div className="bulk-status-bar" data-tour="tsheet-bulkbar">
      <strong>{t('taskSheet.selectedCount', { selected: selectedCount })}</strong>
      <label htmlFor="tsheet-bulk-status">{t('taskSheet.bulkStatusLabel')}</label>
      <div className="bulk-status-choice">
        <DropdownV2
          id="tsheet-bulk-status"
          name="bulkStatus"
          data={choices}
          currentValue={target}
          onValueChange={({ value }) => onTargetChange(value)}
          disabled={isRunning}
        />
      </div>
      <button
        type="button"
        className="button button-primary"
        disabled={isRunning || !target}
        onClick={() => onApply()}
      >
        {t(isRunning ? 'taskSheet.bulkApplying' : 'taskSheet.bulkApply')}
      </button>
      <button type="button" className="button button-outline-primary" onClick={onClear}>
        {t('taskSheet.clearSelection')}
      </button>
    </div>
  );
}
