/*
 * Renders the page header inside an in-memory router that starts at /task/4 and drives it the way
 * a user does: following the trail, opening menus, switching language and signing out. The tests
 * go through show, which sets the window width and the login before rendering, because both are
 * global state that the header picks up. The current path is printed next to the header, so
 * navigation can be read from the page. The sign-out, the notifications and the work time are
 * mocked, which leaves the header's own wiring under test.
 */
import { act, render, screen, within, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import i18next from 'i18next';
import { createElement } from 'react';
import { MemoryRouter, useLocation } from 'react-router';
import { afterEach, expect, test, vi } from 'vitest';
import { changeFeatureFlag, setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import { GlobalContext, type BreadCrumbItem } from '@/core/state/GlobalContext';
import { Pageheader } from './Pageheader';
import { signOut } from './signOut';

vi.mock('./signOut', () => ({ signOut: vi.fn() }));
vi.mock('../notifications/NotificationContainer', () => ({ NotificationContainer: () => null }));
vi.mock('@/core/timer/WorkTime', () => ({ WorkTime: () => 'work time' }));

/**
 * An output element has the implicit role "status", and that is how the address helper finds it.
 */
function Address() {
  return <output>{useLocation().pathname}</output>;
}

/**
 * The login given by a test is spread last, so it can override or extend the default user, for
 * example with featureFlags.
 */
function show({ width = 1440, isOpen = true, trail = [] as BreadCrumbItem[], login = {} } = {}) {
  window.innerWidth = width;
  setUserLoginData({ token: 't', userName: 'priya', userId: 5, companyId: 2, ...login } as LoginRecord);
  const toggleSidebar = vi.fn();
  // The cast allows a context value with just these three fields.
  const value = { breadCrumbs: trail, filterValues: {}, isSidebarOpen: isOpen } as never;
  render(
    <MemoryRouter initialEntries={['/task/4']}>
      {createElement(GlobalContext, { value }, <Pageheader isOpen={isOpen} toggleSidebar={toggleSidebar} />)}
      <Address />
    </MemoryRouter>,
  );
  return { user: userEvent.setup(), toggleSidebar };
}
const address = () => screen.getByRole('status').textContent;

// The language belongs to the shared i18next instance, so without this reset a switch to Tamil
// would leak into later tests, which look for English labels.
afterEach(() => i18next.changeLanguage('en'));

const trail = [
  { text: 'Task Board', key: 'board', link: '#/board' },
  { text: 'Task 4', key: 'task', link: '#' },
];

test('leads back along the trail, while the current page leads nowhere', async () => {
  const { user } = show({ trail });
  const way = within(screen.getByRole('navigation', { name: 'Breadcrumb' }));
  // The last entry is the page already shown, so a click on it must leave the path at /task/4.
  await user.click(way.getByText('Task 4'));
  expect(address()).toBe('/task/4');
  await user.click(way.getByRole('link', { name: 'Task Board' }));
  expect(address()).toBe('/board');
});

test('gives a narrow window a menu button instead of the trail', async () => {
  // 991 pixels counts as narrow and the default of 1440 as wide.
  const { user, toggleSidebar } = show({ width: 991, isOpen: false, trail });
  expect(screen.queryByText('Task Board')).toBeNull();
  await user.click(screen.getByRole('button', { name: 'Menu' }));
  expect(toggleSidebar).toHaveBeenCalled();
});

test('shows the work time as long as the company wants it', () => {
  show({ login: { featureFlags: ['ShowTimeProgress'] } });
  expect(screen.getByText('work time')).toBeVisible();
  // The flag changes outside a React event; act lets the resulting render finish before the next
  // query.
  act(() => changeFeatureFlag('ShowTimeProgress', false));
  expect(screen.queryByText('work time')).toBeNull();
});

test('changes the language of the whole window', async () => {
  const { user } = show();
  await user.click(screen.getByRole('button', { name: /English \(IN\)/ }));
  // Escape closes the menu without choosing, so the button has to be clicked again before a
  // language can be picked.
  await user.keyboard('{ArrowDown}{Escape}');
  expect(screen.queryByRole('menu')).toBeNull();
  await user.click(screen.getByRole('button', { name: /English \(IN\)/ }));
  await user.click(screen.getByRole('menuitemradio', { name: 'தமிழ் (IN)' }));
  // Its texts are fetched first.
  await waitFor(() => expect(i18next.language).toBe('ta'));
  // Focus is back on the button, which by now carries the new language as its name.
  expect(screen.getByRole('button', { name: /தமிழ் \(IN\)/ })).toHaveFocus();
  expect(screen.queryByRole('menu')).toBeNull();
});

test('signs out once, however often it is asked to, and shows the sign-in page', async () => {
  let finish = () => {};
  // The promise stays pending until finish is called, so both clicks on Logout fall into the same
  // running sign-out. The executor runs at once, which means finish is already the real resolver
  // when the test calls it.
  vi.mocked(signOut).mockReturnValue(new Promise((resolve) => (finish = () => resolve())));
  const { user } = show();
  await user.click(screen.getByRole('button', { name: /priya/ }));
  const logout = screen.getByRole('menuitem', { name: 'Logout' });
  await user.click(logout);
  await user.click(logout);
  expect(signOut).toHaveBeenCalledTimes(1);
  // The path must not change while the sign-out is still pending.
  expect(address()).toBe('/task/4');
  finish();
  await vi.waitFor(() => expect(address()).toBe('/login'));
});
