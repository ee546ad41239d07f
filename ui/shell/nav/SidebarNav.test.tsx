/*
 * Drives the side menu by mouse, keyboard and route changes, with the real groups filtered for an
 * admin. show mounts it at a given window width, open state and path; goTo then navigates within
 * that mount. Open groups are read from aria-expanded and remembered ones from localStorage, which
 * is cleared before each test.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter, useNavigate } from 'react-router';
import { beforeEach, expect, test, vi } from 'vitest';
import { NAV_EXPANDED_KEY } from './expandedGroups';
import { navGroups } from './navGroups';
import { SidebarNav } from './SidebarNav';
import { visibleNav } from './visibleNav';

const groups = visibleNav(navGroups, {
  isAdmin: true,
  isSupervisor: false,
  rbacEnabled: false,
  isFlagOn: () => false,
  can: () => true,
});

/**
 * Assigned while Way renders, so it can be called only after show().
 */
let goTo: (path: string) => void;
function Way() {
  const navigate = useNavigate();
  goTo = (path) => act(() => void navigate(path));
  return null;
}

function show({ width = 1366, isOpen = true, path = '/board' } = {}) {
  window.innerWidth = width;
  // The height limits how low a flyout may start: 700 - 260 = 440.
  window.innerHeight = 700;
  const closeSidebar = vi.fn();
  render(
    <MemoryRouter initialEntries={[path]}>
      <Way />
      <SidebarNav groups={groups} isOpen={isOpen} closeSidebar={closeSidebar} />
      <p>Page</p>
    </MemoryRouter>,
  );
  return { user: userEvent.setup(), closeSidebar };
}

const toggle = (name: string) => screen.getByRole('button', { name });
const isOpen = (name: string) => toggle(name).getAttribute('aria-expanded') === 'true';
const remembered = () => JSON.parse(localStorage.getItem(NAV_EXPANDED_KEY) ?? 'null');

beforeEach(() => localStorage.clear());

test('opens the group of the page, keeps the others and leaves a group closed by hand alone', async () => {
  // Loading drops the number but keeps the unknown text, which is therefore written back at the
  // end.
  localStorage.setItem(NAV_EXPANDED_KEY, '["planning", 7, "unknown"]');
  const { user } = show();
  expect([isOpen('Tasks'), isOpen('Planning'), isOpen('Finance')].join()).toBe('true,true,false');
  expect(screen.getByRole('link', { current: 'page' })).toHaveTextContent('Open Tasks');

  await user.click(toggle('Tasks'));
  // Another tab is no arrival in a new group, so Tasks stays closed; coming back from /reports
  // opens it again.
  goTo('/board?tab=tasklist');
  expect(isOpen('Tasks')).toBe(false);
  goTo('/reports');
  expect(isOpen('Clients & Insights')).toBe(true);
  goTo('/board');
  expect(isOpen('Tasks')).toBe(true);
  // The order is that of insertion: tasks was taken out by hand and came back after insights.
  expect(remembered()).toEqual(['planning', 'unknown', 'insights', 'tasks']);
});

// An object, broken JSON, a bare number and an empty text all count as nothing remembered, and
// /task/1 opens no group by itself.
test.each(['{"tasks":true}', 'tasks', '5', ''])('starts without remembered groups from %j', (stored) => {
  localStorage.setItem(NAV_EXPANDED_KEY, stored);
  show({ path: '/task/1' });
  expect(screen.queryAllByRole('button', { expanded: true })).toHaveLength(0);
});

test('walks through what is shown by keyboard', async () => {
  const { user } = show({ path: '/' });
  const first = screen.getByRole('link', { name: 'Dashboard' });
  act(() => first.focus());
  // ArrowUp from the first stop goes round to the last, the Admin toggle.
  await user.keyboard('{ArrowUp}');
  expect(toggle('Admin')).toHaveFocus();
  await user.keyboard('{ArrowDown}{ArrowDown}');
  expect(toggle('Tasks')).toHaveFocus();
  // ArrowRight opens the group and leaves the focus on the toggle; ArrowDown then enters the first
  // link.
  await user.keyboard('{ArrowRight}{ArrowDown}');
  expect(screen.getByRole('link', { name: 'Open Tasks' })).toHaveFocus();
  // The first ArrowLeft falls on a link and closes nothing. ArrowUp returns to the toggle, the
  // second ArrowLeft closes the group, and ArrowDown passes over its hidden entries.
  await user.keyboard('{ArrowLeft}{ArrowUp}{ArrowLeft}{ArrowDown}');
  expect(toggle('Time & Leave')).toHaveFocus();
  await user.keyboard('{End}{Home}');
  expect(first).toHaveFocus();
});

test('the rail shows one group at a time beside itself', async () => {
  const { user } = show({ isOpen: false });
  expect(screen.getByRole('link', { name: 'Dashboard' })).toBeVisible();
  const entry = () => screen.queryByRole('link', { name: 'Task Board' });
  expect(entry()).toBeNull();

  await user.click(toggle('Planning'));
  await user.click(toggle('Tasks'));
  expect(entry()).toBeVisible();
  expect(isOpen('Planning')).toBe(false);
  // The focus is on an entry that disappears with the flyout, so Escape has to hand it back to the
  // toggle.
  await user.keyboard('{ArrowDown}{Escape}');
  expect(entry()).toBeNull();
  expect(toggle('Tasks')).toHaveFocus();

  // Ways to close a flyout: ArrowLeft, a second click on its toggle, a click outside, a new
  // address and a window too narrow for the rail.
  for (const close of [
    () => user.keyboard('{ArrowLeft}'),
    () => user.click(toggle('Tasks')),
    () => user.click(screen.getByText('Page')),
    async () => goTo('/board?tab=tasklist'),
    async () => {
      window.innerWidth = 900;
      act(() => void window.dispatchEvent(new Event('resize')));
    },
  ]) {
    // The way before may have moved the focus, and ArrowRight opens a group only from its toggle.
    act(() => toggle('Tasks').focus());
    await user.keyboard('{ArrowRight}');
    expect(isOpen('Tasks')).toBe(true);
    await close();
    expect(screen.queryByText('Tasks', { selector: '.nav-flyout-title' })).toBeNull();
  }
});

// A row gives the top of the toggle and of its flyout: 690 is pulled up to 440, -50 is held at the
// edge of 8, and 120 stays.
test.each([
  [690, 440],
  [-50, 8],
  [120, 120],
])('a toggle at %i opens its flyout at %i', async (at, top) => {
  const { user } = show({ isOpen: false });
  // jsdom computes no layout, so the rectangle is supplied. With no aside around it the toggle
  // stands for the rail, and 83 + 6 gives the left of 89px.
  vi.spyOn(toggle('Admin'), 'getBoundingClientRect').mockReturnValue({ top: at, right: 83 } as DOMRect);
  await user.click(toggle('Admin'));
  expect(screen.getByText('Admin', { selector: '.nav-flyout-title' }).parentElement).toHaveStyle({
    top: `${top}px`,
    left: '89px',
  });
});

// At 900 the menu is a drawer over the page and must go; at 1366 it stays.
test.each([
  [900, 1],
  [1366, 0],
])('following a link in a window %i wide closes the menu %i times', async (width, times) => {
  const { user, closeSidebar } = show({ width });
  await user.click(screen.getByRole('link', { name: 'Task Board' }));
  expect(closeSidebar).toHaveBeenCalledTimes(times);
});
