// @vitest-environment node
import { expect, it } from 'vitest';
import { makeDatabase } from '../makeDatabase';
import { Reply } from './reply';
import { copyLong, writeLong, writeOut } from './writeOut';

it('writes long lists as they were when they were read, and the same text as a short way', async () => {
  const { clients } = makeDatabase().tables;
  for (let i = 0; i < 1200; i += 1) clients.add({ companyId: 2, name: `"Client" ${i}` } as never);
  const rows = clients.of(2);
  const bodies = [rows, { none: undefined, rows, few: [1], groups: { a: rows.slice(0, 150), b: rows } }];
  const expected = bodies.map((body) => String(writeOut(new Reply(200, body)).body));
  const long = bodies.map((body) => copyLong(new Reply(200, body))!);
  const first = writeLong(long[0]!);
  clients.update(900, { name: 'Changed meanwhile' });
  expect(String((await first).body)).toBe(expected[0]);
  expect(String((await writeLong(long[1]!)).body)).toBe(expected[1]);
  expect(copyLong(new Reply(200, { rows: rows.slice(0, 10) }))).toBeUndefined();
});
