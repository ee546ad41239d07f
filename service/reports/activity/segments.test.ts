// @vitest-environment node
import type { ActivityEventType } from '@/core/types/activityEvent';
import { expect, it } from 'vitest';
import { readStretches, sumStretches } from './segments';

const read = (...events: [clock: string, type: ActivityEventType, taskId?: number][]) =>
  readStretches(
    events.map(([clock, type, taskId]) => ({ type, taskId, occurredAt: `2026-03-04T${clock}:00.000+05:30` })),
  );
const shown = ({ stretches }: ReturnType<typeof read>) =>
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
  expect(sumStretches(day.stretches)).toMatchObject({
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
  expect(shown(asleep)).toEqual(['09:00 Available 1', '11:00 Available 1']);
  const night = readStretches([
    { type: 'Login', occurredAt: '2026-03-04T23:30:00+05:30' },
    { type: 'Logout', occurredAt: '2026-03-05T00:15:00+05:30' },
  ]);
  expect(night.stretches.map(({ day, minutes }) => [day, minutes])).toEqual([
    ['2026-03-04', 30],
    ['2026-03-05', 15],
  ]);
});

it('lets another computer that signs out late end no minutes that were heard here', () => {
  const { stretches } = readStretches([
    { type: 'Heartbeat', occurredAt: '2026-03-04T09:00:00+05:30', heardUntil: '2026-03-04T09:40:00+05:30' },
    { type: 'Logout', occurredAt: '2026-03-04T09:10:00+05:30' },
    { type: 'TaskStarted', taskId: 7, occurredAt: '2026-03-04T09:30:00+05:30' },
  ]);
  expect(stretches.map(({ state, minutes }) => [state, minutes])).toEqual([
    ['Available', 30],
    ['Working', 10],
  ]);
});
