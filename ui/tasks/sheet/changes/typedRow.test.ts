/*
 * Checks how typed cells are told from untouched ones when two versions of a row are merged.
 */
import { expect, it } from 'vitest';
import { toEditRow } from '@/tasks/sheet/list/rowStates';
import { followTask, mergeTyped } from './typedRow';

it('takes over what was read but for the cells that were typed in', () => {
  const from = toEditRow({ title: 'Audit', clientId: 3, projectId: 4 });
  // Title and project both differ from `from`, but only the title was typed in, so only the
  // project may follow. The title also keeps 'Audit' as what it was typed over.
  const read = toEditRow({ title: 'Their audit', clientId: 3, projectId: 9 });
  expect(followTask({ now: { ...from, title: 'My audit' }, from }, read)).toEqual({
    now: { ...read, title: 'My audit' },
    from: { ...read, title: 'Audit' },
  });
});

it('puts together what two windows have typed in one row', () => {
  const from = toEditRow({ title: 'Audit', clientId: 3, projectId: 4 });
  const rows = [{ title: 'My audit' }, { projectId: 9 }].map((typed) => ({
    now: { ...from, ...typed },
    from,
  }));
  expect(mergeTyped(rows[0]!, rows[1]!)).toEqual({ now: { ...from, title: 'My audit', projectId: 9 }, from });
});
