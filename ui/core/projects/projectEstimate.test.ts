import { expect, it } from 'vitest';
import { withHalves } from './projectEstimate';

it.each([
  ['135', 2, 15, '135'],
  [90, 1, 30, '90'],
  ['', 0, 0, '0'],
  [undefined, 0, 0, '0'],
  ['none', 0, 0, '0'],
])('sends the estimate %j as %i:%i', (defaultEstimate, hours, minutes, total) => {
  expect(withHalves({ defaultEstimate })).toEqual({
    defaultEstimate: total,
    defaultEstimateHours: hours,
    defaultEstimateMinutes: minutes,
  });
});
