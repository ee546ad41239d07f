import type { OptionItem } from '@/core/types/optionItem';

interface Named {
  id: number;
  name: string;
}
interface Person {
  id: number;
  fullName?: string | null;
  userName?: string | null;
}

const none: OptionItem<number>[] = [];

/** Makes the choices once for each list, so that a select keeps its index of them. */
function optionsBy<T extends { id: number }>(labelOf: (record: T) => string) {
  const made = new WeakMap<readonly T[], OptionItem<number>[]>();
  return (records: readonly T[] | undefined): OptionItem<number>[] => {
    if (!Array.isArray(records)) return none;
    let options = made.get(records);
    if (!options) {
      options = records.map((record: T) => ({ value: record.id, label: labelOf(record) }));
      made.set(records, options);
    }
    return options;
  };
}

/** Records with a name as the choices of a select. */
export const asOptions = optionsBy<Named>(({ name }) => name);

/** Users as the choices of a select. */
export const asUserOptions = optionsBy<Person>(({ fullName, userName }) => fullName || userName || '');
