/** Rows found by what they name in one place: "clientId", "tagIds", or "taskAssignees.assigneeId" for a list's entries. */
export class RowIndex<T extends { id: number }> {
  readonly field: string;
  private entryField?: string;
  private groups = new Map<unknown, Map<number, T>>();

  constructor(place: string) {
    const [field = place, entryField] = place.split('.');
    this.field = field;
    this.entryField = entryField;
  }

  /** In the order they were added. */
  of(named: unknown): T[] {
    return [...(this.groups.get(named)?.values() ?? [])];
  }
  countOf(named: unknown): number {
    return this.groups.get(named)?.size ?? 0;
  }

  /** A row that still names the same keeps its place in the order. */
  replace(before: T | undefined, after: T | undefined) {
    const names = after ? this.namedBy(after) : [];
    for (const named of names) {
      const rows = this.groups.get(named);
      if (rows) rows.set(after!.id, after!);
      else this.groups.set(named, new Map([[after!.id, after!]]));
    }
    if (before)
      for (const named of this.namedBy(before))
        if (!names.includes(named)) this.groups.get(named)?.delete(before.id);
  }
  clear() {
    this.groups.clear();
  }

  private namedBy(row: T): readonly unknown[] {
    const value = (row as Record<string, unknown>)[this.field];
    if (!Array.isArray(value)) return value === null || value === undefined ? [] : [value];
    const { entryField } = this;
    return entryField ? value.map((entry: Record<string, unknown>) => entry[entryField]) : value;
  }
}
