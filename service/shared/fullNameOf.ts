import type { UserRow } from '../store/rows';

/** How a user is called wherever colleagues read it. */
export const fullNameOf = ({ fullName, userName }: Pick<UserRow, 'fullName' | 'userName'>) =>
  fullName || userName;
