import { sealRow, setFields } from './sealRow';

/** Rows of one kind, found by id and, when asked for, by one further field that names their owner. */
export class Table<T extends { id: number }> {
  private rows = new Map<number, T>();
  private owned = new Map<unknown, Map<number, T>>();
  private nextId = 1;
  private settledNextId = 1;
  /** What the rows changed since the last `settle` were then; nothing for new ones. */
  private before = new Map<number, T | undefined>();

  constructor(private ownerField?: keyof T) {}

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

  add(values: Omit<T, 'id'> & { id?: number }): T {
    const id = values.id && values.id > 0 ? values.id : this.nextId;
    const known = this.rows.get(id);
    if (known) this.ungroup(known);
    this.note(id, known);
    const row = sealRow({ ...values, id } as T);
    this.nextId = Math.max(this.nextId, id + 1);
    this.rows.set(id, row);
    this.group(row);
    return row;
  }

  /** The one way to change a row; who holds the row sees the change. */
  update(id: number, change: Partial<T>): T | undefined {
    const row = this.rows.get(id);
    if (!row) return undefined;
    if (!this.before.has(id)) this.before.set(id, sealRow({ ...row }));
    const moves =
      this.ownerField && this.ownerField in change && change[this.ownerField] !== row[this.ownerField];
    if (moves) this.ungroup(row);
    setFields(row, { ...change, id });
    if (moves) this.group(row);
    return row;
  }

  remove(id: number): boolean {
    const row = this.rows.get(id);
    if (!row) return false;
    this.note(id, row);
    this.ungroup(row);
    this.rows.delete(id);
    return true;
  }

  clear() {
    this.rows.forEach((row, id) => this.note(id, row));
    this.rows.clear();
    this.owned.clear();
    this.nextId = 1;
  }
  startIdsAt(id: number) {
    this.nextId = Math.max(this.nextId, id);
  }
  /** The id that the next row gets: those of deleted rows are never given again. */
  get idsFrom() {
    return this.nextId;
  }

  /** Ids of the rows that were added, changed or removed since the last `settle`. */
  get changed(): number[] {
    return [...this.before.keys()];
  }
  settle() {
    this.before.clear();
    this.settledNextId = this.nextId;
  }
  /** Takes back all changes since the last `settle`. */
  undo() {
    if (!this.before.size) return;
    this.nextId = Math.max(this.nextId, this.settledNextId);
    for (const [id, row] of this.before)
      if (row) this.rows.set(id, row);
      else this.rows.delete(id);
    this.before.clear();
    this.rows = new Map([...this.rows].sort(([a], [b]) => a - b));
    this.owned.clear();
    this.rows.forEach((row) => this.group(row));
  }

  private note(id: number, row: T | undefined) {
    if (!this.before.has(id)) this.before.set(id, row);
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
