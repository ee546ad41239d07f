/*
 * Turns the applied filter values into label and value pairs for display. Single choices are
 * looked up by id in the loaded lists, so a value without a matching record gives no chip. The
 * period is added in every case, and the chosen tags come last; the order of the calls is the
 * order of the chips.
 */
import { dayInWords } from '@/core/format/dates';
import type { FilterValues } from '@/core/state/GlobalContext';
import type { TaskTag } from '@/core/types/taskTag';
import type { TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { findById } from '@/core/sheet/names/findById';
import { chosenId } from '@/tasks/board/groups/boardFilters';

export interface SummaryChip {
  label: string;
  value: string;
}

/** What is applied to the board, in words. */
export function summaryChips(
  values: FilterValues,
  lookups: TaskLookups,
  allTags: readonly TaskTag[],
  selectedTagIds: ReadonlySet<number>,
): SummaryChip[] {
  const chips: SummaryChip[] = [];
  const add = <T extends { id: number }>(
    label: string,
    list: readonly T[],
    value: unknown,
    nameOf: (record: T) => string | null | undefined,
  ) => {
    // A falsy id such as 0 skips the search, and an id without a record adds nothing, so no bare
    // number is shown.
    const id = chosenId(value);
    const record = id ? findById(list, id) : undefined;
    if (record) chips.push({ label, value: nameOf(record) ?? '' });
  };
  add('Project', lookups.projects, values.projectId, ({ name }) => name);
  add('Status', lookups.statusList, values.Status, ({ name }) => name);
  // Priority options are matched by `value`, while `add` searches by `id`, so they need their own
  // lookup.
  const priority = lookups.priorityOptions.find(({ value }) => value === chosenId(values.Priority));
  if (priority) chips.push({ label: 'Priority', value: priority.label });
  add('Client Group', lookups.clientGroups, values.clientGroupId, ({ name }) => name);
  add('Client', lookups.clients, values.clientId, ({ name }) => name);
  add('Team', lookups.teams, values.Team, ({ name }) => name);
  // An empty name counts as missing: without both names, user 7 reads "User 7".
  add(
    'User',
    lookups.users,
    values.User,
    ({ id, fullName, userName }) => fullName || userName || `User ${id}`,
  );
  chips.push({ label: 'Period', value: `${dayInWords(values.StartDate)} – ${dayInWords(values.EndDate)}` });
  selectedTagIds.forEach((id) => add('Tag', allTags, id, ({ name }) => name));
  return chips;
}
