/*
 * Fits the shared SheetToolbar to the task sheet: search, grouping, the count of shown tasks and
 * the tour button, plus a period and a box for completed tasks where the host supports them. All
 * values come from props and each change goes back through a callback, so the toolbar keeps no
 * state of its own.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { SheetPeriod, type Period } from '@/core/sheet/frame/SheetPeriod';
import { SheetToolbar } from '@/core/sheet/frame/SheetToolbar';
import { TourButton } from '@/core/tour/TourButton';
import type { GroupMode } from '../list/groupTasks';
import { useTaskSheetTour } from './useTaskSheetTour';

interface Props {
  /** Without a period the sheet shows a list that its host has read. */
  dateRange?: Period;
  /**
   * The period is drawn only if this and dateRange are both given; one without the other leaves
   * its place empty.
   */
  onDateRangeChange?: (range: Period | null) => void;
  onClear: () => void;
  showDone?: boolean;
  /**
   * Decides whether the box for completed tasks is drawn at all. Passing showDone alone shows
   * nothing.
   */
  onShowDoneChange?: (showDone: boolean) => void;
  search: string;
  onSearchChange: (search: string) => void;
  groupMode: GroupMode;
  onGroupModeChange: (mode: GroupMode) => void;
  /**
   * When false, the toolbar gets undefined in place of onClear, so it has no clear action to
   * offer.
   */
  hasFilters: boolean;
  filteredCount: number;
  totalCount: number;
}

/**
 * Holds text keys and not texts, since t exists only inside a component. They are translated at
 * each drawing and so follow a change of language. The order here is the order in which the modes
 * are handed to the toolbar.
 */
const groupModes: [GroupMode, TextKey][] = [
  ['due', 'taskSheet.groupByDue'],
  ['client', 'taskSheet.groupByClient'],
  ['assignee', 'taskSheet.groupByAssignee'],
  ['none', 'taskSheet.groupByNone'],
];

export const TaskSheetToolbar = memo(function TaskSheetToolbar(props: Props) {
  const { dateRange, onDateRangeChange, showDone, onShowDoneChange } = props;
  const { t } = useTranslation();
  const { startTour } = useTaskSheetTour();
  return (
    <SheetToolbar
      idPrefix="tsheet"
      start={
        dateRange &&
        onDateRangeChange && (
          <SheetPeriod
            label={t('taskSheet.period')}
            period={dateRange}
            onChange={onDateRangeChange}
            tour="tsheet-period"
          />
        )
      }
      search={props.search}
      onSearchChange={props.onSearchChange}
      searchPlaceholder={t('taskSheet.searchPlaceholder')}
      count={t('taskSheet.showingCount', { filtered: props.filteredCount, total: props.totalCount })}
      onClear={props.hasFilters ? props.onClear : undefined}
      groupModes={groupModes.map(([value, key]) => ({ value, label: t(key) }))}
      groupMode={props.groupMode}
      onGroupModeChange={props.onGroupModeChange}
      end={<TourButton title={t('taskSheetTour.buttonTitle')} onClick={startTour} />}
    >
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
    </SheetToolbar>
  );
});
