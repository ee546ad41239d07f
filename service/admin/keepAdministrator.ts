import { admins, isAdmitted, may } from '../access/access';
import type { Call } from '../http/call';
import { refuse } from '../http/reply';

/** With these somebody can give everybody all other rights. */
const RIGHTS = [
  may('Settings', 'View', admins),
  may('User', 'Edit', admins),
  may('Features', 'Edit', admins),
];

const hasAdministrator = (call: Call) =>
  call.tables.users.of(call.companyId).some((user) => RIGHTS.every((right) => isAdmitted(call, right, user)));

/** Makes a change unless it would leave nobody to manage the firm; the refusal takes it back. */
export function keepAdministrator<T>(call: Call, change: () => T): T {
  const hadOne = hasAdministrator(call);
  const result = change();
  if (hadOne && !hasAdministrator(call))
    refuse(
      'Nobody could manage the firm any more. Make somebody else an administrator who may sign in first.',
    );
  return result;
}
