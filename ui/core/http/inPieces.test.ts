/*
 * Turns values into JSON byte streams and checks what readInPieces makes of them. Streams are cut
 * by byte count, so a chunk may end inside a letter or a row. Several cases share the same 30,000
 * rows, so none may change them.
 */
import { describe, expect, it, vi } from 'vitest';
import { readInPieces } from './inPieces';

const bytes = (text: string, size: number) => {
  const all = new TextEncoder().encode(text);
  let at = 0;
  return new ReadableStream<Uint8Array>({
    pull(stream) {
      if (at >= all.length) stream.close();
      else stream.enqueue(all.slice(at, (at += size)));
    },
  });
};
/**
 * A text that ends in },{ gets its closing quote next and so matches BETWEEN_ROWS; a cut there
 * fails to parse.
 */
const row = (id: number) => ({
  id,
  // Looks like the place between two rows, and has letters of several bytes.
  note: id % 3 ? 'நேரம் },{' : '},{"id":1},{\\',
  parts: [{ a: 1 }, { a: '},{' }],
});
const many = Array.from({ length: 30_000 }, (_, id) => row(id));

describe('a long list read while it arrives', () => {
  it.each([
    ['of many rows', many],
    ['of one row with a long list in it', [{ id: 1, many }]],
    ['that is short', [row(1)]],
    ['that is empty', []],
    ['inside an object', { model: many }],
    ['between other fields', { totalCount: many.length, items: many, others: many }],
  ])('gives the same as when it is read at once: a list %s', async (_, value) => {
    const read = await readInPieces(bytes(JSON.stringify(value), 64_001));
    // When no rows were cut off, the text itself comes back.
    expect(typeof read === 'string' ? JSON.parse(read) : read).toEqual(value);
  });

  it('tells the first rows once, and keeps them apart from the others', async () => {
    const onFirst = vi.fn();
    await readInPieces(bytes(JSON.stringify(many), 64_001), onFirst);
    expect(onFirst).toHaveBeenCalledOnce();
    const [first] = onFirst.mock.calls[0] as [unknown[]];
    // Were this the growing array itself, it would hold all 30,000 rows by now.
    expect(first.length).toBeLessThan(2000);
    expect(first).toEqual(many.slice(0, first.length));
  });

  it('keeps the window free with a list in an envelope too', async () => {
    const items = many.map(({ id }) => ({ id, title: 'GST return '.repeat(10) }));
    const body = { items, totalCount: items.length };
    const parse = vi.spyOn(JSON, 'parse');
    await readInPieces(bytes(JSON.stringify(body), 64_001));
    // A piece is read from 1,000,000 characters on, and the chunk that gets it there adds at most
    // 64,001.
    expect(Math.max(...parse.mock.calls.map(([text]) => text.length))).toBeLessThan(1_200_000);
  });

  it('is no list when its end is missing', async () => {
    // The last row stays unfinished, so the final parse throws.
    const broken = JSON.stringify(many).slice(0, -40);
    await expect(readInPieces(bytes(broken, 64_001))).rejects.toThrow(SyntaxError);
  });
});
