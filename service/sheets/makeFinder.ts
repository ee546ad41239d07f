import { RowFault } from './readUpload';

const key = (text: string | null | undefined) => (text ?? '').trim().toLowerCase();

interface Options<T> {
  /** What a message calls such a record. */
  kind: string;
  name: (row: T) => string | null | undefined;
  /** Tells those of the same name apart; may be written instead of it. */
  code?: { called: string; of: (row: T) => string | null | undefined };
}

/** Finds the record that a cell names, or finds fault with its row; an empty cell names none. Looked up once for all rows. */
export function makeFinder<T>(rows: readonly T[], { kind, name, code }: Options<T>) {
  const index = (textOf: (row: T) => string | null | undefined) => {
    const known = new Map<string, T[]>();
    for (const row of rows) known.set(key(textOf(row)), [...(known.get(key(textOf(row))) ?? []), row]);
    return known;
  };
  const [byCode, byName] = [code && index(code.of), index(name)];
  return (text: string | undefined): T | undefined => {
    if (!key(text)) return undefined;
    const [found, ...others] = byCode?.get(key(text)) ?? byName.get(key(text)) ?? [];
    if (!found) throw new RowFault(`There is no ${kind} "${text}".`);
    if (!others.length) return found;
    const advice = code && !byCode?.has(key(text)) ? `; write the ${code.called}` : '';
    throw new RowFault(`There are several ${kind}s of this name${advice}.`);
  };
}
