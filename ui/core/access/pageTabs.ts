import { createContext, useContext, type ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { lateComponent } from '@/core/controls/display/lateComponent';
import { PageSpinner } from '@/core/controls/display/PageSpinner';
import { isAdmin, isSupervisor } from '../session/loginStore';
import type { TabDefinition } from './tabDefinition';

/** A row in a page's table of tabs. */
export interface PageTab extends Omit<TabDefinition, 'title' | 'hasLegacyPermission'> {
  titleKey: TextKey;
  /** Who sees the tab in a firm that works without roles; missing: everybody. */
  legacyRole?: 'admin' | 'adminOrSupervisor';
}

/** The content of a tab, fetched when it is opened first. */
export const lazyTab = <N extends string>(load: () => Promise<Record<N, ComponentType>>, name: N) =>
  lateComponent(async () => (await load())[name], PageSpinner);

/** Pages whose tabs come from several areas; the shell holds their tables. */
type TabbedPage = 'board' | 'settings';

export const PageTabsContext = createContext<Record<TabbedPage, readonly PageTab[]>>({
  board: [],
  settings: [],
});

const mayLegacy = (role: PageTab['legacyRole']) =>
  !role || isAdmin() || (role === 'adminOrSupervisor' && isSupervisor());

/** A table of tabs with its titles in the chosen language and the user's rank asked now. */
export function useTabDefinitions(table: readonly PageTab[]): TabDefinition[] {
  const { t } = useTranslation();
  return table.map(({ titleKey, legacyRole, ...tab }) => ({
    ...tab,
    title: t(titleKey),
    hasLegacyPermission: mayLegacy(legacyRole),
  }));
}

export const usePageTabs = (page: TabbedPage): TabDefinition[] =>
  useTabDefinitions(useContext(PageTabsContext)[page]);
