import { Search } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { TourButton } from '@/core/tour/TourButton';
import type { GroupMode } from '../list/groupTasks';
import type { Period } from '../sheetHost';
import { PeriodField } from './PeriodField';
import { useTaskSheetTour } from './useTaskSheetTour';
import './TaskSheetToolbar.css';

interface Props {
  /** Without a period the sheet shows a list that its host has read. */
  dateRange?: Period;
  onDateRangeChange?: (range: Period | null) => void;
  onClear: () => void;
  showDone?: boolean;
  onShowDoneChange?: (showDone: boolean) => void;
  search: string;
  onSearchChange: (search: string) => void;
  groupMode: GroupMode;
  onGroupModeChange: (mode: GroupMode) => void;
  hasFilters: boolean;
  filteredCount: number;
  totalCount: number;
}

const groupModes: [GroupMode, TextKey][] = [
  ['due', 'taskSheet.groupByDue'],
  ['client', 'taskSheet.groupByClient'],
  ['assignee', 'taskSheet.groupByAssignee'],
  ['none', 'taskSheet.groupByNone'],
];

export const TaskSheetToolbar = memo(function TaskSheetToolbar(props: Props) {
  const { onClear, search, onSearchChange, groupMode, onGroupModeChange } = props;
  const { dateRange, onDateRangeChange, showDone, onShowDoneChange } = props;
  const { t } = useTranslation();
  const { startTour } = useTaskSheetTour();
  return (
    <div className="task-sheet-toolbar">
      {dateRange && onDateRangeChange && (
        <PeriodField dateRange={dateRange} onDateRangeChange={onDateRangeChange} />
      )}
      <label className="task-sheet-search" data-tour="tsheet-search">
        <Search size={15} aria-hidden />
        <input
          type="search"
          id="tsheet-search"
          placeholder={t('taskSheet.searchPlaceholder')}
          aria-label={t('taskSheet.searchPlaceholder')}
          autoComplete="off"
          value={search}
          onChange={(event) => onSearchChange(event.target.value)}
        />
      </label>
      {onShowDoneChange && (
        <span className="task-sheet-showdone" data-tour="tsheet-showdone">
          <CheckBox
            id="tsheet-showdone"
            label={t('taskSheet.showCompleted')}
            checked={showDone}
            onChange={(event) => onShowDoneChange(event.target.checked)}
          />
        </span>
      )}
      <span className="task-sheet-count" data-tour="tsheet-count" role="status">
        {t('taskSheet.showingCount', { filtered: props.filteredCount, total: props.totalCount })}
      </span>
      {props.hasFilters && (
        <button type="button" className="link-button task-sheet-clear" onClick={onClear}>
          {t('taskSheet.clearFilters')}
        </button>
      )}
      <label className="task-sheet-group-by" data-tour="tsheet-groupby">
        <span>{t('taskSheet.groupBy')}</span>
        <BasicDropdownV2
          id="tsheet-groupby"
          name="groupBy"
          data={groupModes.map(([value, key]) => ({ value, label: t(key) }))}
          currentValue={groupMode}
          onValueChange={(event) => onGroupModeChange(event.target.value as GroupMode)}
        />
      </label>
      <TourButton title={t('taskSheetTour.buttonTitle')} onClick={startTour} />
    </div>
  );
});
