/** The chosen tags that still exist: one that was deleted meanwhile could no longer be taken out of the choice. */
export function knownTagIds(
  chosen: ReadonlySet<number>,
  tags: readonly { id: number }[],
): ReadonlySet<number> {
  const known = tags.filter(({ id }) => chosen.has(id)).map(({ id }) => id);
  return known.length === chosen.size ? chosen : new Set(known);
}
