// With TEST_NOW=2027-04-01T02:00 each process of the tests loads this before all else: its clock begins then, in India.
import { putClockAhead } from './putClockAhead.mjs';

const { env } = process;
// What a test starts goes on with the test's own clock, and so do its pages.
env.TEST_CLOCK_AHEAD ??= String(Date.parse(`${env.TEST_NOW}+05:30`) - Date.now());
putClockAhead(Number(env.TEST_CLOCK_AHEAD));
