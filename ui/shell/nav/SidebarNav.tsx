/*
 * Draws the menu groups and keeps which of them are open, in a way that depends on the mode. The
 * full menu has a set of expanded groups that follows the active page and is saved; the rail has
 * at most one flyout, which is not saved. Clicks and arrow keys both go through setGroupOpen,
 * which changes the state of the current mode. Changes of group, mode and address are noticed
 * while rendering, by comparison with the values kept from before.
 */
import { useEffect, useId, useRef, useState, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useLocation } from 'react-router';
import { isMobileOrTabletWidth } from '@/core/format/isMobileOrTabletWidth';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { loadExpanded, nextExpanded, saveExpanded } from './expandedGroups';
import { findActiveNav } from './findActiveNav';
import { moveFocus } from '@/core/controls/dialogs/moveFocus';
import { NavFlyout, placeFlyout, type FlyoutPlace } from './NavFlyout';
import { NavLink } from './NavLink';
import { NavToggle } from './NavToggle';
import { useIsRail } from './useIsRail';
import type { VisibleNavGroup } from './visibleNav';

interface Props {
  groups: readonly VisibleNavGroup[];
  isOpen: boolean;
  closeSidebar: () => void;
}

export function SidebarNav({ groups, isOpen, closeSidebar }: Props) {
  const { t } = useTranslation();
  const { pathname, search } = useLocation();
  const isRail = useIsRail(isOpen);
  const active = findActiveNav(groups, pathname, search);
  const activeGroup = active?.groupKey;
  const id = useId();
  const list = useRef<HTMLUListElement>(null);

  // Remembered groups and the page's own open together: with planning stored and a page in tasks,
  // both are in the set.
  const [expanded, setExpanded] = useState(() => nextExpanded(loadExpanded(), activeGroup));
  const [arrivedIn, setArrivedIn] = useState(activeGroup);
  // Opens a group on arrival only, so one closed by hand stays closed while the page remains in
  // it. Setting state here makes React render again before showing anything; arrivedIn must change
  // too, or this would repeat without end.
  if (activeGroup !== arrivedIn) {
    setArrivedIn(activeGroup);
    setExpanded(nextExpanded(expanded, activeGroup));
  }
  // Runs after mounting as well, so a group that the page opened is remembered without a click.
  useEffect(() => saveExpanded(expanded), [expanded]);

  // A flyout belongs to the rail and the address that it was opened at.
  const [flyout, setFlyout] = useState<FlyoutPlace>();
  // Joins all that a flyout depends on into one text, such as 'true /board?tab=tasklist', so a
  // single comparison finds any change.
  const scene = `${isRail} ${pathname}${search}`;
  const [flyoutScene, setFlyoutScene] = useState(scene);
  if (scene !== flyoutScene) {
    setFlyoutScene(scene);
    setFlyout(undefined);
  }
  const closeFlyout = () => setFlyout(undefined);
  // The ref covers the whole list, flyout included, so a click on another toggle is not outside
  // and simply swaps the flyout.
  useOnClickOutside(list, closeFlyout, flyout !== undefined);

  const isExpanded = (key: string) => (isRail ? flyout?.groupKey === key : expanded.has(key));

  const setGroupOpen = (toggle: HTMLElement, key: string, open: boolean) => {
    // The new place replaces the old one, which keeps the rail to one open group. In the full
    // menu, asking for the state that a group already has does nothing.
    if (isRail) setFlyout(open ? placeFlyout(toggle, key) : undefined);
    else if (open !== expanded.has(key)) {
      // Both branches make a new set, since React would take a set changed in place for the same
      // state and not render.
      setExpanded(
        open ? nextExpanded(expanded, key) : new Set([...expanded].filter((other) => other !== key)),
      );
    }
  };

  const onLinkClick = () => {
    // A link to the address already shown leaves the scene as it is, so the flyout has to be
    // closed here.
    closeFlyout();
    if (isMobileOrTabletWidth()) closeSidebar();
  };

  const onKeyDown = (event: KeyboardEvent<HTMLUListElement>) => {
    const target = event.target as HTMLElement;
    const { navGroup } = target.dataset;
    if (event.key === 'Escape' && flyout) {
      // Closing removes the flyout's entries, and a focus on one of them would be lost; it goes to
      // the toggle that opened it.
      list.current?.querySelector<HTMLElement>(`[data-nav-group="${flyout.groupKey}"]`)?.focus();
      closeFlyout();
    } else if (navGroup && (event.key === 'ArrowRight' || event.key === 'ArrowLeft')) {
      // Only toggles carry data-nav-group, so left and right on a link go to moveFocus instead.
      setGroupOpen(target, navGroup, event.key === 'ArrowRight');
    } else if (!moveFocus(event.currentTarget, '[data-nav-focusable]', event.key, target)) return;
    // Reached only by keys that were used here. Others return above and bubble on, as Escape
    // without a flyout must for SideMenuBar to close its drawer.
    event.preventDefault();
    event.stopPropagation();
  };

  return (
    <nav
      className={isRail ? 'sidebar-nav sidebar-nav-rail' : 'sidebar-nav'}
      aria-label={t('buttons.mainMenu')}
    >
      <ul ref={list} className="sidebar-nav-list" onKeyDown={onKeyDown}>
        {groups.map((group) => {
          const [first] = group.links;
          // Such a group is drawn as its link, with the group's icon and no toggle; without a
          // first link it is drawn like the others.
          if (group.isSingleLink && first) {
            return (
              <li key={group.key}>
                <NavLink
                  entry={first}
                  iconKey={group.iconKey}
                  isActive={active?.itemKey === first.key}
                  onClick={onLinkClick}
                />
              </li>
            );
          }
          const open = isExpanded(group.key);
          // The prefix from useId keeps the ids of several menus apart; the toggle's aria-controls
          // names the same id.
          const subId = `${id}-${group.key}`;
          // Built once for both modes: the full menu keeps the list mounted and hides it, the rail
          // mounts it only inside an open flyout.
          const entries = group.items.map((entry) =>
            entry.type === 'heading' ? (
              <li key={entry.key} className="sidebar-nav-heading" role="presentation">
                {t(entry.titleKey)}
              </li>
            ) : (
              <li key={entry.key}>
                <NavLink entry={entry} isActive={active?.itemKey === entry.key} onClick={onLinkClick} />
              </li>
            ),
          );
          return (
            <li key={group.key}>
              <NavToggle
                group={group}
                controls={subId}
                isOpen={open}
                isRail={isRail}
                isActive={activeGroup === group.key}
                onToggle={(toggle) => setGroupOpen(toggle, group.key, !open)}
              />
              {!isRail && (
                <ul id={subId} className="sidebar-nav-entries" hidden={!open}>
                  {entries}
                </ul>
              )}
              {isRail && open && flyout && (
                <NavFlyout id={subId} title={t(group.titleKey)} place={flyout}>
                  {entries}
                </NavFlyout>
              )}
            </li>
          );
        })}
      </ul>
    </nav>
  );
}
