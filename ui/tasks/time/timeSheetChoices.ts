import { getTaskBoard } from '@/core/api/taskService';
import { addMonthsTo } from '@/core/format/calendarUnits';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskListEntry } from '@/core/types/taskListEntry';

interface Item {
  id: number;
  name?: string;
  title?: string;
}

/** A first choice for "none", then the items; an "all" item must not be taken for that first choice. */
export const createDropdownOptions = (items: readonly Item[], first: string): OptionItem<number>[] => [
  { value: 0, label: first },
  ...items.map(({ id, name, title }) => ({ value: id || -1, label: name ?? title ?? '' })),
];

/** The project's tasks of these months, of one client when one is chosen. */
export async function readProjectTasks(
  projectId: number,
  clientId: number,
): Promise<TaskListEntry[] | undefined> {
  const today = new Date();
  const [from, to] = [addMonthsTo(today, -2), addMonthsTo(today, 1)];
  const reply = await getTaskBoard(from, to, getUserCompanyId(), true, true);
  return reply?.data.filter(
    (task) => Number(task.projectId) === projectId && (clientId <= 0 || Number(task.clientId) === clientId),
  );
}
