import { sealRow, setFields } from './sealRow';

/** Deleted for everybody, but kept for the records that name it. */
interface Kept {
  isDeleted?: true;
}

/** Rows of one kind, found by id and, when asked for, by one further field that names their owner. */
export class Table<T extends { id: number }> {
  private rows = new Map<number, T>();
  private deleted = new Map<number, T>();
  private owned = new Map<unknown, Map<number, T>>();
  private nextId = 1;
  private settledNextId = 1;
  /** What the rows changed since the last `settle` were then; nothing for new ones. */
  private before = new Map<number, T | undefined>();

  constructor(readonly ownerField?: keyof T) {}

  get size() {
    return this.rows.size;
  }
  get(id: number): T | undefined {
    return this.rows.get(id);
  }
  /** Also when it was deleted since: for what still names the record. */
  recall(id: number): T | undefined {
    return this.rows.get(id) ?? this.deleted.get(id);
  }
  all(): T[] {
    return [...this.rows.values()];
  }
  /** Rows of one owner, in the order they were added. */
  of(owner: number): T[] {
    return [...(this.owned.get(owner)?.values() ?? [])];
  }
  /** Those of an owner that were deleted but are kept. */
  deletedOf(owner: number): T[] {
    const field = this.ownerField;
    return field ? [...this.deleted.values()].filter((row) => row[field] === owner) : [];
  }
  countOf(owner: number): number {
    return this.owned.get(owner)?.size ?? 0;
  }

  add(values: Omit<T, 'id'> & { id?: number }): T {
    const id = values.id && values.id > 0 ? values.id : this.nextId;
    const known = this.recall(id);
    this.note(id, known);
    if (known) this.take(known);
    const row = sealRow({ ...values, id } as T);
    this.nextId = Math.max(this.nextId, id + 1);
    this.put(row);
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
    this.take(row);
    return true;
  }
  /** From now on only `recall` finds the row. */
  hide(id: number) {
    const row = this.rows.get(id);
    if (!row) return;
    this.note(id, row);
    this.take(row);
    const kept: T & Kept = { ...row, isDeleted: true };
    this.put(sealRow(kept));
  }

  clear() {
    for (const rows of [this.rows, this.deleted]) {
      rows.forEach((row, id) => this.note(id, row));
      rows.clear();
    }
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
    const rows = new Map([...this.rows, ...this.deleted]);
    for (const [id, row] of this.before)
      if (row) rows.set(id, row);
      else rows.delete(id);
    for (const known of [this.before, this.rows, this.deleted, this.owned]) known.clear();
    [...rows.values()].sort((a, b) => a.id - b.id).forEach((row) => this.put(row));
  }

  private put(row: T & Kept) {
    if (row.isDeleted) {
      this.deleted.set(row.id, row);
      return;
    }
    this.rows.set(row.id, row);
    this.group(row);
  }
  private take(row: T) {
    this.ungroup(row);
    this.rows.delete(row.id);
    this.deleted.delete(row.id);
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

/** A table as the operations hold it: records are deleted by `deleteRecord`, which knows what names them. */
export type Rows<T extends { id: number }> = Omit<Table<T>, 'remove' | 'hide' | 'clear'>;

/** Makes an empty table; `owner` names the field by which `of` finds rows. */
export type MakeTable = <T extends { id: number }>(owner?: keyof T) => Table<T>;
