/*
 * Adapts the rows of a schedule to a picker that knows only values and labels, and turns its
 * choice back into rows. The two field names let the same component serve clients, assignees and
 * reviewers.
 */
import { AutoCompleteV2 } from '@/core/controls/selects/AutoCompleteV2';
import type { OptionItem } from '@/core/types/optionItem';
import { keepRows } from './scheduleFields';

interface Props<R> {
  id: string;
  label: string;
  data: OptionItem<number>[];
  rows: readonly R[] | undefined;
  /** What holds the chosen id and its name. */
  fields: [id: keyof R, name: keyof R];
  /**
   * Receives the whole new list, not just the row added or removed.
   */
  onChange: (rows: R[]) => void;
}

/** Picks the clients or people of a schedule. */
export function RowPicker<R extends { id?: number }>({ id, label, data, rows, fields, onChange }: Props<R>) {
  // With clientId and clientName, a row of client 12 named "Acme" is shown as value 12 and label
  // "Acme". The present rows go to keepRows together with the choice, because a row can hold more
  // than these two fields, such as its own id.
  const [idField, nameField] = fields;
  return (
    <AutoCompleteV2
      id={id}
      placeholder={label}
      data={data}
      selected={(rows ?? []).map((row) => ({
        value: Number(row[idField]),
        label: String(row[nameField]),
      }))}
      onSelectedChange={(chosen) => onChange(keepRows(rows, chosen, idField, nameField))}
    />
  );
}
