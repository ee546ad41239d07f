/*
 * Saves one record twice over a stored copy that changes in between, with the first answer lost.
 */
import { expect, it, vi } from 'vitest';
import { saveOverNewest } from './saveOverNewest';

it('stores what was typed back after a change whose answer got lost, and leaves what a colleague has changed', async () => {
  const opened = { id: 4, name: 'Rack', colour: 'red', room: 'Cellar' };
  let stored = opened;
  const answers = [undefined, { data: { success: true } }];
  const send = vi.fn(async (record: typeof stored) => {
    stored = record;
    return answers.shift() as never;
  });
  const save = (edited: Partial<typeof stored>) =>
    saveOverNewest({ ...opened, ...edited }, { ...opened }, async () => ({ data: [stored] }) as never, send);
  await save({ name: 'Shelf', colour: 'blue' });
  expect(stored).toMatchObject({ name: 'Shelf', colour: 'blue' });
  stored = { ...stored, colour: 'green', room: 'Attic' };
  // Nothing differs from `opened` now, yet the name goes back to 'Rack' because the unanswered
  // 'Shelf' is remembered; green was never sent from here, so it stays.
  await save({});
  expect(stored).toEqual({ id: 4, name: 'Rack', colour: 'green', room: 'Attic' });
});
