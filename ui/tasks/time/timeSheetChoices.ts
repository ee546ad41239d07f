import { getTaskBoard } from '@/core/api/taskService';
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

function monthsFromNow(months: number): Date {
  const date = new Date();
  date.setMonth(date.getMonth() + months);
  return date;
}

/** The project's tasks of these months, of one client when one is chosen. */
export async function readProjectTasks(
  projectId: number,
  clientId: number,
): Promise<TaskListEntry[] | undefined> {
  const reply = await getTaskBoard(monthsFromNow(-2), monthsFromNow(1), getUserCompanyId(), true, true);
  return reply?.data.filter(
    (task) => Number(task.projectId) === projectId && (clientId <= 0 || Number(task.clientId) === clientId),
  );
}
