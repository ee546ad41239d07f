import { ownRecords } from '../access/access';
import type { ActivityEvent } from '@/core/types/activityEvent';
import type { Call } from '../http/call';
import { refused, Reply } from '../http/reply';
import { post, type Route } from '../http/router';
import { list, text } from '../http/values';
import { goesOn, isHeardIn } from '../shared/heartbeats';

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
  const rows = activityEvents.of(call.user.id);
  const firstDay = events
    .reduce((day, { occurredAt }) => (occurredAt < day ? occurredAt : day), '9')
    .slice(0, 10);
  const recent = rows.filter((row) => row.occurredAt >= firstDay);
  const known = new Set(recent.map(nameOf));
  let last = rows.at(-1);
  for (const event of events) {
    // A batch whose answer was lost comes again.
    if (
      known.has(nameOf(event)) ||
      (event.type === 'Heartbeat' && recent.some((row) => isHeardIn(row, event)))
    )
      switches.repeatedEvents += 1;
    else if (last && goesOn(last, event)) activityEvents.update(last.id, { heardUntil: event.occurredAt });
    else
      last = activityEvents.add({
        ...event,
        id: undefined,
        heardUntil: undefined,
        userId: call.user.id,
        sessionId,
      });
  }
  const sessionEnded = switches.activitySessionEnded;
  switches.activitySessionEnded = false;
  return { sessionEnded };
}

export const activityTrackingRoutes: Route[] = [post('activity-tracking/events', ownRecords, receive)];
