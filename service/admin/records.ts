import type { Client, ClientContact, ClientCredential } from '@/core/types/client';
import type { ClientGroup } from '@/core/types/clientGroup';
import type { CompanyUser } from '@/core/types/companyUser';
import type { PermissionEntry } from '@/core/types/permissionEntry';
import type { Team, TeamMembership } from '@/core/types/team';
import type { Of, Owned } from '../store/owned';
import type { MakeTable } from '../store/Table';

export interface UserRow extends Owned, Omit<CompanyUser, 'password' | 'id' | 'companyId' | 'role'> {
  role: string;
  passwordHash: string;
  /** Id of the stored picture. */
  pictureId?: string;
  lastLogin?: string;
}

export interface RoleRow extends Owned {
  name: string;
  permissions: PermissionEntry[];
}

export type ClientRow = Of<Client>;
export type ClientGroupRow = Omit<Of<ClientGroup>, 'clientGroupClients'> & { clientIds: number[] };
export type CredentialRow = ClientCredential;
export type ContactRow = ClientContact;
export type TeamRow = Of<Team>;
export type MemberRow = TeamMembership;

export interface GradeRow extends Owned {
  grade: string;
}

export const adminTables = (make: MakeTable) => ({
  users: make<UserRow>('companyId'),
  roles: make<RoleRow>('companyId'),
  clients: make<ClientRow>('companyId'),
  clientGroups: make<ClientGroupRow>('companyId'),
  credentials: make<CredentialRow>('clientId'),
  contacts: make<ContactRow>('clientId'),
  teams: make<TeamRow>('companyId'),
  grades: make<GradeRow>('companyId'),
  members: make<MemberRow>('teamId'),
});
