import { foldText } from './matchesText';

/** Stands between two rows' texts; nobody can type it. */
const BETWEEN = '\0';

/**
 * Finds the rows whose folded text holds what is asked for. Their texts stand in one piece, in which the
 * engine searches several times as fast as in thousands of small ones; it is made at the first search.
 */
export function rowSearch<R>(
  rows: readonly R[],
  textOf: (row: R) => string,
): (search: string) => readonly R[] {
  let all: string | undefined;
  const ends: number[] = [];
  const join = () => {
    const texts = rows.map(textOf);
    let end = 0;
    for (const { length } of texts) ends.push((end += length + BETWEEN.length));
    return texts.join(BETWEEN);
  };
  return (search) => {
    const asked = foldText(search.trim());
    if (!asked) return rows;
    all ??= join();
    const found: R[] = [];
    let place = 0;
    for (let at = all.indexOf(asked); at >= 0; at = all.indexOf(asked, ends[place++])) {
      while ((ends[place] ?? Infinity) <= at) place++;
      found.push(rows[place] as R);
    }
    return found;
  };
}
