import { expect, it } from 'vitest';
import { withNewestPlan } from './withNewestPlan';

const known = { nextAction: 'Call', nextActionDate: '2026-03-01T00:00:00', statusId: 1 };
const proposed = { note: '', nextAction: 'Call', nextActionDate: '2026-03-01', leadStatusId: 1 };
const newest = { nextAction: 'Sign', nextActionDate: '2026-04-15T00:00:00', statusId: 4 };

it.each([
  [
    'a note leaves what a colleague has agreed',
    { note: 'Busy' },
    { nextAction: 'Sign', nextActionDate: '2026-04-15', leadStatusId: 4 },
  ],
  [
    "a day agreed here isn't mixed with a colleague's step",
    { nextActionDate: '2026-03-09' },
    { nextAction: 'Call', nextActionDate: '2026-03-09', leadStatusId: 4 },
  ],
  [
    'a stage chosen here stays',
    { leadStatusId: 2 },
    { nextAction: 'Sign', nextActionDate: '2026-04-15', leadStatusId: 2 },
  ],
])('%s', (_, typed, expected) => {
  const activity = { ...proposed, ...typed };
  expect(withNewestPlan(activity, proposed, known, newest)).toEqual({ ...activity, ...expected });
  expect(withNewestPlan(activity, proposed, known, known)).toEqual(activity);
});
