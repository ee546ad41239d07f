/*
 * Answers the requests that list the features and that list, read, add, change and delete a firm's
 * roles. Adding and changing share one reader of the body, which checks the name and packs
 * permission ids into stored entries; reading a role unpacks the entries into ids again. A change
 * reaches beyond the role itself, because its holders may bear its name as their rank and may have
 * to sign in anew.
 */
import { isDeepStrictEqual } from 'node:util';
import { sees, admins, may } from '../access/access';
import { deleteOwn } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, refuse, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { list, num, text } from '../http/values';
import { addDefaultRoles, permissionsOf } from './defaultRoles';
import { entriesOf, featureCatalogue, pagePermissionOf, permissionIdsOf } from './featureCatalogue';
import { keepAdministrator } from './keepAdministrator';
import type { RoleRow } from './records';

const roles = (call: Call) => call.tables.roles.of(call.companyId);

/**
 * The id of a link is made up from both of its parts: role 3 with permission 12 gives 3012. It
 * stays unique only while permission ids are below 1000. Nothing here reads it back, as readRole
 * looks at permissionId alone.
 */
const whole = (call: Call, role: RoleRow) => ({
  id: role.id,
  name: role.name,
  followsRank: !role.permissions,
  permissions: permissionIdsOf(permissionsOf(role, call.company.featureFlags)).map((permissionId) => ({
    id: role.id * 1000 + permissionId,
    roleId: role.id,
    permissionId,
  })),
});

/**
 * An edit passes the id of its own role, so that it can keep its name or change just the case of
 * it. Throws a refusal before anything is written.
 */
function readRole(call: Call, ownId = 0) {
  const { body } = call;
  requireFields(body, { name: 'Role name' });
  const name = text(body.name).trim();
  if (roles(call).some((role) => role.id !== ownId && role.name.toLowerCase() === name.toLowerCase()))
    refuse('There is a role of this name already.');
  // The set drops permissions that were sent twice.
  return {
    name,
    permissions: entriesOf(new Set(list(body.permissions).map((link) => num(link.permissionId)))),
  };
}

function update(call: Call) {
  const role = call.own(call.tables.roles, num(call.body.id));
  if (!Array.isArray(call.body.permissions)) refuse('The permissions of the role are missing.');
  // The old name is kept for the loop below, which renames the rank of holders who bear it and
  // leaves a holder with another rank alone.
  const { name } = role;
  const change = readRole(call, role.id);
  const asShown = permissionsOf(role, call.company.featureFlags);
  // Saving the form unchanged must not write: a role that follows its rank would otherwise get the
  // shown permissions as its own and stop following.
  if (change.name === name && isDeepStrictEqual(change.permissions, asShown)) return done();
  const holders = call.tables.users.of(call.companyId).filter(({ roleId }) => roleId === role.id);
  // Until now their windows went by the rank.
  if (!role.permissions) holders.forEach(({ id }) => call.services.sessions.endAllOf(id, call.token));
  keepAdministrator(call, () => {
    call.tables.roles.update(role.id, change);
    // Users bear the name of their role as their rank.
    for (const user of holders)
      if (user.role === name) call.tables.users.update(user.id, { role: change.name });
  });
  return done();
}

export const roleRoutes: Route[] = [
  get('Features', sees('User', admins), () =>
    featureCatalogue.map(({ id, code, name, featureGroup, permissions }) => ({
      id,
      name,
      featureGroup,
      pagePermissionId: pagePermissionOf(code),
      permissions: permissions.map(({ code: _, ...permission }) => permission),
    })),
  ),
  get('Roles', sees('User', admins), (call) => roles(call).map(({ id, name }) => ({ id, name }))),
  get('Roles/{id}', sees('User', admins), (call) => whole(call, call.own(call.tables.roles, call.id()))),
  post('Roles', may('User', 'Create', admins), (call) =>
    done(whole(call, call.tables.roles.add({ ...readRole(call), companyId: call.companyId }))),
  ),
  put('Roles', may('User', 'Edit', admins), update),
  del('Roles/{id}', may('User', 'Delete', admins), deleteOwn('roles')),
  post('Roles/default', may('User', 'Create', admins), ({ tables, companyId }) => ({
    success: true,
    createdRoles: addDefaultRoles(tables, companyId),
  })),
];
