import type { FeatureFlagCode } from '@/core/tables/featureFlags';
import type { FeatureCode } from '@/core/tables/features';
import type { UserRow } from '../store/rows';
import type { Call } from '../http/call';

export type Verb = 'View' | 'Create' | 'Edit' | 'Delete';

/** Who passes besides administrators where no role decides: always, or while a flag of the firm is on. */
export type Ranks = Partial<Record<'Supervisor' | 'User', true | FeatureFlagCode>>;

export const admins: Ranks = {};
export const leaders: Ranks = { Supervisor: true };
export const everybody: Ranks = { Supervisor: true, User: true };
export const leadersOr = (flag: FeatureFlagCode): Ranks => ({ Supervisor: true, User: flag });
export const adminsOr = (flag: FeatureFlagCode): Ranks => ({ Supervisor: flag, User: flag });

interface RolePermit {
  /** None: the rank decides for users with a role too. */
  features: readonly FeatureCode[];
  verbs: readonly Verb[];
  ranks: Ranks;
}

/** Whoever the path names. */
interface SelfPermit {
  self: string;
}

export type Permit = RolePermit | SelfPermit;

/**
 * Who may call an operation: without signing in, everybody signed in, everybody for what is their own, or whoever
 * holds one of the permits.
 */
export type Access = 'anyone' | 'signedIn' | 'ownRecords' | readonly Permit[];

export const anyone = 'anyone' satisfies Access;
export const signedIn = 'signedIn' satisfies Access;
export const ownRecords = 'ownRecords' satisfies Access;

const asList = <T>(value: T | readonly T[]): readonly T[] => (Array.isArray(value) ? value : [value as T]);
const ANY: readonly Verb[] = ['View', 'Create', 'Edit', 'Delete'];

/** A role with one of the verbs on one of the features or, where no role decides, one of the ranks. */
export const may = (
  feature: FeatureCode | readonly FeatureCode[],
  verb: Verb | readonly Verb[],
  ranks: Ranks,
): readonly Permit[] => [{ features: asList(feature), verbs: asList(verb), ranks }];

/** A role that has anything to do with the feature: whoever sees its screen. */
export const sees = (feature: FeatureCode | readonly FeatureCode[], ranks: Ranks) => may(feature, ANY, ranks);

export const byRank = (ranks: Ranks): readonly Permit[] => [{ features: [], verbs: [], ranks }];
/** Who asks about themselves; `self` is the piece of the path that names the user. */
export const isSelf = (self: string): readonly Permit[] => [{ self }];

export const either = (...permits: (readonly Permit[])[]): readonly Permit[] => permits.flat();

/** Neither administrator nor supervisor: in a firm with roles the rank holds the role's name. */
export const isRegular = ({ role }: Pick<UserRow, 'role'>): boolean =>
  role !== 'Admin' && role !== 'Supervisor';

function holds(call: Call, permit: Permit, user: UserRow): boolean {
  // A colleague who can't sign in.
  if (user.hasAccount === false) return false;
  if ('self' in permit) return call.id(permit.self) === user.id;
  const { features, verbs, ranks } = permit;
  const { role, roleId } = user;
  const permissions = call.isOn('RoleBasedAccessControl') && call.tables.roles.get(roleId ?? 0)?.permissions;
  if (features.length && permissions)
    return permissions.some(
      ({ featureCode, permissionCodes }) =>
        features.some((feature) => feature === featureCode) &&
        permissionCodes.some((code) => verbs.some((verb) => code.endsWith(`_${verb}`))),
    );
  if (role === 'Admin') return true;
  const rule = isRegular(user) ? ranks.User : ranks.Supervisor;
  return rule === true || (!!rule && call.isOn(rule));
}

/** Whether the signed-in user, or a colleague, may; an operation asks only for what depends on the record. */
export const isAdmitted = (call: Call, access: Access, user?: UserRow): boolean =>
  typeof access === 'string' || access.some((permit) => holds(call, permit, user ?? call.user));
