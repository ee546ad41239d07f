/*
 * Draws the input for one column's filter: a text field for the title, a check list for the
 * payment state and a multi-select for the other columns. It holds no filter state of its own.
 * Each edit hands `onChange` a copy of all filters with one field replaced, so the filters of the
 * other columns stay as they are.
 */
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { SheetMultiSelect } from '@/core/controls/selects/SheetMultiSelect';
import { FilterCheckList } from '@/core/sheet/filters/FilterCheckList';
import type { OptionItem } from '@/core/types/optionItem';
import { useTaskLookups } from '@/tasks/door';
import { filterFields, type BillingFilters, type FilterColumn } from '../list/billingFilters';
import { paymentStateColors, paymentStateLabels, paymentStates } from '../list/paymentStates';

/**
 * The columns whose filter is a list of ids. A column added to `FilterColumn` lands here by
 * itself, and `placeholders` then fails to compile until it has a text for it.
 */
type ListColumn = Exclude<FilterColumn, 'title' | 'state'>;

interface Props {
  column: FilterColumn;
  filters: BillingFilters;
  onChange: (filters: BillingFilters) => void;
  statuses: readonly OptionItem<number>[];
}

const placeholders: Record<ListColumn, TextKey> = {
  client: 'taskBilling.selectClient',
  project: 'taskBilling.selectProject',
  assignee: 'taskBilling.selectAssignee',
  invoiceStatus: 'taskBilling.selectInvoiceStatus',
};

/** What stands in the pop-over of a column's filter. */
export function BillingFilterFields({ column, filters, onChange, statuses }: Props) {
  const { t } = useTranslation();
  if (column === 'title') {
    return (
      <input
        id="tbill-filter-title"
        className="form-control"
        placeholder={t('taskBilling.filterTitlePlaceholder')}
        aria-label={t('taskBilling.filterTitlePlaceholder')}
        autoComplete="off"
        autoFocus
        value={filters.title}
        onChange={(event) => onChange({ ...filters, title: event.target.value })}
      />
    );
  }
  if (column === 'state') {
    return (
      <FilterCheckList
        idPrefix="tbill-filter-state"
        searchable={false}
        options={paymentStates.map((state) => ({
          value: state,
          label: t(paymentStateLabels[state]),
          color: paymentStateColors[state],
        }))}
        values={filters.states}
        onChange={(states) => onChange({ ...filters, states })}
      />
    );
  }
  return <ListFilter column={column} filters={filters} onChange={onChange} statuses={statuses} />;
}

/**
 * A component of its own, since `BillingFilterFields` returns early for two columns and hooks must
 * not follow an early return. The lookups are thus read just for the columns that need them.
 */
function ListFilter({ column, filters, onChange, statuses }: Props & { column: ListColumn }) {
  const { t } = useTranslation();
  const { clients, projects, users } = useTaskLookups();
  // Entries with id 0 are dropped, and a missing name becomes an empty label. The statuses come as
  // ready options and pass through unchanged.
  const options = useMemo((): readonly OptionItem<number>[] => {
    // The lists' "all" entries are no choice here.
    const named = (list: readonly { id: number; name?: string }[]) =>
      list.filter(({ id }) => id !== 0).map(({ id, name }) => ({ value: id, label: name ?? '' }));
    if (column === 'client') return named(clients);
    if (column === 'project') return named(projects);
    if (column === 'invoiceStatus') return statuses;
    // With `||`, an empty full name gives way to the user name as well, not just a missing one.
    return named(users.map(({ id, fullName, userName }) => ({ id, name: fullName || userName })));
  }, [column, clients, projects, users, statuses]);
  // The field of the filters that holds this column's ids; it is both read and replaced below.
  const field = filterFields[column];
  // The effect below finds the input by this id, so the select has to put it on its input. It
  // differs by column, so a change of column moves the focus again.
  const inputId = `tbill-filter-${column}`;
  // The client can be typed at once.
  useEffect(() => document.getElementById(inputId)?.focus(), [inputId]);
  return (
    <SheetMultiSelect
      inputId={inputId}
      options={options}
      values={filters[field]}
      placeholder={t(placeholders[column])}
      onChange={(ids) => onChange({ ...filters, [field]: ids })}
    />
  );
}
