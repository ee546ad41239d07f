/*
 * Draws the filter control for one column: a text box for company and phone, a check list for the
 * other four. Either way the new value goes through set, which hands the parent a whole new
 * filters object; nothing is kept here.
 */
import { useTranslation } from 'react-i18next';
import { FilterCheckList, type CheckListOption } from '@/core/sheet/filters/FilterCheckList';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadTag } from '@/core/types/lead';
import { assignmentTypeText, LeadCallAssignmentType } from '@/core/rules/leadCall';
import { assignmentTypeColors, type CallStatusOption } from '../statusPills';
import { callFilterFields, type CallFilterColumn, type CallFilters } from './callFilters';

interface Props {
  column: CallFilterColumn;
  filters: CallFilters;
  onChange: (filters: CallFilters) => void;
  tags: readonly LeadTag[];
  leadStatuses: readonly CrmStatus[];
  callStatuses: readonly CallStatusOption[];
}

const placeholders = {
  company: 'leadCalls.filters.companyPlaceholder',
  phone: 'leadCalls.filters.phonePlaceholder',
} as const;

type Named = { id: number; name: string; colorCode?: string | null };
const fromNamed = ({ id, name, colorCode }: Named): CheckListOption<number> => ({
  value: id,
  label: name,
  color: colorCode,
});

/** What stands in the pop-over of a column's filter. */
export function CallFilterFields({ column, filters, onChange, ...lists }: Props) {
  const { t } = useTranslation();
  // Copies the other columns' filters and replaces this one. The text box reads filters[column]
  // but writes through callFilterFields, so that map must lead "company" and "phone" to the same
  // fields, or typing would not show.
  const set = (value: string | number[]) => onChange({ ...filters, [callFilterFields[column]]: value });
  const id = `calls-filter-${column}`;

  if (column === 'company' || column === 'phone') {
    const placeholder = t(placeholders[column]);
    return (
      <input
        id={id}
        className="form-control"
        placeholder={placeholder}
        aria-label={placeholder}
        autoComplete="off"
        autoFocus
        value={filters[column]}
        onChange={(event) => set(event.target.value)}
      />
    );
  }
  // The text columns have returned above, so column is one of these four keys. Each entry is a
  // function and only the chosen one is called: "status" maps callStatuses and leaves the tags
  // untouched.
  const options = {
    category: () => lists.tags.map(fromNamed),
    status: () => lists.callStatuses.map(fromNamed),
    leadStatus: () => lists.leadStatuses.map(fromNamed),
    source: () =>
      Object.values(LeadCallAssignmentType).map((type) => ({
        value: type,
        label: t(assignmentTypeText(type)),
        color: assignmentTypeColors[type],
      })),
  }[column]();
  return (
    <FilterCheckList<number>
      idPrefix={id}
      options={options}
      values={filters[callFilterFields[column]]}
      onChange={set}
    />
  );
}
