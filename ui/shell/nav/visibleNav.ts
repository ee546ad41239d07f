import { featureFlags } from '@/core/tables/featureFlags';
import type { NavAccessContext, NavEntry, NavGroup, NavLinkEntry } from './navEntries';
import type { LegacyRole, NavRule } from './navRule';

export interface VisibleNavGroup extends NavGroup {
  links: readonly NavLinkEntry[];
  /** Drawn as its one link, without a group to open. */
  isSingleLink: boolean;
}

/** No answer where no role is asked for. */
export function legacyRoleAllows(
  role: LegacyRole | undefined,
  { isAdmin, isSupervisor }: NavAccessContext,
): boolean | undefined {
  if (!role) return undefined;
  return isAdmin || (role !== 'admin' && isSupervisor);
}

export function ruleVisible(rule: NavRule, context: NavAccessContext): boolean {
  const { isAdmin, isSupervisor, rbacEnabled, isFlagOn, can } = context;
  if (rule.requiredFeatureFlag && !isFlagOn(rule.requiredFeatureFlag)) return false;

  const hasLegacyPermission = legacyRoleAllows(rule.legacyRole, context);
  if (rbacEnabled && rule.feature) {
    return can({ feature: rule.feature, permissions: rule.permissions, hasLegacyPermission });
  }

  if (hasLegacyPermission === false) return false;
  if (rule.crmLeads) return isFlagOn(featureFlags.CRM) && (isAdmin || isFlagOn(featureFlags.LeadsToAll));
  if (rule.isAdminOnly && isAdmin) return true;
  // A flag opens an administrators' entry to everyone, but takes an open entry away while it is off.
  if (rule.featureFlag ? isFlagOn(rule.featureFlag) : !rule.isAdminOnly) return true;
  return Boolean(rule.isSupervisor && isSupervisor);
}

const isLink = (entry: NavEntry | undefined): entry is NavLinkEntry => entry?.type === 'item';

const entryVisible = (entry: NavEntry, context: NavAccessContext): boolean =>
  !isLink(entry) || [entry.access].flat().every((rule) => ruleVisible(rule, context));

/** What the signed-in user sees: no heading without a link below it, no group without a link. */
export const visibleNav = (groups: readonly NavGroup[], context: NavAccessContext): VisibleNavGroup[] =>
  groups.flatMap((group) => {
    const visible = group.items.filter((entry) => entryVisible(entry, context));
    const items = visible.filter((entry, index) => isLink(entry) || isLink(visible[index + 1]));
    const links = items.filter(isLink);
    return links.length > 0 ? [{ ...group, items, links, isSingleLink: links.length === 1 }] : [];
  });
