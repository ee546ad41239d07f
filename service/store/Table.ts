import { RowIndex } from './RowIndex';
import { sealRow, setFields } from './sealRow';

/** Deleted for everybody, but kept for the records that name it. */
interface Kept {
  isDeleted?: true;
}

const isDeleted = (row: object) => !!(row as Kept).isDeleted;

/** Rows of one kind, found by id and, when asked for, by one further field that names their owner. */
export class Table<T extends { id: number }> {
  private rows = new Map<number, T>();
  private deleted = new Map<number, T>();
  private owned?: RowIndex<T>;
  private indexes = new Map<string, RowIndex<T>>();
  private nextId = 1;
  private settledNextId = 1;
  /** What the rows changed since the last `settle` were then; nothing for new ones. */
  private before = new Map<number, T | undefined>();

  constructor(readonly ownerField?: keyof T & string) {
    if (ownerField) this.owned = this.indexOf(ownerField);
  }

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
    return this.owned?.of(owner) ?? [];
  }
  /** Rows that hold this id or text at a place, such as "taskAssignees.assigneeId". */
  naming(place: string, value: number | string): T[] {
    return this.indexOf(place).of(value);
  }
  /** Those of an owner that were deleted but are kept. */
  deletedOf(owner: number): T[] {
    const field = this.ownerField;
    return field ? [...this.deleted.values()].filter((row) => row[field] === owner) : [];
  }
  countOf(owner: number): number {
    return this.owned?.countOf(owner) ?? 0;
  }

  add(values: Omit<T, 'id'> & { id?: number }): T {
    const id = values.id && values.id > 0 ? values.id : this.nextId;
    const known = this.recall(id);
    this.note(id, known);
    const row = sealRow({ ...values, id } as T);
    this.nextId = Math.max(this.nextId, id + 1);
    this.replace(known, row);
    return row;
  }

  /** The one way to change a row; who holds the row sees the change. */
  update(id: number, change: Partial<T>): T | undefined {
    const row = this.rows.get(id);
    if (!row) return undefined;
    if (!this.before.has(id)) this.before.set(id, sealRow({ ...row }));
    const moved = [...this.indexes.values()].filter(
      ({ field }) => field in change && change[field as keyof T] !== row[field as keyof T],
    );
    const before = moved.length ? { ...row } : row;
    setFields(row, { ...change, id });
    for (const index of moved) index.replace(before, row);
    return row;
  }

  remove(id: number): boolean {
    const row = this.rows.get(id);
    if (!row) return false;
    this.note(id, row);
    this.replace(row, undefined);
    return true;
  }
  /** From now on only `recall` finds the row. */
  hide(id: number) {
    const row = this.rows.get(id);
    if (!row) return;
    this.note(id, row);
    const kept: T & Kept = { ...row, isDeleted: true };
    this.replace(row, sealRow(kept));
  }

  clear() {
    for (const rows of [this.rows, this.deleted]) {
      rows.forEach((row, id) => this.note(id, row));
      rows.clear();
    }
    this.indexes.forEach((index) => index.clear());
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
  isNew(id: number): boolean {
    return this.before.has(id) && this.before.get(id) === undefined;
  }
  settle() {
    this.before.clear();
    this.settledNextId = this.nextId;
  }
  /** Takes back all changes since the last `settle`. */
  undo() {
    if (!this.before.size) return;
    this.nextId = Math.max(this.nextId, this.settledNextId);
    const ownerOf = (row: T) => this.ownerField && row[this.ownerField];
    let isInOrder = true;
    for (const [id, row] of this.before) {
      const now = this.recall(id);
      if (row && !(now && isDeleted(now) === isDeleted(row) && ownerOf(now) === ownerOf(row)))
        isInOrder = false;
      this.replace(now, row);
    }
    this.before.clear();
    if (!isInOrder) this.sort();
  }

  /** Rows that come back stand behind all others. */
  private sort() {
    const rows = [...this.rows.values(), ...this.deleted.values()].sort((a, b) => a.id - b.id);
    for (const known of [this.rows, this.deleted, ...this.indexes.values()]) known.clear();
    rows.forEach((row) => this.replace(undefined, row));
  }

  private replace(before: T | undefined, after: T | undefined) {
    const [from, to] = [before, after].map((row) => (row && !isDeleted(row) ? row : undefined));
    if (from && !to) this.rows.delete(from.id);
    if (before && !from) this.deleted.delete(before.id);
    if (to) this.rows.set(to.id, to);
    else if (after) this.deleted.set(after.id, after);
    for (const index of this.indexes.values()) index.replace(from, to);
  }

  private indexOf(place: string): RowIndex<T> {
    let index = this.indexes.get(place);
    if (!index) {
      index = new RowIndex<T>(place);
      for (const row of this.rows.values()) index.replace(undefined, row);
      this.indexes.set(place, index);
    }
    return index;
  }

  private note(id: number, row: T | undefined) {
    if (!this.before.has(id)) this.before.set(id, row);
  }
}

/** A table as the operations hold it: records are deleted by `deleteRecord`, which knows what names them. */
export type Rows<T extends { id: number }> = Omit<Table<T>, 'remove' | 'hide' | 'clear'>;

/** Makes an empty table; `owner` names the field by which `of` finds rows. */
export type MakeTable = <T extends { id: number }>(owner?: keyof T & string) => Table<T>;
