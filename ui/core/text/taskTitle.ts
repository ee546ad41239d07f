/** More than any title needs; a field takes no more, and of longer ones that are stored only the start is drawn. */
export const TITLE_LENGTH = 300;

export const shortTitle = (title: string): string =>
  title.length > TITLE_LENGTH ? `${title.slice(0, TITLE_LENGTH)}…` : title;

/** A list as it is drawn and searched: one title of a megabyte would hold up all others. */
export const withShortTitles = <T extends { title?: string }>(list: readonly T[]): T[] =>
  list.map((row) =>
    (row.title?.length ?? 0) > TITLE_LENGTH ? { ...row, title: shortTitle(row.title ?? '') } : row,
  );
