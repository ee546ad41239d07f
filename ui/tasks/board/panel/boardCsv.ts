/*
 * Turns the board's tasks into the lines of a grouped CSV file. tasksToExport narrows the tasks
 * first; boardCsvLines then names a group for each task, sorts the names and writes one block per
 * group. Group names come mostly from the lookups, while the columns read the task's own fields,
 * so the two can differ for the same client.
 */
import { csvCell, csvLines } from '@/core/files/csv';
import type { FileColumns } from '@/core/files/fileRows';
import type { FilterValues } from '@/core/state/GlobalContext';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { findById } from '@/core/sheet/names/findById';
import { filterDataByFilterValues } from '@/tasks/board/groups/boardFilters';
import { rowsByKey } from '@/core/state/rowsByKey';
import { categoryNameOf } from '@/tasks/board/groups/groupTasks';

/** The export follows only these four of the board's filters. */
export const tasksToExport = (
  tasks: readonly TaskListEntry[],
  { clientId, projectId, User, Team }: FilterValues,
): TaskListEntry[] =>
  filterDataByFilterValues(tasks, { filterCurrentValues: { clientId, projectId, User, Team } });

/**
 * No assignees give an empty text, which lets groupNameOf fall back to 'Unassigned'.
 */
const assigneesOf = ({ taskAssignees = [] }: TaskListEntry, separator: string) =>
  taskAssignees.map(({ assigneeName }) => assigneeName).join(separator);

/**
 * Gives the title under which a task is filed. The fallbacks use ||, so an empty name counts as
 * missing just as an unknown id does.
 */
function groupNameOf(
  task: TaskListEntry,
  groupBy: string,
  tasks: readonly TaskListEntry[],
  { clients, teams, projects, projectCategories }: TaskLookups,
): string {
  switch (groupBy) {
    case 'status':
      return task.status || 'No Status';
    // The whole list of names is one group: a task of Meera and Ravi is filed once under 'Meera,
    // Ravi', not under each of them.
    case 'assigneeName':
      return assigneesOf(task, ', ') || 'Unassigned';
    case 'clientId':
      return findById(clients, task.clientId)?.name || 'No Client';
    case 'teamId':
      return findById(teams, task.teamId)?.name || 'No Team';
    // The parent is sought among the exported tasks only. If the filters removed parent 12, the
    // group is called 'Task 12'.
    case 'parentTaskId':
      if (!task.parentTaskId) return 'No Parent Task';
      return findById(tasks, task.parentTaskId)?.title || `Task ${task.parentTaskId}`;
    case 'categoryName':
      return categoryNameOf(task, projects, projectCategories) || 'No Value';
    // Other keys are read straight from the task: 8 becomes '8', while 0, an empty text and a
    // missing field become 'No Value'.
    default:
      return String(task[groupBy as keyof TaskListEntry] || 'No Value');
  }
}

/**
 * The order of the keys is the order of the columns. No and Task ID are numbers and appear bare;
 * toFixed returns a text, so the hours are written in quotes. Missing minutes count as 0 and give
 * "0.00".
 */
const columns: FileColumns<{ task: TaskListEntry; place: number }> = {
  No: ({ place }) => place,
  'Task ID': ({ task }) => task.id,
  Title: ({ task }) => task.title,
  Status: ({ task }) => task.status,
  Client: ({ task }) => task.clientName,
  Project: ({ task }) => task.projectName,
  Assignees: ({ task }) => assigneesOf(task, '; '),
  'Completed Hours': ({ task }) => ((task.completedMinutes ?? 0) / 60).toFixed(2),
  'Target Date': ({ task }) => task.targetDate,
};

/** One block of lines for each group: its name, the column names, its tasks and an empty line. */
export function boardCsvLines(
  tasks: readonly TaskListEntry[],
  groupBy: string,
  lookups: TaskLookups,
): string[] {
  // Tasks are gathered by name rather than by id, so two clients of the same name share one block.
  const groups = rowsByKey(tasks, (task) => groupNameOf(task, groupBy, tasks, lookups));
  // The plain sort compares character codes, which puts 'Zeta' before 'audit'. It gives the same
  // order whatever the user's language.
  return [...groups.keys()].sort().flatMap((name) => [
    csvCell(name),
    ...csvLines(
      [columns],
      (groups.get(name) ?? []).map((task, i) => ({ task, place: i + 1 })),
    ),
    '',
  ]);
}
