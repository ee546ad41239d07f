// @vitest-environment node
import { expect, it } from 'vitest';
import type { StatusRow } from './rows';
import { makeDatabase } from '../makeDatabase';
import type { DataFile } from './DataFile';
import { FileStore } from './FileStore';
import { makeTransaction } from './makeTransaction';

const status = (name: string) => ({ companyId: 1, name }) as StatusRow;

it('leaves rows and files as they were when the work fails or can not be stored', async () => {
  const database = makeDatabase();
  const { statuses } = database.tables;
  const files = new FileStore();
  let isDiskFull = false;
  // A transaction calls nothing but `store` on its data file, so this one method is enough.
  const file = {
    store() {
      if (isDiskFull) throw new Error('database or disk is full');
    },
  } as DataFile;
  const transaction = makeTransaction(database, files, file);
  const save = () => files.save({ name: 'a', type: 'text/plain', bytes: Buffer.from('a') });
  // This first transaction succeeds and settles rows 1 to 3 and the file, which makes them the
  // state that both later failures must return to.
  const kept = await transaction(async () => {
    ['To Do', 'Filed', 'Done'].forEach((name) => statuses.add(status(name)));
    return save();
  });
  // Held as text, because `update` changes row objects in place and kept arrays would change along
  // with them. The text also shows a changed order.
  const before = JSON.stringify([statuses.all(), statuses.of(1), statuses.of(2)]);

  let added = '';
  const work = async () => {
    statuses.update(2, { name: 'Changed', companyId: 2 });
    // A second change of the same row: only its state before the first one is noted, so the undo
    // must go back past both.
    statuses.update(2, { name: 'Changed twice' });
    statuses.remove(1);
    statuses.hide(3);
    statuses.add(status('New'));
    // Only marks the file. It is erased when a transaction settles with its rows stored, which
    // neither run below reaches.
    files.remove(kept);
    added = await save();
  };
  const refused = transaction(async () => {
    await work();
    throw new Error('refused');
  });
  await expect(refused).rejects.toThrow('refused');
  isDiskFull = true;
  // Here the work itself succeeds and `store` throws afterwards. Ids are not given twice even so:
  // the new row had id 4 in the refused run and gets 5 in this one.
  await expect(transaction(work)).rejects.toThrow('disk is full');
  expect(JSON.stringify([statuses.all(), statuses.of(1), statuses.of(2)])).toBe(before);
  expect([!!(await files.read(kept)), !!(await files.read(added))]).toEqual([true, false]);
});

it('refuses changes in place, which would never be stored', () => {
  const { tasks } = makeDatabase().tables;
  const row = tasks.add({ companyId: 1, title: 'GSTR-1', tagIds: [1] } as never);
  // An existing field, a new field and a list inside the row are each tried, since each needs its
  // own barrier.
  expect(() => Object.assign(row, { title: 'GSTR-3B' })).toThrow();
  expect(() => Object.assign(row, { adminNote: 'new field' })).toThrow('update');
  expect(() => row.tagIds.push(2)).toThrow();
  // The list is replaced by a new one, as the old can't be extended. The `row` held since `add`
  // still shows the result.
  tasks.update(row.id, { title: 'GSTR-3B', tagIds: [...row.tagIds, 2], adminNote: 'seen' });
  expect(row).toMatchObject({ title: 'GSTR-3B', tagIds: [1, 2], adminNote: 'seen' });
});
