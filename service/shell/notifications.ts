/*
 * Lists a user's notifications, marks them as read and keeps the push subscriptions of their
 * browsers. All lists go through the same filter, which asks at each call whether the linked task
 * still exists and may be seen, so a notification can vanish or return without a change to its
 * row. Rows get their outward shape last, after the filters that need their plain fields.
 */
import { ownRecords, signedIn } from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { DAY_MS } from '@/core/format/calendarUnits';
import { done, notFound } from '../http/reply';
import { del, get, patch, post, type Route } from '../http/router';
import { flag, text } from '../http/values';
import { NOTIFICATION_CATEGORIES } from '../shared/fixedLists';
import type { NotificationRow } from './records';

/** Of tasks that are hidden from the user not even the title is told; a deleted one leads nowhere. */
function isOpenTo(call: Call, { actionLink }: NotificationRow): boolean {
  // '/task/12' gives '12'; any other link gives undefined, and such a notification is open to its
  // user.
  const id = /^\/task\/(\d+)/.exec(actionLink ?? '')?.[1];
  const task = call.tables.tasks.get(Number(id));
  return !id || (!!task && call.maySeeTask(task));
}

/**
 * Turned round, so that rows added later come first.
 */
const mine = (call: Call) =>
  call.tables.notifications
    .of(call.user.id)
    .filter((row) => isOpenTo(call, row))
    .reverse();

/**
 * The user's part moves into a list of one. Its id is that of the row, and mark expects the same
 * id as notificationUserId.
 */
const shown = ({ userId, hasRead, companyId: _, ...row }: NotificationRow) => ({
  ...row,
  notificationUsers: [{ id: row.id, userId, hasRead }],
});

function recent(call: Call) {
  // Missing, unreadable or 0 days all mean 7.
  const since = Date.now() - (Number(call.query('days')) || 7) * DAY_MS;
  return mine(call)
    .filter((row) => Date.parse(row.createDate) >= since)
    .map(shown);
}

function mark(call: Call) {
  const row = call.tables.notifications.get(call.id('notificationUserId'));
  // Another user's notification gets the same answer as one that doesn't exist, so ids can't be
  // probed.
  if (row?.userId !== call.user.id) notFound();
  // A body without hasRead means read; only a value sent along can set it back to unread.
  call.tables.notifications.update(row.id, {
    hasRead: call.body.hasRead === undefined || flag(call.body.hasRead),
  });
  return done();
}

/**
 * Touches the caller's own rows only, even if another user has the same endpoint.
 */
function dropPush(call: Call, endpoint: string) {
  const { pushes } = call.tables;
  pushes
    .of(call.user.id)
    .filter((row) => row.endpoint === endpoint)
    .forEach((row) => deleteRecord(call, 'pushes', row.id));
}

export const notificationRoutes: Route[] = [
  get('notifications', ownRecords, recent),
  get('notifications/unread', ownRecords, (call) =>
    mine(call)
      .filter((row) => !row.hasRead)
      .map(shown),
  ),
  get('notifications/categories', signedIn, () => NOTIFICATION_CATEGORIES),
  patch('notifications/read-all', ownRecords, (call) => {
    // Goes through the filter too, so news of hidden tasks stays unread.
    mine(call).forEach((row) => call.tables.notifications.update(row.id, { hasRead: true }));
    return done();
  }),
  patch('notifications/{notificationUserId}', ownRecords, mark),
  post('notifications/push-subscriptions', ownRecords, (call) => {
    const endpoint = text(call.body.endpoint);
    // Must come before the add: subscribing again then leaves one row for the endpoint, while the
    // other order would delete the new one.
    dropPush(call, endpoint);
    call.tables.pushes.add({ userId: call.user.id, endpoint, subscription: call.body });
    return done();
  }),
  del('notifications/push-subscriptions', ownRecords, (call) => {
    dropPush(call, text(call.body.endpoint));
    return done();
  }),
];
