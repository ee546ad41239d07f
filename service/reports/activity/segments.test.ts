// @vitest-environment node
import type { ActivityEventType } from '@/core/types/activityEvent';
import { expect, it } from 'vitest';
import { readStretches, sumStretches } from './segments';

type Told = [clock: string, type: ActivityEventType, taskId?: number];

/**
 * The events share one date and India's offset; the session id is what makes them separate
 * computers.
 */
const eventsOf = (sessionId: string, events: Told[]) =>
  events.map(([clock, type, taskId]) => ({
    sessionId,
    type,
    taskId,
    occurredAt: `2026-03-04T${clock}:00.000+05:30`,
  }));
const read = (...events: Told[]) => readStretches(eventsOf('s', events));
const shown = (stretches: ReturnType<typeof read>) =>
  stretches.map(({ state, startedAt, minutes }) => `${startedAt.slice(11, 16)} ${state} ${minutes}`);

it("makes a day's bars of what happened, and the worked minutes of the bars", () => {
  const day = read(
    ['09:00', 'Login'],
    ['09:10', 'TaskStarted', 7],
    ['09:40', 'PortalOpened', 7],
    ['10:00', 'PortalClosed', 7],
    ['10:05', 'IdleStarted'],
    ['10:20', 'IdleEnded'],
    ['10:30', 'ScreenLocked'],
    ['10:35', 'ScreenUnlocked'],
    ['12:00', 'TaskPaused', 7],
    ['12:02', 'ScreenLocked'],
    ['12:40', 'ScreenUnlocked'],
    ['12:45', 'TaskResumed', 7],
    ['13:00', 'TaskStopped', 7],
    ['13:10', 'Logout'],
    ['15:00', 'Login'],
    ['15:01', 'AppClosed'],
  );
  // The portal splits the work from 09:10 into three bars, because a span also ends when
  // isPortalOpen changes. The lock at 10:30 comes during work and stays Locked, while the one at
  // 12:02 follows a pause and becomes a Break. Between Logout and the next Login there is no bar.
  expect(shown(day)).toEqual([
    '09:00 Available 10',
    '09:10 Working 30',
    '09:40 Working 20',
    '10:00 Working 5',
    '10:05 Idle 15',
    '10:20 Working 10',
    '10:30 Locked 5',
    '10:35 Working 85',
    '12:00 Paused 2',
    '12:02 Break 38',
    '12:40 Paused 5',
    '12:45 Working 15',
    '13:00 Available 10',
    '15:00 Available 1',
  ]);
  // Working is 30 + 20 + 5 + 10 + 85 + 15; the 20 minutes in the portal are part of these 165.
  expect(sumStretches(day)).toMatchObject({
    working: 165,
    workingInPortal: 20,
    break: 38,
    online: 251,
  });
});

it('counts no time in which nothing was heard, and splits a night at midnight', () => {
  const asleep = read(
    ['09:00', 'Login'],
    ['09:01', 'Heartbeat'],
    ['11:00', 'Heartbeat'],
    ['11:01', 'Heartbeat'],
  );
  // A heartbeat leaves the state as it was, so the person is still Available at 11:00, but the
  // silence since 09:01 is left out.
  expect(shown(asleep)).toEqual(['09:00 Available 1', '11:00 Available 1']);
  // In UTC both events fall on 4 March (18:00 and 18:45), so the split shows that the person's own
  // clock decides the day.
  const night = readStretches([
    { sessionId: 's', type: 'Login', occurredAt: '2026-03-04T23:30:00+05:30' },
    { sessionId: 's', type: 'Logout', occurredAt: '2026-03-05T00:15:00+05:30' },
  ]);
  expect(night.map(({ day, minutes }) => [day, minutes])).toEqual([
    ['2026-03-04', 30],
    ['2026-03-05', 15],
  ]);
});

/** A heartbeat each minute. */
const beats = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, i): Told => {
    // Both ends are minutes of the day and both get a beat: 541 to 550 gives 09:01 to 09:10.
    const [hour, minute] = [Math.floor((from + i) / 60), (from + i) % 60];
    return [[hour, minute].map((n) => String(n).padStart(2, '0')).join(':'), 'Heartbeat'];
  });

// Each case lists the events of the computer with the work, those of the other one, and the
// expected bars. In the last case the beats stop at 09:10, so the other computer decides until it
// signs out at 11:00, and the first one counts again from 12:00.
it.each<[string, Told[], Told[], string[]]>([
  [
    'signs out',
    [
      ['09:00', 'TaskStarted', 7],
      ['09:50', 'TaskStopped', 7],
    ],
    [
      ['08:55', 'Login'],
      ['09:10', 'Logout'],
    ],
    ['08:55 Available 5', '09:00 Working 50'],
  ],
  [
    'is idle, locked and left on',
    [
      ['09:00', 'TaskStarted', 7],
      ['09:50', 'Logout'],
    ],
    [
      ['09:00', 'Login'],
      ['09:10', 'IdleStarted'],
      ['09:20', 'ScreenLocked'],
      ['10:00', 'ScreenUnlocked'],
    ],
    ['09:00 Working 50', '09:50 Locked 10'],
  ],
  [
    'is at work, while the first one fell silent and wakes up at noon',
    [['09:00', 'TaskStarted', 7], ...beats(541, 550), ['12:00', 'ScreenUnlocked'], ['12:05', 'Logout']],
    [
      ['09:05', 'Login'],
      ['10:00', 'TaskStarted', 8],
      ['11:00', 'Logout'],
    ],
    ['09:00 Working 10', '09:10 Available 50', '10:00 Working 60', '12:00 Working 5'],
  ],
])('counts the work on one computer when another one %s', (_case, one, other, stretches) => {
  // The other computer goes in first, so where both start at 09:00 the work can't win merely by
  // its place in the list.
  expect(shown(readStretches([...eventsOf('other', other), ...eventsOf('one', one)]))).toEqual(stretches);
});
