/*
 * Lists, adds and edits a firm's task statuses, each tied to one of the fixed master statuses.
 * Adding and editing read the body through one function, which refuses an unknown master. An edit
 * may also turn a status into a finished one or back, and then the completed date of each task in
 * it is set or cleared.
 */
import { admins, may, signedIn } from '../access/access';
import type { Call } from '../http/call';
import { done, refuse, requireFields } from '../http/reply';
import { get, post, put, type Route } from '../http/router';
import { flag, num, text } from '../http/values';
import { MASTER_STATUSES } from '../shared/fixedLists';
import { DONE } from '../shared/TaskReader';
import type { Whole } from '../store/owned';
import type { StatusRow } from './records';

function readStatus(call: Call): Whole<Omit<StatusRow, 'id' | 'companyId'>> {
  const { body } = call;
  requireFields(body, { name: 'Status name', masterId: 'Master status' });
  if (!MASTER_STATUSES.some((m) => m.id === num(body.masterId))) refuse('Please choose the master status.');
  return {
    name: text(body.name).trim(),
    masterId: num(body.masterId),
    colorCode: text(body.colorCode),
    description: text(body.description),
    isAdminOnly: flag(body.isAdminOnly),
    isSupervisorOnly: flag(body.isSupervisorOnly),
  };
}

/** Its tasks are finished, or open again, with the status itself: every list and figure must say so. */
function changeStatus(call: Call) {
  const { companyId, tables } = call;
  const status = call.own(tables.statuses, num(call.body.id));
  // Must be read before the update, which changes the row that `status` refers to. Read
  // afterwards, it would equal `isDone` and no task would be touched.
  const wasDone = status.masterId === DONE;
  tables.statuses.update(status.id, readStatus(call));
  const isDone = status.masterId === DONE;
  // A new name or colour alone leaves the tasks' dates as they are.
  if (isDone !== wasDone)
    for (const { id, createdDate } of tables.tasks
      .of(companyId)
      .filter((task) => task.status === status.id)) {
      // Uses the date of the last history entry, or of creation if there is none, instead of
      // today: a task last changed on 3 May counts as finished on 3 May.
      const since = tables.histories.of(id).at(-1)?.changedDate ?? createdDate;
      tables.tasks.update(id, { completedDate: isDone ? since : null });
    }
  return done(status);
}

export const statusRoutes: Route[] = [
  get('taskStatus', signedIn, (call) => call.tables.statuses.of(call.companyId)),
  get('taskStatus/master', signedIn, () => MASTER_STATUSES),
  post('taskStatus', may('TaskStatus', 'Create', admins), (call) =>
    done(call.tables.statuses.add({ ...readStatus(call), companyId: call.companyId })),
  ),
  put('taskStatus', may('TaskStatus', 'Edit', admins), changeStatus),
];
