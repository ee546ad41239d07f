/*
 * Defines the filter values of the leads board, applies them to a list and puts them into words.
 * `applyFilters` and `filterChips` read the same `LeadFilters`, in which an unset part neither
 * narrows the list nor yields a chip.
 */
import i18next from 'i18next';
import type { CompanyUser } from '@/core/types/companyUser';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { DateRange } from '@/core/types/dateRange';
import type { Lead, LeadTag } from '@/core/types/lead';
import { dayInWords, toInstant } from '@/core/format/dates';

/** The names of the board's filter values; those of the task board are others. */
export const headerFilters = {
  StatusId: 'statusId',
  OwnerUserId: 'ownerUserId',
  GroupBy: 'groupBy',
  Reset: 'reset',
} as const;

export type GroupBy = 'owner' | 'status' | 'actionDay';

export const groupByFilterValues: { value: GroupBy; label: string }[] = [
  { value: 'owner', label: 'Group by Owner' },
  { value: 'status', label: 'Group by Status' },
  { value: 'actionDay', label: 'Group by Action Date' },
];

/** 0 stands for all. */
export interface LeadFilterValues {
  statusId: number;
  ownerUserId: number;
  groupBy: GroupBy;
}

/**
 * Both ids are 0, so at the start neither status nor owner narrows the list.
 */
export const START_VALUES: LeadFilterValues = { statusId: 0, ownerUserId: 0, groupBy: 'owner' };

/**
 * Tags and period stand beside `values`, apart from what the header dropdowns set.
 */
export interface LeadFilters {
  values: LeadFilterValues;
  selectedTagIds: ReadonlySet<number>;
  /** Of the last change; none for any time. */
  lastUpdated?: DateRange;
}

/**
 * Falls back from full name to user name, then to the id: an unknown 12 reads 'User 12'.
 */
const ownerNameOf = (users: readonly CompanyUser[], id: number): string => {
  const user = users.find((one) => one.id === id);
  return user?.fullName || user?.userName || `User ${id}`;
};

/** The leads that pass every filter; of several tags one is enough. */
export function applyFilters(leads: readonly Lead[], filters: LeadFilters): readonly Lead[] {
  const { statusId, ownerUserId } = filters.values;
  const { selectedTagIds, lastUpdated } = filters;
  // Holds a test only for filters that are set; a lead must pass them all.
  const tests: ((lead: Lead) => boolean)[] = [];
  if (statusId) tests.push((lead) => lead.statusId === statusId);
  if (ownerUserId) tests.push((lead) => lead.ownerUserId === ownerUserId);
  if (selectedTagIds.size) tests.push(({ tags }) => Boolean(tags?.some(({ id }) => selectedTagIds.has(id))));
  if (lastUpdated) {
    // The dates are copied because `setHours` changes its object. It returns milliseconds, and the
    // two bounds take in the whole first and last day in local time.
    const from = new Date(lastUpdated[0]).setHours(0, 0, 0, 0);
    const to = new Date(lastUpdated[1]).setHours(23, 59, 59, 999);
    tests.push(({ lastUpdatedDate }) => {
      // A lead without a readable time fails as soon as a period is set.
      const time = toInstant(lastUpdatedDate)?.getTime();
      return time !== undefined && time >= from && time <= to;
    });
  }
  // Without tests the same array comes back, so code that compares by reference sees no change.
  return tests.length ? leads.filter((lead) => tests.every((test) => test(lead))) : leads;
}

/** What narrows the board, in words. */
export function filterChips(
  { values, selectedTagIds, lastUpdated }: LeadFilters,
  statusList: readonly CrmStatus[],
  users: readonly CompanyUser[],
  allTags: readonly LeadTag[],
): { label: string; value: string }[] {
  // Both 0 and a status not in the list end as an empty value, which the last filter removes.
  const status = values.statusId && statusList.find(({ id }) => id === values.statusId);
  const tags = allTags.filter(({ id }) => selectedTagIds.has(id)).map(({ name }) => name);
  return [
    { label: i18next.t('columnDefs.status'), value: status ? status.name : '' },
    {
      label: i18next.t('columnDefs.owner'),
      value: values.ownerUserId ? ownerNameOf(users, values.ownerUserId) : '',
    },
    { label: i18next.t('columnDefs.tags'), value: tags.join(', ') },
    {
      label: i18next.t('buttons.lastUpdated'),
      value: lastUpdated ? lastUpdated.map(dayInWords).join(' – ') : '',
    },
  ].filter(({ value }) => value);
}
