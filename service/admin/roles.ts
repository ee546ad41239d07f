import { sees, admins, may } from '../access/access';
import { deleteOwn } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, refuse, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { list, num, text } from '../http/values';
import { entriesOf, featureCatalogue, permissionIdsOf } from './featureCatalogue';
import { keepAdministrator } from './keepAdministrator';
import type { RoleRow } from './records';

const roles = (call: Call) => call.tables.roles.of(call.companyId);

const whole = ({ id, name, permissions }: RoleRow) => ({
  id,
  name,
  permissions: permissionIdsOf(permissions).map((permissionId) => ({
    id: id * 1000 + permissionId,
    roleId: id,
    permissionId,
  })),
});

function readRole(call: Call, ownId = 0) {
  const { body } = call;
  requireFields(body, { name: 'Role name' });
  const name = text(body.name).trim();
  if (roles(call).some((role) => role.id !== ownId && role.name.toLowerCase() === name.toLowerCase()))
    refuse('There is a role of this name already.');
  return {
    name,
    permissions: entriesOf(new Set(list(body.permissions).map((link) => num(link.permissionId)))),
  };
}

/** What those need who only do their tasks. */
const DAILY_WORK = new Set(
  `Task TaskCalendar TaskComment TaskChecklist TaskTimesheet TaskDocuments SubTask TaskActivities TaskMessages TaskRisk
  ClientContacts LeaveCalendar Dashboard Issue`.split(/\s+/),
);

/** The verbs of the roles that every firm can start with, by feature. */
const DEFAULTS: Record<string, (code: string) => string[]> = {
  Admin: () => ['View', 'Create', 'Edit', 'Delete'],
  Supervisor: (code) =>
    /^(Settings|Company|User|Features|InvoiceSettings)$/.test(code) ? [] : ['View', 'Create', 'Edit'],
  'Regular User': (code) => (DAILY_WORK.has(code) ? ['View', 'Create', 'Edit'] : []),
};

function addDefaults(call: Call) {
  const known = new Set(roles(call).map((role) => role.name.toLowerCase()));
  const createdRoles = Object.keys(DEFAULTS).filter((name) => !known.has(name.toLowerCase()));
  for (const name of createdRoles) {
    const ids = featureCatalogue.flatMap(({ code, permissions }) =>
      permissions.filter(({ permissionName }) => DEFAULTS[name]?.(code).includes(permissionName)),
    );
    const permissions = entriesOf(new Set(ids.map(({ id }) => id)));
    call.tables.roles.add({ companyId: call.companyId, name, permissions });
  }
  return { success: true, createdRoles };
}

export const roleRoutes: Route[] = [
  get('Features', sees('User', admins), () =>
    featureCatalogue.map(({ id, name, featureGroup, permissions }) => ({
      id,
      name,
      featureGroup,
      permissions: permissions.map(({ code: _, ...permission }) => permission),
    })),
  ),
  get('Roles', sees('User', admins), (call) => roles(call).map(({ id, name }) => ({ id, name }))),
  get('Roles/{id}', sees('User', admins), (call) => whole(call.own(call.tables.roles, call.id()))),
  post('Roles', may('User', 'Create', admins), (call) =>
    done(whole(call.tables.roles.add({ ...readRole(call), companyId: call.companyId }))),
  ),
  put('Roles', may('User', 'Edit', admins), (call) => {
    const { id, name } = call.own(call.tables.roles, num(call.body.id));
    if (!Array.isArray(call.body.permissions)) refuse('The permissions of the role are missing.');
    keepAdministrator(call, () => {
      const role = call.tables.roles.update(id, readRole(call, id))!;
      // Users bear the name of their role as their rank.
      for (const user of call.tables.users.of(call.companyId))
        if (user.roleId === id && user.role === name) call.tables.users.update(user.id, { role: role.name });
    });
    return done();
  }),
  del('Roles/{id}', may('User', 'Delete', admins), deleteOwn('roles')),
  post('Roles/default', may('User', 'Create', admins), addDefaults),
];
