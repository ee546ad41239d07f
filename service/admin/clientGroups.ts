/*
 * Keeps groups of clients, with the ids of the members inside the group's own row. Lists give the
 * groups without members; a single group shows only the members that the caller may see. Saving
 * has to undo that narrowing: the members hidden from the caller are taken from the stored row, or
 * a caller with a limited view would drop them unknowingly.
 */
import { signedIn, may, admins } from '../access/access';
import { deleteOwn } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { list, num, text } from '../http/values';
import type { Whole } from '../store/owned';
import type { ClientGroupRow } from './records';

const short = ({ clientIds: _, ...group }: ClientGroupRow) => group;
const whole = (call: Call, { clientIds, ...group }: ClientGroupRow) => ({
  ...group,
  clientGroupClients: clientIds
    .filter((clientId) => call.maySeeClient(clientId))
    .map((clientId) => ({ clientId })),
});

function readGroup(
  call: Call,
  known: readonly number[] = [],
): Whole<Omit<ClientGroupRow, 'id' | 'companyId'>> {
  const { body } = call;
  requireFields(body, { name: 'Group name' });
  // With [1, 2, 3] stored, 3 hidden from the caller and 9 deleted, a form with [2, 2, 9] gives [2,
  // 3]: 1 was taken out, 9 is gone, 3 stays, and the set removes the double.
  const chosen = list(body.clientGroupClients).map((row) => num(row.clientId));
  // Those that the caller doesn't see stay as they are.
  const clientIds = [
    ...new Set([
      // One that was deleted meanwhile is in no group.
      ...chosen.filter(
        (id) => call.tables.clients.get(id)?.companyId === call.companyId && call.maySeeClient(id),
      ),
      ...known.filter((id) => !call.maySeeClient(id)),
    ]),
  ];
  return { name: text(body.name).trim(), description: text(body.description), clientIds };
}

const groups = (call: Call) => call.tables.clientGroups;

export const clientGroupRoutes: Route[] = [
  get('clientGroups', signedIn, (call) => groups(call).of(call.companyId).map(short)),
  get('clientGroups/{id}', signedIn, (call) => done(whole(call, call.own(groups(call), call.id())))),
  get('clients/{id}/clientGroups', signedIn, (call) =>
    groups(call)
      .of(call.companyId)
      .filter((group) => call.maySeeClient(call.id()) && group.clientIds.includes(call.id()))
      .map(short),
  ),
  post('clientGroups', may('ClientGroup', 'Create', admins), (call) =>
    done(whole(call, groups(call).add({ ...readGroup(call), companyId: call.companyId }))),
  ),
  put('clientGroups', may('ClientGroup', 'Edit', admins), (call) => {
    // The stored group is needed before the update, since its `clientIds` tell `readGroup` which
    // hidden members to carry over.
    const group = call.own(groups(call), num(call.body.id));
    groups(call).update(group.id, readGroup(call, group.clientIds));
    return done(whole(call, group));
  }),
  del('clientGroups/{id}', may('ClientGroup', 'Delete', admins), deleteOwn('clientGroups')),
];
