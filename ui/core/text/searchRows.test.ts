/*
 * Filters the rows afresh for each step, with nothing carried over from one search to the next.
 */
import { expect, it } from 'vitest';
import { searchRows } from './searchRows';

// Only outer blanks are trimmed: "t " becomes "t" and finds all four, while "t audit" keeps its
// blank.
it('finds the rows that hold what is typed, the blanks within it included', () => {
  const rows = ['gst audit', 'audit', 'tds return', 'gst'];
  const steps: [string, string[]][] = [
    ['A', ['gst audit', 'audit']],
    ['audit', ['gst audit', 'audit']],
    ['t audit', ['gst audit']],
    ['t ', ['gst audit', 'audit', 'tds return', 'gst']],
    ['tds', ['tds return']],
    ['gst', ['gst audit', 'gst']],
    ['', ['gst audit', 'audit', 'tds return', 'gst']],
  ];
  for (const [asked, found] of steps)
    expect(
      searchRows(rows, (row) => row, asked),
      asked,
    ).toEqual(found);
});
