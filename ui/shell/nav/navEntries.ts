import type { TextKey } from '@/catalogue/textKey';
import type { AccessCheck } from '@/core/access/canAccess';
import type { PageTabs } from '@/core/access/pageTabs';
import type { FeatureFlagCode } from '@/core/tables/featureFlags';
import type { NavRule } from './navRule';
import { crud } from './pageRules';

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

export const heading = (key: string, titleKey: TextKey): NavHeading => ({ type: 'heading', key, titleKey });

interface Host<Tabs> {
  route: string;
  rule: NavRule;
  tabs: Tabs;
  /** Before the tabs' keys, so that entries of several pages differ. */
  prefix?: string;
  /** What the menu asks for otherwise than the page. */
  tabRule?: NavRule;
}

/** Makes entries for a page's tabs, which are named and guarded as in the page's own table. */
export const tabsOf =
  <Tabs extends PageTabs>({ route, rule, tabs, prefix = '', tabRule }: Host<Tabs>) =>
  (tab: keyof Tabs & string, key = prefix + tab): NavLinkEntry => {
    const { titleKey, component: _, featureFlag, ...access } = tabs[tab]!;
    const own = { ...access, permissions: crud, ...(featureFlag && { requiredFeatureFlag: featureFlag }) };
    return item(key, titleKey, route, [rule, { ...own, ...tabRule }], tab);
  };

/** The entry's address inside the hash route. */
export const navPath = ({ route, tab }: NavLinkEntry): string => (tab ? `${route}?tab=${tab}` : route);
