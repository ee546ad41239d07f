import { expect, it } from 'vitest';
import { changeProject, openEstimate } from './projectEstimate';

it.each([
  ['135', 2, 15, '135'],
  [90, 1, 30, '90'],
  ['', 0, 0, '0'],
  [undefined, 0, 0, '0'],
  ['none', 0, 0, '0'],
])('opens the estimate %j as %i:%i', (defaultEstimate, hours, minutes, total) => {
  expect(openEstimate({ defaultEstimate })).toEqual({
    defaultEstimate: total,
    defaultEstimateHours: hours,
    defaultEstimateMinutes: minutes,
  });
});

it('adds the halves up as they are typed', () => {
  const typed = (hours: string, minutes: string) =>
    changeProject(changeProject({}, { defaultEstimateHours: hours }), { defaultEstimateMinutes: minutes });
  expect([typed('1', '90'), typed('', ''), typed('x', '5')].map((p) => p.defaultEstimate)).toEqual([
    '150',
    '0',
    '5',
  ]);
});
