/** Rows of one kind, found by id and, when asked for, by one further field that names their owner. */
export class Table<T extends { id: number }> {
  private rows = new Map<number, T>();
  private owned = new Map<unknown, Map<number, T>>();
  private nextId = 1;

  constructor(
    private touched: () => void,
    private ownerField?: keyof T,
  ) {}

  get size() {
    return this.rows.size;
  }
  get(id: number): T | undefined {
    return this.rows.get(id);
  }
  all(): T[] {
    return [...this.rows.values()];
  }
  /** Rows of one owner, in the order they were added. */
  of(owner: number): T[] {
    return [...(this.owned.get(owner)?.values() ?? [])];
  }
  countOf(owner: number): number {
    return this.owned.get(owner)?.size ?? 0;
  }

  add(row: Omit<T, 'id'> & { id?: number }): T {
    const id = row.id && row.id > 0 ? row.id : this.nextId;
    const stored = { ...row, id } as T;
    this.nextId = Math.max(this.nextId, id + 1);
    this.rows.set(id, stored);
    this.group(stored);
    this.touched();
    return stored;
  }

  update(id: number, change: Partial<T>): T | undefined {
    const row = this.rows.get(id);
    if (!row) return undefined;
    const moves =
      this.ownerField && this.ownerField in change && change[this.ownerField] !== row[this.ownerField];
    if (moves) this.ungroup(row);
    Object.assign(row, change, { id });
    if (moves) this.group(row);
    this.touched();
    return row;
  }

  remove(id: number): boolean {
    const row = this.rows.get(id);
    if (!row) return false;
    this.ungroup(row);
    this.rows.delete(id);
    this.touched();
    return true;
  }

  clear() {
    this.rows.clear();
    this.owned.clear();
    this.nextId = 1;
    this.touched();
  }
  startIdsAt(id: number) {
    this.nextId = Math.max(this.nextId, id);
  }
  toJSON() {
    return { nextId: this.nextId, rows: this.all() };
  }
  load(saved: { nextId: number; rows: T[] }) {
    saved.rows.forEach((row) => this.add(row));
    this.startIdsAt(saved.nextId);
  }

  private group(row: T) {
    if (!this.ownerField) return;
    const owner = row[this.ownerField];
    const rows = this.owned.get(owner);
    if (rows) rows.set(row.id, row);
    else this.owned.set(owner, new Map([[row.id, row]]));
  }
  private ungroup(row: T) {
    if (this.ownerField) this.owned.get(row[this.ownerField])?.delete(row.id);
  }
}

/** Makes an empty table; `owner` names the field by which `of` finds rows. */
export type MakeTable = <T extends { id: number }>(owner?: keyof T) => Table<T>;
