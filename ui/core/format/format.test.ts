/*
 * Checks the date, duration and initials helpers against fixed examples. Durations are tried both
 * ways, so that what the formatter writes the parser accepts. Dates are built from local parts,
 * with the month counted from 0, or read from texts with and without a zone.
 */
import { describe, expect, it } from 'vitest';
import {
  convertLocalToUTC,
  formatDate,
  formatToDateString,
  formatToISO,
  formatToLocalDateTimeForInput,
  formatToLocalTimeString,
  getFinancialYearRange,
  localDateFormat,
  localDateTimeFormat,
} from './dates';
import { formatMinutesToHHMM, parseHHMMtoMinutes } from './durations';
import { getInitials } from './names';

// parseInt reads each side of the colon, so it skips leading blanks and drops trailing letters:
// "1a" is 1. "-0" becomes negative zero, which is not below 0, and so "-0:30" passes as 30.
it.each([
  ['1:30', 90],
  ['99:59', 5999],
  ['1a:30', 90],
  ['-0:30', 30],
  [' 2: 15', 135],
  ['100:00', undefined],
  ['1:60', undefined],
  ['1:', undefined],
  [':30', undefined],
  ['1:2:3', undefined],
  ['abc', undefined],
  ['', undefined],
])('reads "%s" as %s minutes', (text, minutes) => expect(parseHHMMtoMinutes(text)).toBe(minutes));

it('writes every estimate so that it reads back', () => {
  // 5999 is 99:59, the largest time that the parser takes.
  for (let minutes = 0; minutes <= 5999; minutes++) {
    expect(parseHHMMtoMinutes(formatMinutesToHHMM(minutes))).toBe(minutes);
  }
  expect(formatMinutesToHHMM(480)).toBe('08:00');
  expect(formatMinutesToHHMM(undefined)).toBe('00:00');
});

describe('dates', () => {
  it('keep their day in every form', () => {
    expect(formatDate(new Date(2025, 3, 5))).toBe('4/5/2025');
    expect(formatDate(undefined)).toBe('');
    expect(formatToDateString('2025-04-05')).toBe('2025-04-05');
    expect(formatToDateString(new Date(2025, 3, 5, 0, 30))).toBe('2025-04-05');
    expect(localDateFormat('2025-01-15')).toBe('15/01/2025');
    expect(localDateFormat('not a date')).toBe('');
    expect(formatToISO(new Date(2025, 3, 5))).toMatch(/Z$/);
  });

  // The end is the last millisecond of 31 March, so a time late on that day still falls within the
  // year.
  it('cut the financial year at 1 April', () => {
    const [from, to] = getFinancialYearRange(new Date(2025, 2, 15));
    expect([formatToDateString(from), formatToDateString(to), to.getMilliseconds()]).toEqual([
      '2024-04-01',
      '2025-03-31',
      999,
    ]);
    expect(getFinancialYearRange(new Date(2025, 3, 1))[0].getFullYear()).toBe(2025);
  });

  // 20:00 in UTC is 01:30 of the next day in India. `localDateTimeFormat` takes no zone and writes
  // in the computer's own, so its expectation holds where that is UTC+5:30.
  it('convert between UTC and India', () => {
    expect(convertLocalToUTC('2025-06-02T10:00')).toBe('2025-06-02T04:30:00.000Z');
    expect(formatToLocalTimeString('2025-06-02T04:30:00.000Z')).toBe('10:00 AM');
    expect(formatToLocalDateTimeForInput('2025-06-02T20:00:00')).toBe('2025-06-03T01:30');
    // A server may leave the zone out.
    for (const zone of ['', 'Z'])
      expect(localDateTimeFormat(`2025-06-02T20:00:00${zone}`)).toBe('03/06/2025 01:30 AM');
    expect([convertLocalToUTC(''), formatToLocalTimeString(null)]).toEqual(['', '']);
  });
});

// The first and the last word count, a single word gives its first two letters.
it.each([
  ['Asha Devi Rao', 'AR'],
  ['zido', 'ZI'],
  ['a', 'A'],
  ['  Vedo   Zorod ', 'VZ'],
  ['', ''],
])('takes the initials of "%s"', (name, initials) => expect(getInitials(name)).toBe(initials));
