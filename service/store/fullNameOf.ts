import type { UserRow } from '../admin/records';

/** How a user is called wherever colleagues read it. */
export const fullNameOf = ({ fullName, userName }: Pick<UserRow, 'fullName' | 'userName'>) =>
  fullName || userName;
