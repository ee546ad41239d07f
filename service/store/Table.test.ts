// @vitest-environment node
import { expect, it } from 'vitest';
import { Table } from './Table';

// Ids run from 1, so the calls below change row 1, hide row 2, and add and remove row 4 without a
// `settle` between.
it('copies the rows as they are, whatever is changed, added, removed or taken back afterwards', () => {
  const table = new Table<{ id: number; firm: number; name: string }>('firm');
  for (const name of ['one', 'two', 'three']) table.add({ firm: 1, name });
  table.settle();
  const namesIn = (of: typeof table) => of.of(1).map(({ name }) => name);
  const first = table.copy();
  table.update(1, { name: 'changed' });
  table.hide(2);
  table.remove(table.add({ firm: 1, name: 'never stored' }).id);
  const second = table.copy();
  table.undo();
  expect(namesIn(first)).toEqual(['one', 'two', 'three']);
  expect(namesIn(second)).toEqual(['changed', 'three']);
  expect(second.recall(2)?.name).toBe('two');
  // Row 2 was hidden, so `undo` puts it back behind row 3 and then sorts by id.
  expect(namesIn(table.copy())).toEqual(['one', 'two', 'three']);
});
