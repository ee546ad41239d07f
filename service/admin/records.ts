/*
 * Gives the shapes in which administrative records are stored, many of them derived from the types
 * that the client uses, and makes the tables that hold them. Fields that are worked out for a
 * reply, such as names from other records, are taken out of the row types, so they can not grow
 * stale in the store.
 */
import type { Asset, AssetRegisterEntry } from '@/core/types/asset';
import type { Client, ClientContact, ClientCredential } from '@/core/types/client';
import type { ClientGroup } from '@/core/types/clientGroup';
import type { CompanyUser } from '@/core/types/companyUser';
import type { LeaveRequest, LeaveType, PublicHoliday } from '@/core/types/leave';
import type { PermissionEntry } from '@/core/types/permissionEntry';
import type { Team, TeamMembership } from '@/core/types/team';
import type { Of, Owned } from '../store/owned';
import type { MakeTable } from '../store/Table';

/**
 * The plain password has no field here, only its hash; role is declared anew as free text, so
 * names that a firm makes up fit as well.
 */
export interface UserRow extends Owned, Omit<CompanyUser, 'password' | 'id' | 'companyId' | 'role'> {
  role: string;
  passwordHash: string;
  /** Id of the stored picture. */
  pictureId?: string;
  lastLogin?: string;
}

export interface RoleRow extends Owned {
  name: string;
  /** None: whoever has the role may do what their rank may. */
  permissions?: PermissionEntry[];
}

export type ClientRow = Of<Client>;
/**
 * The members are kept as ids alone, so renaming a client needs no change to its groups.
 */
export type ClientGroupRow = Omit<Of<ClientGroup>, 'clientGroupClients'> & { clientIds: number[] };
export type CredentialRow = ClientCredential;
export type ContactRow = ClientContact;
export type TeamRow = Of<Team>;
export type MemberRow = TeamMembership;

export interface GradeRow extends Owned {
  grade: string;
}

export interface CrmStatusRow extends Owned {
  name: string;
  colorCode: string;
  order: number;
  showInBoard: boolean;
}

/** Of the key itself only a hash is kept. */
export interface ConnectorKeyRow extends Owned {
  name: string;
  /**
   * The beginning of the key in the clear, by which people can tell their keys apart after the key
   * itself can no longer be shown.
   */
  keyPrefix: string;
  keyHash: string;
  createdDate: string;
  lastUsedOn: string | null;
  expiresOn: string | null;
  isActive: boolean;
}

/**
 * Filed under the user and without a company of its own, so the firm has to be found through
 * userId.
 */
export interface EmployeeSettingsRow {
  id: number;
  userId: number;
  userName: string;
  totalHoursPerWeek: number;
  monthlyCTC: number;
  grade: string;
  taskBoardPermission: number;
  /**
   * Null means no lead; leave is then decided by those who manage it.
   */
  leadUserId: number | null;
}

export type HolidayRow = Of<PublicHoliday>;
export type LeaveTypeRow = Of<LeaveType>;
export type LeaveRequestRow = Omit<LeaveRequest, 'user'>;

/** Names, state and expiry are worked out when it is read. */
export type AssetRow = Omit<Of<Asset>, 'clientName' | 'status' | 'isExpired'>;
export type RegisterRow = Omit<
  Of<AssetRegisterEntry>,
  'clientName' | 'assetName' | 'assetId' | 'createdDate'
> & {
  /**
   * Taken out above and declared again, so that a row must have both in just these types.
   */
  assetId: number;
  createdDate: string;
};

/**
 * The name given to make is the field by which a table's rows are fetched: users by companyId,
 * contacts by clientId. For those under a client, user or team, that id alone does not say which
 * firm is asking.
 */
export const adminTables = (make: MakeTable) => ({
  users: make<UserRow>('companyId'),
  roles: make<RoleRow>('companyId'),
  clients: make<ClientRow>('companyId'),
  clientGroups: make<ClientGroupRow>('companyId'),
  credentials: make<CredentialRow>('clientId'),
  contacts: make<ContactRow>('clientId'),
  teams: make<TeamRow>('companyId'),
  crmStatuses: make<CrmStatusRow>('companyId'),
  connectorKeys: make<ConnectorKeyRow>('companyId'),
  employeeSettings: make<EmployeeSettingsRow>('userId'),
  holidays: make<HolidayRow>('companyId'),
  leaveTypes: make<LeaveTypeRow>('companyId'),
  leaveRequests: make<LeaveRequestRow>('companyId'),
  grades: make<GradeRow>('companyId'),
  assets: make<AssetRow>('companyId'),
  assetRegister: make<RegisterRow>('companyId'),
  members: make<MemberRow>('teamId'),
});

/**
 * The types come from adminTables itself, so a table added there needs no second entry here.
 */
declare module '../store/Database' {
  interface WholeTables extends ReturnType<typeof adminTables> {}
}
