/** What a file holds of a row: each heading with its value. */
export type FileColumns<Row, Cell = string | number | null | undefined> = Readonly<
  Record<string, (row: Row) => Cell>
>;

/** Two parts may have the same heading. */
export const headingsOf = (parts: readonly FileColumns<never, unknown>[]): string[] =>
  parts.flatMap((part) => Object.keys(part));

/** The headings, then the cells of each row, each made when it is asked for. */
export function* fileRows<Row, Cell>(
  parts: readonly FileColumns<Row, Cell>[],
  rows: Iterable<Row>,
): Generator<(string | Cell)[]> {
  yield headingsOf(parts);
  const values = parts.flatMap((part) => Object.values(part));
  for (const row of rows) yield values.map((value) => value(row));
}
