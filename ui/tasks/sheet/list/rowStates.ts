import { DAY_MS } from '@/core/format/calendarUnits';
import { toInputDate } from '@/core/sheet/cells/dueDates';
import { findById } from '@/core/sheet/names/findById';
import { columns } from './sheetColumns';
import type { ListedFields, SheetEdit } from './cellEditors';

/** What is typed in the new-task row. */
export interface SheetDraft extends SheetEdit {
  /** Until the user types a title of his own, it follows the client and the project. */
  titleTouched: boolean;
}

const typed = columns.flatMap(({ label, edit: { field, read } }) =>
  field && read ? [{ field, read, label }] : [],
);

/** How the typed fields are called. */
export const typedLabels = Object.fromEntries(typed.map(({ field, label }) => [field, label]));

/** What the cells of a typed row begin with. */
export const toEditRow = (task: ListedFields): SheetEdit =>
  Object.fromEntries(typed.map(({ field, read }) => [field, read(task)])) as unknown as SheetEdit;

export const emptyDraft = (today = toInputDate(new Date())): SheetDraft => ({
  ...toEditRow({}),
  titleTouched: false,
  startDate: today,
  targetDate: toInputDate(new Date(`${today}T12:00`).getTime() + 7 * DAY_MS),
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
