import { DAY_MS } from '@/core/format/calendarUnits';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { toInputDate } from '@/core/sheet/cells/dueDates';
import { findById } from '@/core/sheet/names/findById';

/** What is typed in a row that is edited in place. Dates are "YYYY-MM-DD", empty when cleared. */
export interface SheetEdit {
  clientId?: number;
  projectId?: number;
  title: string;
  assigneeIds: number[];
  startDate: string;
  targetDate: string;
}

/** What is typed in the new-task row. */
export interface SheetDraft extends SheetEdit {
  /** Until the user types a title of his own, it follows the client and the project. */
  titleTouched: boolean;
}

export const emptyDraft = (today = toInputDate(new Date())): SheetDraft => ({
  title: '',
  titleTouched: false,
  assigneeIds: [],
  startDate: today,
  targetDate: toInputDate(new Date(`${today}T12:00`).getTime() + 7 * DAY_MS),
});

type Editable = 'clientId' | 'projectId' | 'title' | 'startDate' | 'targetDate' | 'taskAssignees';

export const toEditRow = (task: Pick<TaskListEntry, Editable>): SheetEdit => ({
  clientId: task.clientId ?? undefined,
  projectId: task.projectId ?? undefined,
  title: task.title ?? '',
  assigneeIds: (task.taskAssignees ?? [])
    .map(({ assigneeId }) => Number(assigneeId))
    .filter((id) => !Number.isNaN(id)),
  startDate: toInputDate(task.startDate),
  targetDate: toInputDate(task.targetDate),
});

type Named = { id: number; name: string };

export function generatedTitle(
  clientId: number | undefined,
  projectId: number | undefined,
  clients: readonly Named[],
  projects: readonly Named[],
): string {
  const client = findById(clients, clientId);
  const project = findById(projects, projectId);
  const isExact = client?.id === clientId && project?.id === projectId;
  return client && project && isExact ? `${project.name} for ${client.name}` : '';
}
