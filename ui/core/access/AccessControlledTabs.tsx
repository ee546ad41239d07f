/*
 * Draws a strip of tab links and the body of the open tab, each behind an access gate. Tabs with a
 * switched-off feature flag drop out first; the hooks then work out which of the rest are visible
 * and which key is active. A click passes the key to the active-tab hook and then tells the page,
 * and the new key decides which body is mounted.
 */
import type { MouseEvent, ReactNode } from 'react';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import type { BreadCrumbItem } from '../state/GlobalContext';
import { AccessTabItem, AccessTabPanel } from './accessElements';
import { filterTabsByFeatureFlag, tabGate, type TabDefinition } from './tabDefinition';
import { useActiveTab, type TabAddress } from './useActiveTab';
import { useVisibleTabs } from './useVisibleTabs';
import './AccessControlledTabs.css';

interface Props extends TabAddress {
  tabs: readonly TabDefinition[];
  headerActions?: ReactNode;
  hideTabStrip?: boolean;
  /** The page itself names the active tab. */
  activeTabKey?: string;
  /**
   * Called on a click only, just before onTabChange, and not when the active key changes by other
   * means.
   */
  onActiveTabKeyChange?: (key: string) => void;
  onTabChange?: (tab: TabDefinition) => void;
  /** Names the page in the header: by its open tab, or by this text without one. */
  crumb?: BreadCrumbItem;
  /** Prefix of the marks that guided tours point at. */
  tourId?: string;
  wrapperClassName?: string;
  bodyClassName?: string;
}

/**
 * A component of its own because a hook may not be called conditionally: without a crumb it is not
 * drawn and the header stays untouched. With the link "/board" and the open tab "sheet" the crumb
 * leads to "/board?tab=sheet".
 */
function TabCrumb({ tab, crumb }: { tab?: TabDefinition; crumb: BreadCrumbItem }) {
  useBreadCrumb(tab ? { ...crumb, text: tab.title, link: `${crumb.link}?tab=${tab.key}` } : crumb, true);
  return null;
}

/** The tabs of a page that the signed-in user may see, one of them open. */
export function AccessControlledTabs({
  tabs,
  headerActions,
  hideTabStrip = false,
  urlParam,
  urlBase,
  activeTabKey,
  onActiveTabKeyChange,
  onTabChange,
  crumb,
  tourId,
  wrapperClassName = 'app-content settings-content',
  bodyClassName = 'app-card-body flex-fill',
}: Props) {
  // Still contains tabs that the user may not see; the gates around each header and body hold
  // those back. Tour marks are numbered by this list, so a refused tab leaves a gap in the
  // numbers.
  const listed = filterTabsByFeatureFlag(tabs);
  const visible = useVisibleTabs(tabs);
  const { activeKey, choose } = useActiveTab(visible, { urlParam, urlBase }, activeTabKey);

  const onChoose = (event: MouseEvent, tab: TabDefinition) => {
    // The link's own "#key" would otherwise replace the hash of the address, which holds the app's
    // route.
    event.preventDefault();
    choose(tab.key);
    onActiveTabKeyChange?.(tab.key);
    onTabChange?.(tab);
  };

  // Each listed tab has a panel, but only the active one mounts its component. Leaving a tab
  // therefore discards the state inside it.
  return (
    <div className={wrapperClassName}>
      {crumb && <TabCrumb tab={visible.find(({ key }) => key === activeKey)} crumb={crumb} />}
      {(!hideTabStrip || headerActions) && (
        <div className="access-tabs-header">
          {!hideTabStrip && (
            <ul className="access-tabs-strip" data-tour={tourId && `${tourId}-tab-strip`}>
              {listed.map((tab, i) => (
                <AccessTabItem key={tab.key} {...tabGate(tab)} data-tour={tourId && `${tourId}-tab-${i}`}>
                  <a
                    href={`#${tab.key}`}
                    className={`access-tabs-link ${tab.key === activeKey ? 'active' : ''}`}
                    aria-current={tab.key === activeKey ? 'page' : undefined}
                    onClick={(event) => onChoose(event, tab)}
                  >
                    {tab.title}
                  </a>
                </AccessTabItem>
              ))}
            </ul>
          )}
          {headerActions && <div className="access-tabs-actions">{headerActions}</div>}
        </div>
      )}
      <div className={bodyClassName}>
        {listed.map((tab) => (
          <AccessTabPanel
            key={tab.key}
            {...tabGate(tab)}
            className="access-tabs-body"
            hidden={tab.key !== activeKey}
          >
            {tab.key === activeKey && <tab.component />}
          </AccessTabPanel>
        ))}
      </div>
    </div>
  );
}
