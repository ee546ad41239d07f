// @vitest-environment node
import { expect, it } from 'vitest';
import { makeDatabase } from '../makeDatabase';
import { Reply } from './reply';
import { isLong, writeLong, writeOut } from './writeOut';

it('writes long lists as the same text as a short way', async () => {
  const { clients } = makeDatabase().tables;
  // 1200 is over the limit of 1000 for a long list, and the quotes in the names have to be
  // escaped.
  for (let i = 0; i < 1200; i += 1) clients.add({ companyId: 2, name: `"Client" ${i}` } as never);
  const rows = clients.of(2);
  // The second body adds a member to leave out, a list short enough for one part, and lists within
  // a group.
  const bodies = [rows, { none: undefined, rows, few: [1], groups: { a: rows.slice(0, 150), b: rows } }];
  for (const reply of bodies.map((body) => new Reply(200, body))) {
    expect(isLong(reply)).toBe(true);
    expect(String((await writeLong(reply)).body)).toBe(String(writeOut(reply).body));
  }
  expect(isLong(new Reply(200, { rows: rows.slice(0, 10) }))).toBe(false);
});
