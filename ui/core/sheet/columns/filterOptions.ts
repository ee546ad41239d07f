interface Named {
  id: number;
  name?: string;
}

/** What can be chosen of a list whose "all" entry is no choice. */
export const named = (list: readonly Named[]) =>
  list.filter(({ id }) => id !== 0).map(({ id, name }) => ({ value: id, label: name ?? '' }));

/** The same with the colours that the firm has given to them. */
export const coloured = (list: readonly (Named & { colorCode?: string | null })[]) =>
  list.map(({ id, name, colorCode }) => ({ value: id, label: name ?? '', color: colorCode }));
