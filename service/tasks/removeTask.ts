/*
 * Removes one task and the rows that belong to it, working from the outermost records inward, and
 * deletes the stored files last. An id without a task is passed over silently.
 */
import type { Call } from '../http/call';

/** Deletes a task with all that hangs on it; its sub-tasks stay, without a parent. */
export function removeTask({ tables, services }: Call, id: number) {
  const task = tables.tasks.get(id);
  if (!task) return;
  // Taken before the attachment rows are removed, because only they name the files to delete at
  // the end.
  const documents = tables.attachments.of(id);
  // Payments belong to a fee and not to the task, so they have to go while the fees can still be
  // found.
  for (const fee of tables.fees.of(id))
    tables.payments.of(fee.id).forEach((p) => tables.payments.remove(p.id));
  const parts = [
    'comments',
    'timesheets',
    'histories',
    'activities',
    'attachments',
    'checklist',
    'messages',
    'risks',
    'fees',
  ] as const;
  for (const name of parts) tables[name].of(id).forEach((row) => tables[name].remove(row.id));
  // A record of another kind can have the same number as this task; its links must stay.
  for (const link of tables.constraintLinks.of(id))
    if (link.entityType === 1) tables.constraintLinks.remove(link.id);
  for (const child of tables.tasks.of(task.companyId))
    if (child.parentTaskId === id) tables.tasks.update(child.id, { parentTaskId: null });
  tables.tasks.remove(id);
  documents.forEach(({ fileId }) => services.files.remove(fileId));
}
