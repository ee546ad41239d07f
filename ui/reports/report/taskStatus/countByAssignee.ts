/*
 * Turns a list of tasks into one summary per person in a single pass, keyed by name in a map.
 */
import type { TaskListEntry } from '@/core/types/taskListEntry';

export interface AssigneeSummary {
  name: string;
  byStatus: ReadonlyMap<string, number>;
  dueToday: number;
  overdue: number;
}

/** A task counts once for each of its people, who stand in the order in which they are met. */
export function countByAssignee(tasks: readonly TaskListEntry[]): AssigneeSummary[] {
  const summaries = new Map<string, AssigneeSummary & { byStatus: Map<string, number> }>();
  for (const { taskAssignees, status, days } of tasks)
    for (const { assigneeUserName, assigneeName } of taskAssignees ?? []) {
      // The name is the only key: people with the same name share a summary, and those without one
      // gather under the empty name.
      const name = assigneeUserName || assigneeName || '';
      const summary = summaries.get(name) ?? { name, byStatus: new Map(), dueToday: 0, overdue: 0 };
      // Setting a key again keeps its place in the map, so the order stays that of first meeting.
      summaries.set(name, summary);
      const title = status || 'Unknown';
      summary.byStatus.set(title, (summary.byStatus.get(title) ?? 0) + 1);
      if (days === 0) summary.dueToday += 1;
      else if (typeof days === 'number' && days < 0) summary.overdue += 1;
    }
  return [...summaries.values()];
}
