/*
 * Checks the filter alone and then the whole list against a mocked service. The rendering tests
 * cover the two ways a read can go wrong for the reader: no answer at all, and answers that arrive
 * in another order than they were asked for.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, test, vi } from 'vitest';
import { setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import { filterNotifications } from './notificationFilters';
import { NotificationList } from './NotificationList';
import * as service from './notificationService';

vi.mock('./notificationService');

/**
 * An undefined `hasRead` gives an item without any user entry. The others belong to user 4, whom
 * `beforeEach` signs in; with another user they would all count as unread.
 */
const item = (id: number, hasRead: boolean | undefined, category: number) => ({
  id,
  title: `News ${id}`,
  category,
  createDate: '2026-12-20',
  notificationUsers: hasRead === undefined ? [] : [{ id, userId: 4, hasRead }],
});
const items = [item(1, true, 1), item(2, false, 1), item(3, undefined, 2), item(4, true, 2)];

beforeEach(() => setUserLoginData({ token: 't', userId: 4 } as LoginRecord));

// Item 3 has no entry and so counts as unread, which puts it beside item 2. Category '2' holds
// items 3 and 4, and only 4 is read.
test.each([
  ['All', 'All', [1, 2, 3, 4]],
  ['UnRead', 'All', [2, 3]],
  ['Read', '2', [4]],
] as const)('filters %s in category %s', (state, category, ids) => {
  expect(filterNotifications(items, state, category).map(({ id }) => id)).toEqual(ids);
});

test('says that the list could not be read, and reads it again', async () => {
  vi.mocked(service.getNotificationCategories).mockResolvedValue(undefined);
  // The first answer is missing, which brings up the retry button; the next ones hold the items.
  vi.mocked(service.getAllNotifications)
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ data: items } as never);
  render(<NotificationList />);
  await userEvent.click(await screen.findByRole('button', { name: 'Try again' }));
  expect(await screen.findByText('News 4')).toBeVisible();
});

test('shows the range chosen last, although a former one answers later', async () => {
  vi.mocked(service.getNotificationCategories).mockResolvedValue(undefined);
  // Holds the resolver of the 14-day read, so that the test decides when that answer comes.
  let answerLate: (reply: never) => void = () => undefined;
  vi.mocked(service.getAllNotifications).mockImplementation((days) =>
    days === 14
      ? new Promise((resolve) => (answerLate = resolve as never))
      : Promise.resolve({ data: days === 30 ? items : [] } as never),
  );
  render(<NotificationList />);
  // The 7 days shown at first answer with an empty list.
  expect(await screen.findByText('No all notifications found')).toBeVisible();
  await userEvent.click(screen.getByRole('button', { name: '14 Days' }));
  await userEvent.click(screen.getByRole('button', { name: '30 Days' }));
  await waitFor(() => expect(screen.getByText('News 4')).toBeVisible());
  answerLate({ data: [] } as never);
  // One turn of the timer lets the late answer run through its promise callbacks; without it the
  // last check could pass too early.
  await new Promise((resolve) => setTimeout(resolve));
  expect(screen.getByText('News 4')).toBeVisible();
});
