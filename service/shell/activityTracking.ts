/*
 * Takes in batches of a user's activity events and keeps them as rows. A batch is first checked,
 * then cut in two: what belongs to the former session of the same device, and what belongs to the
 * session that sent it. The older part is stored first, because the last row of a session decides
 * whether the next event prolongs it or begins a new row. Repeats are only counted, so a batch may
 * be sent again after a lost answer.
 */
import { ownRecords } from '../access/access';
import type { ActivityEvent } from '@/core/types/activityEvent';
import type { Call } from '../http/call';
import { refused, Reply } from '../http/reply';
import { post, type Route } from '../http/router';
import { list, text } from '../http/values';
import { goesOn, isHeardIn, isStart } from '../shared/heartbeats';
import type { ActivityEventRow } from '../store/rows';

/**
 * Without an id from the client, type and time together tell whether an event is known.
 */
const nameOf = (event: ActivityEvent) => event.clientEventId ?? `${event.type} ${event.occurredAt}`;

type Session = Pick<ActivityEventRow, 'sessionId' | 'deviceId'>;

function store(call: Call, events: ActivityEvent[], session: Session) {
  const { activityEvents } = call.tables;
  const rows = activityEvents.of(call.user.id);
  // '9' sorts after any date of this millennium, so the first event replaces it. The cut to ten
  // letters gives the whole day: a row begun earlier that day may already cover a beat that is
  // sent again.
  const firstDay = events
    .reduce((day, { occurredAt }) => (occurredAt < day ? occurredAt : day), '9')
    .slice(0, 10);
  const recent = rows.filter((row) => row.occurredAt >= firstDay);
  const known = new Set(recent.map(nameOf));
  const ofSession = (row: Session) => row.sessionId === session.sessionId;
  const heard = recent.filter(ofSession);
  // Searched in all rows, not only the recent ones, as the session may have begun on an earlier
  // day.
  let last = rows.findLast(ofSession);
  for (const event of events) {
    // A batch whose answer was lost comes again.
    if (
      known.has(nameOf(event)) ||
      (event.type === 'Heartbeat' && heard.some((row) => isHeardIn(row, event)))
    )
      call.services.switches.repeatedEvents += 1;
    else if (last && goesOn(last, event)) activityEvents.update(last.id, { heardUntil: event.occurredAt });
    else
      last = activityEvents.add({
        ...event,
        id: undefined,
        heardUntil: undefined,
        userId: call.user.id,
        ...session,
      });
  }
}

function receive(call: Call) {
  const { switches } = call.services;
  if (switches.activityDisabled || !call.isOn('ActivityTracking'))
    return new Reply(403, { ...refused('Activity tracking is off.'), code: 'activity_tracking_disabled' });
  const events = list(call.body.events) as unknown as ActivityEvent[];
  const [sessionId, deviceId] = [text(call.body.sessionId), text(call.body.deviceId) || undefined];
  const isRight =
    sessionId && events.length >= 1 && events.length <= 500 && events.every((e) => e.type && e.occurredAt);
  if (!isRight) return new Reply(400, refused('This batch can not be read.'));
  // What a computer could not send in time comes with its next session, before the start of that one.
  const rows = call.tables.activityEvents.of(call.user.id);
  // Only the first batch of a session can bring events of a former one; later batches belong
  // wholly to their own.
  const isNew = !rows.some((row) => row.sessionId === sessionId);
  const former = isNew && deviceId && rows.findLast((row) => row.deviceId === deviceId);
  // For Login, TaskStarted, Logout, AppLaunched, IdleStarted the last start is at 3, so three
  // events go to the former session and two to the new one. If there is no start, findLastIndex
  // gives -1 and the whole batch is late.
  const start = former ? events.findLastIndex(isStart) : 0;
  const late = start < 0 ? events.length : start;
  if (former) store(call, events.slice(0, late), { sessionId: former.sessionId, deviceId });
  store(call, events.slice(late), { sessionId, deviceId });
  const sessionEnded = switches.activitySessionEnded;
  // Put back at once, so that a single answer tells of the ended session.
  switches.activitySessionEnded = false;
  return { sessionEnded };
}

export const activityTrackingRoutes: Route[] = [post('activity-tracking/events', ownRecords, receive)];
