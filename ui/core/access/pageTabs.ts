import { createContext, useContext, type ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { lateComponent } from '@/core/controls/display/lateComponent';
import { PageSpinner } from '@/core/controls/display/PageSpinner';
import { isAdmin, isSupervisor } from '../session/loginStore';
import type { FeatureCode } from '../tables/features';
import type { TabDefinition } from './tabDefinition';

export interface PageTab extends Pick<TabDefinition, 'component' | 'featureFlag'> {
  titleKey: TextKey;
  feature: FeatureCode;
  /** Who sees the tab in a firm that works without roles; missing: everybody. */
  legacyRole?: 'admin' | 'adminOrSupervisor';
}

/** A page's tabs by their keys in the address. The page shows them, and the side menu leads to them. */
export type PageTabs = Readonly<Record<string, PageTab>>;

/** The content of a tab, fetched when it is opened first. */
export const lazyTab = <N extends string>(load: () => Promise<Record<N, ComponentType>>, name: N) =>
  lateComponent(async () => (await load())[name], PageSpinner);

/** Pages whose tabs come from several areas; the shell holds their tables. */
type TabbedPage = 'board' | 'settings';

export const PageTabsContext = createContext<Record<TabbedPage, PageTabs>>({ board: {}, settings: {} });

const mayLegacy = (role: PageTab['legacyRole']) =>
  !role || isAdmin() || (role === 'adminOrSupervisor' && isSupervisor());

/** A table of tabs with its titles in the chosen language and the user's rank asked now. */
export function useTabDefinitions(table: PageTabs): TabDefinition[] {
  const { t } = useTranslation();
  return Object.entries(table).map(([key, { titleKey, legacyRole, ...tab }]) => ({
    ...tab,
    key,
    title: t(titleKey),
    hasLegacyPermission: mayLegacy(legacyRole),
  }));
}

export const usePageTabs = (page: TabbedPage): TabDefinition[] =>
  useTabDefinitions(useContext(PageTabsContext)[page]);
