/*
 * Defines what the panel's pills offer: the ways of grouping and the single-choice filters with
 * their labels and lists. The filters form a table in which each entry names the filter value it
 * belongs to and builds its options from the lookups it is given. isAnyFilterSet goes through the
 * same table, so a filter added there is counted as well.
 */
import { asOptions, asUserOptions } from '@/core/controls/selects/asOptions';
import type { FilterValues } from '@/core/state/GlobalContext';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { groupByFilterValues, headerFilters } from '@/core/tables/taskBoardTables';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskLookups } from '@/tasks/lookups/TaskBoardContext';

/** Without a grouping the panel and the export speak of the status. */
export const groupingOf = ({ GroupBy }: FilterValues): string => String(GroupBy || 'status');

/**
 * Builds a new list at each call, so the feature flag is looked up each time and
 * groupByFilterValues itself stays unchanged.
 */
export function groupByChoices(): OptionItem<string>[] {
  const choices = groupByFilterValues.map(({ label, value }) => ({
    label: label.trim(),
    value: value as string,
  }));
  // The value 'categoryName' has its own case in groupNameOf, which the export relies on to find
  // the category through the project.
  return isFeatureFlagOn(featureFlags.CategoryInProject)
    ? [...choices, { label: 'Group by Project Category', value: 'categoryName' }]
    : choices;
}

interface FilterChoice {
  /**
   * Names the field of FilterValues that holds the choice; isAnyFilterSet reads the value through
   * it.
   */
  name: keyof FilterValues;
  label: string;
  /** Shown while no loaded entry is chosen. */
  fallback: string;
  /**
   * A function rather than a fixed list, because the entries depend on lookups that are not known
   * when this module loads.
   */
  optionsOf: (lookups: TaskLookups) => OptionItem<number>[];
}

/** The single-choice filters from left to right; each list begins with its "all" entry, whose value is 0. */
export const filterChoices: FilterChoice[] = [
  {
    name: headerFilters.ProjectId,
    label: 'Project',
    fallback: 'All Projects',
    // The value 0 is falsy, so choosing this entry counts as no filter in isAnyFilterSet.
    optionsOf: ({ projects }) => [{ value: 0, label: 'All Projects' }, ...asOptions(projects)],
  },
  {
    name: headerFilters.Status,
    label: 'Status',
    fallback: 'All Status',
    optionsOf: ({ statusList }) => [{ value: 0, label: 'All Status' }, ...asOptions(statusList)],
  },
  {
    name: headerFilters.Priority,
    label: 'Priority',
    fallback: 'All Priority',
    optionsOf: ({ priorityOptions }) => [{ value: 0, label: 'All Priority' }, ...priorityOptions],
  },
  {
    name: headerFilters.ClientGroupId,
    label: 'Client Group',
    fallback: 'All Client Groups',
    // Nothing is put in front here or in the three lists below, unlike the three above, so an
    // "all" entry must already come with what the lookups and helpers supply.
    optionsOf: ({ clientGroups }) => asOptions(clientGroups),
  },
  {
    name: headerFilters.ClientId,
    label: 'Client',
    fallback: 'All Clients',
    optionsOf: ({ clients }) => asOptions(clients),
  },
  {
    name: headerFilters.Team,
    label: 'Team',
    fallback: 'All Teams',
    optionsOf: ({ teams }) => asOptions(teams),
  },
  {
    name: headerFilters.User,
    label: 'Assignee',
    fallback: 'All Users',
    optionsOf: ({ users }) => asUserOptions(users),
  },
];

/** The period and the grouping don't count. */
export const isAnyFilterSet = (values: FilterValues): boolean =>
  filterChoices.some(({ name }) => Boolean(values[name]));
