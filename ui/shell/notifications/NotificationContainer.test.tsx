/*
 * Tests the bell and its panel against a mocked service. The unread array plays the server: a test
 * changes it, causes a new read by a click or by announceRead, and waits for the panel or the dot
 * to follow. Each test starts from two unread entries of the signed-in user; open signs in,
 * renders and returns the bell.
 */
import { act, render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter } from 'react-router';
import { beforeEach, expect, test, vi } from 'vitest';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import type { UserNotification } from '@/core/types/userNotification';
import { NotificationContainer } from './NotificationContainer';
import * as service from './notificationService';
import { announceRead } from './useUnreadNotifications';

// vitest moves these calls above the imports, so the component gets the mocked service as well.
vi.mock('./notificationService');
vi.mock('@/core/feedback/toasts');

/**
 * The user's own record has another id than the notification, 10 for item 1, so a mix-up of the
 * two shows. User 4 is the one that open signs in.
 */
const item = (id: number, userId = 4): UserNotification => ({
  id,
  title: `News ${id}`,
  actionLink: '/task/12',
  category: 99,
  createDate: '2026-12-20T08:00:00Z',
  notificationUsers: [{ id: id * 10, userId, hasRead: false }],
});
let unread: UserNotification[];
const reply = (data: unknown) => Promise.resolve({ data }) as never;

const open = (featureFlags: string[] = []) => {
  setUserLoginData({ token: 't', userId: 4, featureFlags } as LoginRecord);
  render(<NotificationContainer />, { wrapper: MemoryRouter });
  return screen.getByRole('button', { name: 'Notifications' });
};
const panel = () => screen.queryByRole('region', { name: 'Notifications' });
/**
 * Needs an open panel; while it is closed panel() is null and the query fails.
 */
const entries = () => within(panel()!).queryAllByRole('listitem');

beforeEach(() => {
  // Has to come first, as it would also wipe the replies set below.
  vi.resetAllMocks();
  unread = [item(1), item(2)];
  // Reads unread at each call, so a later assignment changes the next reply.
  vi.mocked(service.getUnreadNotification).mockImplementation(() => reply(unread));
  vi.mocked(service.getNotificationCategories).mockImplementation(() => reply([]));
});

test('takes the dot away when the last one was read elsewhere', async () => {
  open();
  await waitFor(() => expect(document.querySelector('.notification-dot')).toBeTruthy());
  unread = [];
  announceRead();
  await waitFor(() => expect(document.querySelector('.notification-dot')).toBeNull());
});

test('marks one read, then all, and reads the list again each time', async () => {
  await userEvent.click(open());
  expect(await screen.findAllByText('General')).toHaveLength(2);

  // Set before the click, since marking an entry makes the component fetch the list again.
  unread = [item(2)];
  await userEvent.click(screen.getByRole('button', { name: 'Mark As Read News 1' }));
  await waitFor(() => expect(entries()).toHaveLength(1));
  expect(service.patchNotification).toHaveBeenCalledWith(10);

  unread = [];
  await userEvent.click(screen.getByRole('button', { name: 'Mark All as Read' }));
  await waitFor(() => expect(entries()).toHaveLength(0));
  expect(showSuccessToast).toHaveBeenCalledWith('All notifications marked as read');
  expect(screen.getByRole('button', { name: 'Mark All as Read' })).toBeDisabled();
});

test('shows what has come since the last read before all is marked read', async () => {
  const bell = open();
  await waitFor(() => expect(document.querySelector('.notification-dot')).toBeTruthy());
  // Two entries were fetched for the dot; the third turns up because opening the panel reads the
  // list again.
  unread = [item(3), ...unread];
  await userEvent.click(bell);
  await screen.findByText('News 3');
  // A server that is gone for a moment has read nothing.
  vi.mocked(service.getUnreadNotification).mockResolvedValue(undefined);
  announceRead();
  // Nothing should change here and waitFor would pass at once, so a wrong update gets 20 ms to
  // show itself.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(entries()).toHaveLength(3);
});

test('keeps an entry that the server did not mark, and one that is not the user’s own', async () => {
  unread = [item(1), item(2, 5)];
  vi.mocked(service.patchNotification).mockRejectedValue(new Error('500'));
  await userEvent.click(open());
  // Counted after opening, so the check at the end shows that neither click fetched the list
  // again.
  const readBefore = vi.mocked(service.getUnreadNotification).mock.calls.length;
  await userEvent.click(await screen.findByRole('button', { name: 'Mark As Read News 1' }));
  expect(showErrorToast).toHaveBeenCalledWith('Error marking notification as read');
  await userEvent.click(screen.getByRole('button', { name: 'Mark As Read News 2' }));
  // Still the one call for News 1: the record of News 2 belongs to user 5, so no request is sent.
  expect(service.patchNotification).toHaveBeenCalledTimes(1);
  expect(service.getUnreadNotification).toHaveBeenCalledTimes(readBefore);
  expect(entries()).toHaveLength(2);
});

test.each([
  ['opens by itself in companies that want it loud', ['LoudAlerts'], 1, true],
  ['stays closed without news', ['LoudAlerts'], 0, false],
  ['stays closed in other companies', [], 1, false],
])('%s', async (_name, flags, count, isOpen) => {
  unread = unread.slice(0, count);
  open(flags);
  await waitFor(() => expect(service.getUnreadNotification).toHaveBeenCalled());
  // Gives the panel time to open by itself, or the rows that expect it closed would pass too
  // early.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(!!panel()).toBe(isOpen);
});

test('draws the newest of many, and more at the end of those', async () => {
  const seen: ((entries: object[]) => void)[] = [];
  const watched: Element[] = [];
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      /**
       * Keeps the callback, so that the test can play the browser and report what is in view.
       */
      constructor(tell: (entries: object[]) => void) {
        seen.push(tell);
      }
      observe = (element: Element) => watched.push(element);
      unobserve = () => undefined;
    },
  );
  unread = Array.from({ length: 120 }, (_, i) => item(i + 1));
  await userEvent.click(open());
  await waitFor(() => expect(entries()).toHaveLength(50));
  // Tells the first observer that the element watched last has come into view. act lets React draw
  // the result before the next line.
  const reachEnd = () =>
    act(() =>
      seen[0]!([{ target: watched.at(-1), isIntersecting: true, boundingClientRect: { height: 0 } }]),
    );
  reachEnd();
  expect(entries()).toHaveLength(100);
  reachEnd();
  // The list grows by up to 50 at a time: 50, 100, then the 20 that are left.
  expect(entries()).toHaveLength(120);
  vi.unstubAllGlobals();
});
