/*
 * Draws one row of filters in the order of `columns`, so that each stands under its title. Every
 * control reports just the fields it changes to the shared `change`, which merges them into the
 * newest record and hands the whole of it to the parent. The parent's record then comes back as
 * `filters` and is the source of what the controls show. The controls are memoised, which works
 * only while `change` and their values keep their identity.
 */
import { memo, useCallback, useLayoutEffect, useRef, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { SheetSelect } from '@/core/controls/selects/SheetSelect';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskTag } from '@/core/types/taskTag';
import type { CheckListOption } from '@/core/sheet/filters/FilterCheckList';
import { emptyColumnFilters, type TaskListColumnFilters } from './columnFilters';
import { columns, type ColumnKey } from './columns';
import { TaskListCheckFilter } from './TaskListCheckFilter';
import { useFilterOptions } from './useFilterOptions';

export interface FilterStripProps {
  filters: TaskListColumnFilters;
  /** Receives the whole new record with every key and tick. */
  onFiltersChange: (filters: TaskListColumnFilters) => void;
  invoiceStatuses: readonly OptionItem<number>[];
  allTags: readonly TaskTag[];
}

type Change = (fields: Partial<TaskListColumnFilters>) => void;

/**
 * Column, field of the filter record and hint. `as const` keeps the names literal, so the compiler
 * knows that `filters[field]` is a text here and a list of ids in the table below.
 */
const textFilters = [
  ['id', 'idSearch', 'taskList.filterIdPlaceholder'],
  ['title', 'titleSearch', 'taskList.filterTitlePlaceholder'],
  ['contact', 'contactSearch', 'taskList.filterContactPlaceholder'],
] as const;

const checkFilters = [
  ['client', 'clientIds', 'taskSheet.selectClient'],
  ['project', 'projectIds', 'taskSheet.selectProject'],
  ['assignee', 'assigneeIds', 'taskSheet.selectAssignee'],
  ['reviewer', 'reviewerIds', 'taskList.selectReviewer'],
  ['status', 'statusIds', 'taskList.selectStatus'],
  ['tags', 'tagIds', 'taskList.selectTags'],
  ['team', 'teamIds', 'taskList.selectTeam'],
] as const;

/**
 * `Object.fromEntries` forgets which keys it was given, hence the cast. The filters take their
 * accessible names from the column titles through this.
 */
const labelKeys = Object.fromEntries(columns.map(({ key, labelKey }) => [key, labelKey])) as Record<
  ColumnKey,
  TextKey
>;

/** A filter under each column that has one. Only the filter that changes is drawn again. */
export function FilterStrip({ filters, onFiltersChange, invoiceStatuses, allTags }: FilterStripProps) {
  const options = useFilterOptions(allTags);
  // Holds the record with changes that have not been drawn yet. If `titleSearch: 'g'` and
  // `clientIds: [4]` are sent before the next draw, the second call still carries the first;
  // spreading `filters` would lose it.
  const newest = useRef(filters);
  // Runs after every draw, so that the parent's record wins, for instance after it has cleared the
  // filters.
  useLayoutEffect(() => {
    newest.current = filters;
  });
  // Reads the record from the ref and not from `filters`, so it stays the same function from key
  // to key and the untouched filters can skip their draw.
  const change = useCallback<Change>(
    (fields) => {
      newest.current = { ...newest.current, ...fields };
      onFiltersChange(newest.current);
    },
    [onFiltersChange],
  );

  const controls: Partial<Record<ColumnKey, ReactNode>> = {
    billing: <BillingFilter options={invoiceStatuses} value={filters.invoiceStatusId} change={change} />,
    billable: <BillableFilter isOn={filters.isBillable === true} change={change} />,
  };
  for (const [key, field, hint] of textFilters)
    controls[key] = (
      <TextFilter column={key} field={field} hint={hint} value={filters[field]} change={change} />
    );
  for (const [key, field, hint] of checkFilters)
    controls[key] = (
      <CheckFilter
        column={key}
        field={field}
        hint={hint}
        options={options[key]}
        values={filters[field]}
        search={key === 'client' ? filters.clientSearch : undefined}
        change={change}
      />
    );

  return (
    <tr className="task-list-filters" data-tour="tlist-filter-row">
      {columns.map(({ key }) => (
        <td key={key} data-tour={controls[key] && `tlist-filter-${key}`}>
          {controls[key]}
        </td>
      ))}
      <td className="task-list-col-actions" />
    </tr>
  );
}

interface TextFilterProps {
  column: ColumnKey;
  field: (typeof textFilters)[number][1];
  hint: TextKey;
  value: string;
  change: Change;
}

const TextFilter = memo(function TextFilter({ column, field, hint, value, change }: TextFilterProps) {
  const { t } = useTranslation();
  return (
    <input
      id={`tlist-filter-${column}`}
      name={field}
      className="task-list-filter-text"
      placeholder={t(hint)}
      aria-label={t(labelKeys[column])}
      autoComplete="off"
      spellCheck={false}
      value={value}
      onChange={(event) => change({ [field]: event.target.value })}
    />
  );
});

interface CheckFilterProps {
  column: ColumnKey;
  field: (typeof checkFilters)[number][1];
  hint: TextKey;
  options: readonly CheckListOption<number>[];
  values: readonly number[];
  /** The text typed into the client filter, which filters on its own. */
  search?: string;
  change: Change;
}

const CheckFilter = memo(function CheckFilter(props: CheckFilterProps) {
  const { column, field, hint, options, values, search, change } = props;
  const { t } = useTranslation();
  // The client filter's text belongs to the filter record, so it is handed on with its setter. The
  // test is against undefined because an empty text must still count as the caller's; the other
  // filters pass none, and their text stays inside the control.
  return (
    <TaskListCheckFilter
      inputId={`tlist-filter-${column}`}
      label={t(labelKeys[column])}
      placeholder={t(hint)}
      options={options}
      values={values}
      onChange={(ids) => change({ [field]: ids })}
      {...(search !== undefined && {
        search,
        onSearchChange: (clientSearch: string) => change({ clientSearch }),
        // Both fields go in one change, so the parent hears once and not first of the ids and then
        // of the text.
        onClear: () => change({ clientIds: emptyColumnFilters.clientIds, clientSearch: '' }),
      })}
    />
  );
});

interface BillingFilterProps {
  options: readonly OptionItem<number>[];
  value?: number;
  change: Change;
}

const BillingFilter = memo(function BillingFilter({ options, value, change }: BillingFilterProps) {
  const { t } = useTranslation();
  return (
    <SheetSelect
      inputId="tlist-filter-billing"
      options={options}
      value={value}
      onChange={(invoiceStatusId) => change({ invoiceStatusId })}
      placeholder={t('taskList.selectBilling')}
    />
  );
});

/**
 * Either true or undefined, and not false: an empty box means no filter, not a search for tasks
 * that aren't billable.
 */
const BillableFilter = memo(function BillableFilter({ isOn, change }: { isOn: boolean; change: Change }) {
  const { t } = useTranslation();
  return (
    <input
      id="tlist-filter-billable-cb"
      name="tlist-filter-billable-cb"
      type="checkbox"
      title={t('common.billableOnly')}
      aria-label={t('common.billableOnly')}
      checked={isOn}
      onChange={() => change({ isBillable: isOn ? undefined : true })}
    />
  );
});
