/*
 * One search function serves all steps, so the text joined at the first search must give right
 * answers for the later ones.
 */
import { expect, it } from 'vitest';
import { rowSearch } from './rowSearch';

it('finds the same rows whatever was typed before', () => {
  const search = rowSearch(['gst audit', 'audit', 'tds return', 'gst'], (row) => row);
  const steps: [string, string[]][] = [
    ['A', ['gst audit', 'audit']],
    ['audit', ['gst audit', 'audit']],
    ['t audit', ['gst audit']],
    ['t ', ['gst audit', 'audit', 'tds return', 'gst']],
    ['tds', ['tds return']],
    ['gst', ['gst audit', 'gst']],
    ['', ['gst audit', 'audit', 'tds return', 'gst']],
  ];
  // "gst" hits at 0, resumes at 10 where the second row starts, then hits at 27, the fourth row.
  for (const [asked, found] of steps) expect(search(asked), asked).toEqual(found);
});
