import { looksSame } from './looksSame';
import { withTheirOthers, type Together } from './together';

/**
 * The fields of a record that were changed since it was `opened`. A whole record is sent to be stored: laid over
 * the newest one, these leave in place what colleagues have changed meanwhile.
 */
export function changesOf<T extends object>(edited: T, opened: T, together: Together<T> = []): Partial<T> {
  const keys = Object.keys({ ...opened, ...edited }) as (keyof T)[];
  const changed = withTheirOthers(
    keys.filter((key) => !looksSame(edited[key], opened[key])),
    together,
  );
  return Object.fromEntries([...changed].map((key) => [key, edited[key]])) as Partial<T>;
}
