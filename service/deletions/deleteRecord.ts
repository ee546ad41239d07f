/*
 * Deletes a record by the rules that its area declared, and settles what becomes of the records
 * that name it. deleteRecord first lets refuseIfNamed object, then deletes what goes along by
 * calling itself, clears the fields of what stays, and at last hides the record or removes it with
 * its files. It works on a bare id; deleteOwn is the way in for routes and looks the id up through
 * the caller first.
 */
import type { Call } from '../http/call';
import { done, refuse } from '../http/reply';
import type { RowOf, WholeTables } from '../store/Database';
import type { Owned } from '../store/owned';
import type { Rows, Table } from '../store/Table';
import type { Deletables, Deletion } from './Deletion';
import { kindAt, recordsNaming, without, type Place } from './places';

type Deletable = keyof Deletables;
const entriesOf = <T>(places: Partial<Record<Place, T>> = {}) => Object.entries(places) as [Place, T][];

function refuseIfNamed({ tables }: Pick<Call, 'tables'>, declared: Deletion, id: number, nameAlong?: string) {
  const { name, verb = ['names', 'name'], advice = '', refusedFor, refusedIf } = declared;
  let total = 0;
  const found = entriesOf(refusedFor).flatMap(([place, noun]) => {
    const count = recordsNaming(tables, place, id, refusedIf).length;
    total += count;
    const [one, many] = typeof noun === 'string' ? [noun, `${noun}s`] : noun;
    return count ? [`${count} ${count === 1 ? one : many}`] : [];
  });
  if (!total) return;
  // Taken off so that it can follow "and": 2 tasks and 1 lead.
  const last = found.pop();
  const who = found.length ? `${found.join(', ')} and ${last}` : last;
  // The verb follows the total over all places, so 1 task and 1 register entry together "name" the
  // client.
  const message = `${who} ${verb[total === 1 ? 0 : 1]} ${nameAlong ?? `this ${name}`}. ${advice}`.trim();
  refuse(message);
}

/** The one way to delete a record: does what its area says of those that name it, or refuses with the reason. */
export function deleteRecord(
  call: Pick<Call, 'tables' | 'services'>,
  kind: Deletable,
  id: number,
  isAlong = false,
): void {
  const { tables, services } = call;
  const declared: Deletion = services.deletions[kind];
  const { takes = [], leaves, keptFor = [], onlyIf, files = [] } = declared;
  const table = (tables as WholeTables)[kind] as unknown as Table<{ id: number }>;
  const known = table.get(id);
  // It may have gone along with another one.
  if (!known) return;
  refuseIfNamed(call, declared, id, isAlong ? declared.nameAlong?.(known) : undefined);
  // What goes along passes through its own declaration, so it may be refused or merely hidden in
  // its turn.
  for (const place of takes)
    for (const row of recordsNaming(tables, place, id, onlyIf))
      deleteRecord(call, kindAt(place) as Deletable, row.id, true);
  for (const [place, otherwise] of entriesOf(leaves))
    for (const row of recordsNaming(tables, place, id, onlyIf))
      (tables[kindAt(place)] as unknown as Table<{ id: number }>).update(
        row.id,
        without(row, place, id, otherwise),
      );
  // Asked only now, since the steps above may have removed the last record that named this one.
  if (keptFor === 'always' || keptFor.some((place) => recordsNaming(tables, place, id, onlyIf).length))
    return table.hide(id);
  // Read before the removal, as the ids of its files are needed afterwards.
  const row = table.get(id) as Record<string, unknown> | undefined;
  table.remove(id);
  for (const file of files) if (row?.[file]) services.files.remove(row[file] as string);
}

type OwnKind = { [K in Deletable]: RowOf<K> extends Owned ? K : never }[Deletable];

/** The operation that deletes the record of the caller's firm that its path names. */
export const deleteOwn = (kind: OwnKind) => (call: Call) => {
  deleteRecord(call, kind, call.own(call.tables[kind] as unknown as Rows<Owned>, call.id()).id);
  return done();
};
