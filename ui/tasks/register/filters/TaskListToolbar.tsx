/*
 * Draws the controls above the task table: a priority pill, two date ranges, the count of tasks
 * and the buttons for clearing, adding, importing, exporting and the tour. The filters are held by
 * the parent; the toolbar keeps only whether the priority list is open. A choice runs through
 * change, which lays the new fields over the current record and hands the whole to
 * onFiltersChange, and the result comes back as the filters prop. That record later passes through
 * toTaskListFilters, which leaves out what is unset, so controls must report "nothing chosen" as
 * undefined or an empty string.
 */
import { memo, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton } from '@/core/access/accessButtons';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import type { OptionItem } from '@/core/types/optionItem';
import { TourButton } from '@/core/tour/TourButton';
import { FilterPill } from '@/core/sheet/filters/FilterPill';
import { useTaskListTour } from '../tour/useTaskListTour';
import type { TaskListToolbarFilters } from './toolbarFilters';
import './TaskListToolbar.css';

interface TaskListToolbarProps {
  filters: TaskListToolbarFilters;
  /** Receives the whole changed record. */
  onFiltersChange: (filters: TaskListToolbarFilters) => void;
  /**
   * Holds the real priorities only; the choice for all of them, with value 0, is put in front
   * here.
   */
  priorityOptions: readonly OptionItem<number>[];
  totalCount: number;
  /**
   * Cannot be worked out from the filters prop alone: useRegisterFilters counts the header's
   * column filters too.
   */
  hasFilters: boolean;
  onClear: () => void;
  onAddTask: () => void;
  onBulkImport: () => void;
  onExport: () => void;
  isExporting: boolean;
}

/**
 * Stands outside the component so that the buttons get the same array on every render.
 */
const create = [permissions.create];
const view = [permissions.view];

/**
 * The first entry is the stem of two filter fields: targetDate gives targetDateFrom and
 * targetDateTo. With "as const" the stems stay literal types, so that the composed names are
 * checked as keys of the filters.
 */
const ranges = [
  ['targetDate', 'tlist-target-range', 'tasks.targetDate'],
  ['completedDate', 'tlist-completed-range', 'tasks.completedDate'],
] as const;

export const TaskListToolbar = memo(function TaskListToolbar({
  filters,
  onFiltersChange,
  priorityOptions,
  totalCount,
  hasFilters,
  onClear,
  onAddTask,
  onBulkImport,
  onExport,
  isExporting,
}: TaskListToolbarProps) {
  const { t } = useTranslation();
  const { startTour } = useTaskListTour();
  const [isPriorityOpen, setPriorityOpen] = useState(false);
  // Spreads the filters of this render, so two calls before the next render would not add up: the
  // second would bring back the old value of the first one's field. Put fields that change
  // together into one call.
  const change = (fields: Partial<TaskListToolbarFilters>) => onFiltersChange({ ...filters, ...fields });

  // An absent priority becomes 0, the value of the "all" choice, which is thereby marked as
  // selected while the pill stays inactive.
  const { priorityId = 0 } = filters;
  // Number() makes a value that arrives as text match as well: "3" becomes 3 and equals priorityId
  // 3 under the strict comparison.
  const priorities = useMemo(
    () =>
      [{ value: 0, label: t('tasks.allPriority') }, ...priorityOptions].map(({ value, label }) => ({
        value: Number(value),
        label,
        selected: Number(value) === priorityId,
      })),
    [priorityOptions, priorityId, t],
  );
  return (
    <div className="task-list-toolbar">
      <span data-tour="tlist-priority">
        <FilterPill
          label={t('columnDefs.priority')}
          displayValue={priorities.find(({ selected }) => selected)?.label ?? t('tasks.allPriority')}
          active={priorityId !== 0}
          options={priorities}
          isOpen={isPriorityOpen}
          onToggle={() => setPriorityOpen((open) => !open)}
          onSelect={({ value }) => {
            // Turns the 0 of "all" into undefined. toTaskListFilters drops undefined but keeps 0,
            // so a plain 0 would be sent to the server as a priority and would count as a set
            // filter.
            change({ priorityId: value || undefined });
            setPriorityOpen(false);
          }}
        />
      </span>
      {ranges.map(([field, anchor, labelKey]) => (
        <fieldset
          key={field}
          className={
            filters[`${field}From`] || filters[`${field}To`] ? 'task-list-range is-active' : 'task-list-range'
          }
          data-tour={anchor}
        >
          <legend>{t(labelKey)}</legend>
          <DateInputV2
            id={`tlist-${field}-from`}
            name={`${field}From`}
            isFilter
            widthClass="auto"
            ariaLabel={`${t(labelKey)} –`}
            value={filters[`${field}From`]}
            onChange={(event) => change({ [`${field}From`]: event.target.value })}
          />
          –
          <DateInputV2
            id={`tlist-${field}-to`}
            name={`${field}To`}
            isFilter
            widthClass="auto"
            ariaLabel={`– ${t(labelKey)}`}
            value={filters[`${field}To`]}
            onChange={(event) => change({ [`${field}To`]: event.target.value })}
          />
        </fieldset>
      ))}
      <div className="task-list-actions">
        <span className="task-list-count" data-tour="tlist-count">
          {t('common.showing')} <b>{totalCount}</b> {t('tasks.tasks').toLowerCase()}
        </span>
        {hasFilters && (
          <button type="button" className="link-button task-list-clear" onClick={() => onClear()}>
            {t('taskSheet.clearFilters')}
          </button>
        )}
        <span data-tour="tlist-add-task">
          <AccessButton
            featureCode={features.Task}
            permission={create}
            type={TaskButtonTypes.Primary}
            label={t('common.addTask')}
            onClick={onAddTask}
          />
        </span>
        <span data-tour="tlist-bulk-import">
          <AccessButton
            featureCode={features.Task}
            permission={create}
            type={TaskButtonTypes.PrimaryOutline}
            label={t('common.bulkImport')}
            onClick={onBulkImport}
          />
        </span>
        <span data-tour="tlist-export">
          <AccessButton
            featureCode={features.Task}
            permission={view}
            type={TaskButtonTypes.Warning}
            label={isExporting ? t('common.exporting') : t('common.exportAsCSV')}
            disabled={isExporting}
            onClick={onExport}
          />
        </span>
        <TourButton title={t('taskListTour.buttonTitle')} onClick={startTour} />
      </div>
    </div>
  );
});
