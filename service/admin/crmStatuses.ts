/*
 * Keeps the list of lead statuses of each firm: administrators change it, and everybody signed in
 * can read it in its order for filters. Create and edit share one reader, and the firm comes from
 * the call.
 */
import { sees, admins, signedIn, may } from '../access/access';
import { deleteOwn } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';

const statuses = (call: Call) => call.tables.crmStatuses;
const inOrder = (call: Call) =>
  statuses(call)
    .of(call.companyId)
    .sort((a, b) => a.order - b.order);

/**
 * An edit writes all four fields, so it must send the whole status: a body without showInBoard
 * puts a hidden status back on the board.
 */
function readStatus({ body }: Call) {
  requireFields(body, { name: 'Status name' });
  return {
    name: text(body.name).trim(),
    colorCode: text(body.colorCode),
    order: num(body.order),
    showInBoard: body.showInBoard !== false,
  };
}

/**
 * An edit looks the id up among the firm's own statuses before it writes.
 */
export const crmStatusRoutes: Route[] = [
  get('CrmStatus', sees('CRMStatus', admins), inOrder),
  get('Filter/CRMStatus', signedIn, inOrder),
  post('CrmStatus', may('CRMStatus', 'Create', admins), (call) =>
    done(statuses(call).add({ ...readStatus(call), companyId: call.companyId })),
  ),
  put('CrmStatus', may('CRMStatus', 'Edit', admins), (call) =>
    done(statuses(call).update(call.own(statuses(call), num(call.body.id)).id, readStatus(call))),
  ),
  del('CrmStatus/{id}', may('CRMStatus', 'Delete', admins), deleteOwn('crmStatuses')),
];
