import { inflateRawSync } from 'node:zlib';

const END_MARK = 0x06054b50;
const ENTRY_MARK = 0x02014b50;
/** Far more than any import may hold; while a larger one is unpacked and read, nobody else is served. */
const MAX_BYTES = 30 * 1024 * 1024;

/** Gives a reader for the files inside a ZIP archive; throws when the bytes are none. */
export function unzip(zip: Buffer): (name: string) => string | undefined {
  let end = zip.length - 22;
  while (end >= 0 && zip.readUInt32LE(end) !== END_MARK) end -= 1;
  if (end < 0) throw new Error('not a ZIP archive');
  const entries = new Map<string, { isPacked: boolean; size: number; at: number }>();
  let at = zip.readUInt32LE(end + 16);
  for (let count = zip.readUInt16LE(end + 10); count > 0 && zip.readUInt32LE(at) === ENTRY_MARK; count -= 1) {
    const nameLength = zip.readUInt16LE(at + 28);
    entries.set(zip.toString('utf8', at + 46, at + 46 + nameLength), {
      isPacked: zip.readUInt16LE(at + 10) !== 0,
      size: zip.readUInt32LE(at + 20),
      at: zip.readUInt32LE(at + 42),
    });
    at += 46 + nameLength + zip.readUInt16LE(at + 30) + zip.readUInt16LE(at + 32);
  }
  return (name) => {
    const entry = entries.get(name);
    if (!entry) return undefined;
    const start = entry.at + 30 + zip.readUInt16LE(entry.at + 26) + zip.readUInt16LE(entry.at + 28);
    const bytes = zip.subarray(start, start + entry.size);
    return (entry.isPacked ? inflateRawSync(bytes, { maxOutputLength: MAX_BYTES }) : bytes).toString('utf8');
  };
}
