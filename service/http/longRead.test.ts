// @vitest-environment node
import { expect, it } from 'vitest';
import { makeDatabase } from '../makeDatabase';
import { FileStore } from '../store/FileStore';
import { makeTransaction } from '../store/makeTransaction';
import type { Tables } from '../store/Database';
import { makeReader, type LongRead } from './longRead';

/**
 * Ten tasks titled "old", with a reader and a `save` that go through the same transaction.
 */
function open() {
  const database = makeDatabase();
  const { tables } = database;
  const transaction = makeTransaction(database, new FileStore());
  for (let i = 0; i < 10; i += 1) tables.tasks.add({ companyId: 1, title: 'old' } as never);
  database.settle();
  const save = (title: string) =>
    transaction(() => tables.tasks.all().forEach(({ id }) => tables.tasks.update(id, { title })));
  return { tables, save, read: makeReader(transaction) };
}

/** Takes longer for each row than others wait. */
const titles = ({ tasks }: Tables) =>
  function* (): LongRead<string[]> {
    const found: string[] = [];
    for (const { title } of tasks.all()) {
      // Spins without giving way for 11 ms, over the 10 ms of `PORTION_MS`, so each portion ends
      // at the first `yield` it meets. Ten rows take eleven portions, the last of which only
      // fetches the result.
      const end = performance.now() + 11;
      while (performance.now() < end);
      found.push(title);
      yield;
    }
    return found;
  };
const same = (answer: unknown) => answer;

it('answers others while a long read goes on', async () => {
  const { tables, read, save } = open();
  const order: string[] = [];
  // None of the three is awaited before the next begins, so they compete: the long read has to
  // give way after its first row.
  const long = read(titles(tables), same, () => false).then(() => order.push('long'));
  const short = read(
    () => tables.tasks.get(1)?.title,
    same,
    () => false,
  ).then(() => order.push('short'));
  const other = save('new').then(() => order.push('saved'));
  await Promise.all([long, short, other]);
  expect(order).toEqual(['short', 'saved', 'long']);
  expect(tables.tasks.get(1)?.title).toBe('new');
});

it('comes to an end and lets others in though they save all the time, ends with a failure, and stops for nobody', async () => {
  const { tables, read, save } = open();
  let isEnded = false;
  let saves = 0;
  const saving = (async () => {
    // Pauses for one turn of the event loop after each save, as the reader does between its
    // portions.
    while (!isEnded) {
      await save(`title ${(saves += 1)}`);
      await new Promise((done) => setImmediate(done));
    }
  })();
  /** How many times they had saved at each row. */
  const savesAt: number[] = [];
  // Steps through the inner generator by hand instead of with `yield*`, to note the count of saves
  // at each row.
  const counted = function* () {
    const found = titles(tables)();
    for (let step = found.next(); ; step = found.next()) {
      if (step.done) return step.value;
      savesAt.push(saves);
      yield;
    }
  };
  expect(await read(counted, same, () => false)).toHaveLength(10);
  // Has to be set before `saving` is awaited, or that loop would never end.
  isEnded = true;
  await saving;
  expect(new Set(savesAt).size).toBeGreaterThan(3);

  const failing = function* () {
    yield* titles(tables)();
    throw new Error('no such column');
  };
  // Fails only after the last row, when the read already holds its place in the queue of long
  // reads. Neither this one nor the abandoned one below may keep that place, or the last read
  // would wait for ever.
  await expect(read(failing, same, () => false)).rejects.toThrow('no such column');
  expect(await read(titles(tables), same, () => true)).toBeUndefined();
  expect(await read(titles(tables), same, () => false)).toHaveLength(10);
});
