import type { TextKey } from '@/catalogue/textKey';
import type { AccessCheck } from '@/core/access/canAccess';
import { appRoutes } from '@/core/tables/appRoutes';
import type { FeatureFlagCode } from '@/core/tables/featureFlags';
import type { FeatureCode } from '@/core/tables/features';
import type { LegacyRole, NavRule } from './navRule';
import { crud, page } from './pageRules';

export interface NavAccessContext {
  isAdmin: boolean;
  isSupervisor: boolean;
  rbacEnabled: boolean;
  isFlagOn: (code: FeatureFlagCode) => boolean;
  can: (check: AccessCheck) => boolean;
}

export interface NavLinkEntry {
  type: 'item';
  key: string;
  titleKey: TextKey;
  route: string;
  /** Every rule has to pass. */
  access: NavRule | readonly NavRule[];
  /** The tab that the page at `route` opens with. */
  tab?: string;
}

export interface NavHeading {
  type: 'heading';
  key: string;
  titleKey: TextKey;
}

export type NavEntry = NavLinkEntry | NavHeading;

export interface NavGroup {
  /** Remembered in the local storage as an expanded group. */
  key: string;
  titleKey: TextKey;
  iconKey: string;
  items: readonly NavEntry[];
}

export const item = (
  key: string,
  titleKey: TextKey,
  route: string,
  access: NavLinkEntry['access'],
  tab?: string,
): NavLinkEntry => ({ type: 'item', key, titleKey, route, access, ...(tab && { tab }) });

export const tabItem = (
  key: string,
  titleKey: TextKey,
  route: string,
  tab: string,
  pageRule: NavRule,
  tabRule: NavRule,
): NavLinkEntry => item(key, titleKey, route, [pageRule, tabRule], tab);

export const heading = (key: string, titleKey: TextKey): NavHeading => ({ type: 'heading', key, titleKey });

export const board = (key: string, titleKey: TextKey, tab: string, tabRule: NavRule): NavLinkEntry =>
  tabItem(`board-${key}`, titleKey, appRoutes.TaskBoard, tab, page.board, tabRule);

export const report = (tab: string, titleKey: TextKey, feature: FeatureCode): NavLinkEntry =>
  tabItem(`report-${tab}`, titleKey, appRoutes.Reports, tab, page.reports, { feature, permissions: crud });

export const setting = (
  tab: string,
  titleKey: TextKey,
  feature: FeatureCode,
  legacyRole?: LegacyRole,
  requiredFeatureFlag?: FeatureFlagCode,
): NavLinkEntry =>
  tabItem(`settings-${tab}`, titleKey, appRoutes.Settings, tab, page.settings, {
    feature,
    permissions: crud,
    ...(legacyRole && { legacyRole }),
    ...(requiredFeatureFlag && { requiredFeatureFlag }),
  });

/** The entry's address inside the hash route. */
export const navPath = ({ route, tab }: NavLinkEntry): string => (tab ? `${route}?tab=${tab}` : route);
