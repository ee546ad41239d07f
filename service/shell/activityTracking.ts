import { ownRecords } from '../access/access';
import type { ActivityEvent } from '@/core/types/activityEvent';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { refused, Reply } from '../http/reply';
import { post, type Route } from '../http/router';
import { list, text } from '../http/values';

const KEPT_PER_USER = 20_000;

/** Heartbeats carry no id of their own. */
const nameOf = (event: ActivityEvent) => event.clientEventId ?? `${event.type} ${event.occurredAt}`;

function receive(call: Call) {
  const { switches } = call.services;
  if (switches.activityDisabled || !call.isOn('ActivityTracking'))
    return new Reply(403, { ...refused('Activity tracking is off.'), code: 'activity_tracking_disabled' });
  const events = list(call.body.events) as unknown as ActivityEvent[];
  const sessionId = text(call.body.sessionId);
  const isRight =
    sessionId && events.length >= 1 && events.length <= 500 && events.every((e) => e.type && e.occurredAt);
  if (!isRight) return new Reply(400, refused('This batch can not be read.'));
  const { activityEvents } = call.tables;
  const known = new Set(activityEvents.of(call.user.id).map(nameOf));
  for (const event of events) {
    // A batch whose answer was lost comes again.
    if (known.has(nameOf(event))) switches.repeatedEvents += 1;
    else activityEvents.add({ ...event, id: undefined, userId: call.user.id, sessionId });
  }
  const surplus = activityEvents.countOf(call.user.id) - KEPT_PER_USER;
  if (surplus > 0)
    activityEvents
      .of(call.user.id)
      .slice(0, surplus)
      .forEach((event) => deleteRecord(call, 'activityEvents', event.id));
  const sessionEnded = switches.activitySessionEnded;
  switches.activitySessionEnded = false;
  return { sessionEnded };
}

export const activityTrackingRoutes: Route[] = [post('activity-tracking/events', ownRecords, receive)];
