/*
 * A title typed over "Audit" survives a new read while the untouched `projectId` goes from 4 to 9;
 * `from` keeps "Audit", so the title still counts as typed.
 */
import { expect, it } from 'vitest';
import { toEditRow } from '@/tasks/sheet/list/rowStates';
import { followTask } from './typedRow';

it('takes over what was read but for the cells that were typed in', () => {
  const from = toEditRow({ title: 'Audit', clientId: 3, projectId: 4 });
  const read = toEditRow({ title: 'Their audit', clientId: 3, projectId: 9 });
  expect(followTask({ now: { ...from, title: 'My audit' }, from }, read)).toEqual({
    now: { ...read, title: 'My audit' },
    from: { ...read, title: 'Audit' },
  });
});
