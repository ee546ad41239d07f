import type { UserRow } from './rows';

/** The chosen clients that a user sees; nothing for all of them, as when none was chosen. */
export function allowedClients(user?: UserRow): ReadonlySet<number> | undefined {
  const { isClientAccessRestricted, userClients } = user ?? {};
  if (!isClientAccessRestricted || !userClients?.length) return undefined;
  return new Set(userClients.map(({ clientId }) => clientId));
}
