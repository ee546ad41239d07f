/*
 * Lays the changes between an opened and an edited record over a newer one, and checks what
 * becomes of their lists. The cases hand mergedOver the newest, the edited and the opened state,
 * in that order, and compare the merged record.
 */
import { expect, it } from 'vitest';
import { edited, over } from './draft';
import type { Together } from './together';

const mergedOver = <T extends object>(newest: T, now: T, opened: T, together: Together<T> = []): T =>
  over(newest, edited({}, opened, now, together), together);

/**
 * The id differs from clientId, and some rows below have no id at all, so entries must be matched
 * by clientId.
 */
const clients = (...ids: number[]) => ids.map((clientId) => ({ id: clientId * 10, clientId }));

// In the first case 2 was taken out here and 1 there, so 3 and 5 stay in the stored order and 4,
// added here, follows.
it.each([
  ['what each side has added and taken out', clients(1, 2, 3), clients(1, 3, 4), clients(2, 3, 5), [3, 5, 4]],
  ['an order that only this side has chosen', clients(1, 2), clients(2, 1), clients(1, 2), [2, 1]],
  ['one that both have added once', clients(1), clients(1, 4), clients(1, 4, 5), [1, 4, 5]],
  ['one added here, where all others were taken out there', clients(1, 2), clients(1, 2, 4), undefined, [4]],
  [
    'rows put together anew',
    clients(1, 2),
    [{ clientId: 1 }, { clientId: 2 }, { clientId: 3 }],
    clients(1),
    [1, 3],
  ],
])('merges lists entry by entry: %s', (_, opened, edited, newest, expected) => {
  const merged = mergedOver<{ clients?: { clientId: number }[] }>(
    { clients: newest },
    { clients: edited },
    { clients: opened },
  );
  expect(merged.clients?.map(({ clientId }) => clientId)).toEqual(expected);
});

it('keeps both changes of one entry, new entries, and one rewritten here that was taken out there', () => {
  // Rows with id 0 are told apart by their content, so 'Theirs' and 'Mine' both stay.
  const item = (id: number, title: string, isRequired = false) => ({ id, title, isRequired });
  const merged = mergedOver(
    { items: [item(1, 'PAN', true), item(0, 'Theirs')], sum: 9 },
    { items: [item(1, 'PAN card'), item(2, 'Address, new'), item(0, 'Mine')], sum: 1 },
    { items: [item(1, 'PAN'), item(2, 'Address')], sum: 1 },
  );
  expect(merged).toEqual({
    items: [item(1, 'PAN card', true), item(0, 'Theirs'), item(2, 'Address, new'), item(0, 'Mine')],
    sum: 9,
  });
});

it('adds a line once whose answer got lost, and a second one like it when it is meant', () => {
  const line = (title: string, id?: number) => ({ ...(id && { id }), title, note: '' });
  const opened = { lines: [line('Count', 1)] };
  const newest = { lines: [line('Count', 1), line('Send', 2)] };
  const edited = (...added: string[]) => ({
    lines: [line('Count', 1), ...added.map((title) => line(title))],
  });
  expect(mergedOver(newest, edited('Send'), opened)).toEqual(newest);
  // The stored 'Send' accounts for one typed line only, so the second is added without an id.
  expect(mergedOver(newest, edited('Send', 'Send'), opened).lines).toEqual([...newest.lines, line('Send')]);
});

it('takes the lines of a sum from the side that the sum is from', () => {
  const invoice = (lines: number[], total: number) => ({ lines, total });
  const figures = [['lines', 'total']] as const;
  // Merged entry by entry, the lines would be 1, 3 and 2 beside a total of 3.
  expect(mergedOver(invoice([1, 3], 4), invoice([1, 2], 3), invoice([1], 1), figures)).toEqual(
    invoice([1, 2], 3),
  );
});
