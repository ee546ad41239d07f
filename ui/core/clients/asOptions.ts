import type { OptionItem } from '../types/optionItem';

interface Named {
  id: number;
  name: string;
}

const made = new WeakMap<readonly Named[], OptionItem<number>[]>();

/** The records as choices of a select; the same list for the same records, so that the select keeps its index. */
export function asOptions(records: readonly Named[] | undefined): OptionItem<number>[] {
  if (!Array.isArray(records)) return none;
  let options = made.get(records);
  if (!options) {
    options = records.map(({ id, name }) => ({ value: id, label: name }));
    made.set(records, options);
  }
  return options;
}

const none: OptionItem<number>[] = [];
