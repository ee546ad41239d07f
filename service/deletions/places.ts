import type { RowOf, Tables } from '../store/Database';

export type Kind = keyof Tables;

/** A field; in a list the field of its entries, such as "taskAssignees.assigneeId". */
type Field<Row> = {
  [Name in keyof Row & string]-?: NonNullable<Row[Name]> extends readonly (infer Entry)[]
    ? Entry extends object
      ? `${Name}.${keyof Entry & string}`
      : Name
    : Name;
}[keyof Row & string];

type Checks = {
  [K in Kind as `${K}.${Field<RowOf<K>>}`]: (row: RowOf<K>, tables: Tables) => boolean;
};

/** Where a kind of record names another, such as "invoices.clientId". */
export type Place = keyof Checks;
/** Which rows count at a place; all others are as if they named nothing. */
export type OnlyIf = Partial<Checks>;
type Row = { id: number } & Record<string, unknown>;

const parts = (place: Place) => place.split('.') as [kind: Kind, field: string, inner?: string];
export const kindAt = (place: Place) => parts(place)[0];

/** The records that name this one there. */
export function recordsNaming(tables: Tables, place: Place, id: number, onlyIf: OnlyIf = {}): Row[] {
  const [kind, ...field] = parts(place);
  const rows = tables[kind].naming(field.join('.'), id) as unknown as Row[];
  const check = onlyIf[place] as ((row: unknown, tables: Tables) => boolean) | undefined;
  return check ? rows.filter((row) => check(row, tables)) : rows;
}

/** The row's change when it names the record no more: a list loses its entry. */
export function without(row: Row, place: Place, id: number, otherwise: 0 | null) {
  const [, field, inner] = parts(place);
  const value = row[field];
  return {
    [field]: Array.isArray(value)
      ? value.filter((entry) => (inner ? entry[inner] : entry) !== id)
      : otherwise,
  };
}
