/** Meets what would add a field to a row; the row's own fields refuse by themselves. */
const guard: object = new Proxy(Object.prototype, {
  set(_, field) {
    throw new TypeError(`Rows are changed with the table's update, not in place: ${String(field)}`);
  },
});

function freeze(value: unknown) {
  if (!value || typeof value !== 'object' || Object.isFrozen(value)) return;
  Object.freeze(value);
  Object.values(value).forEach(freeze);
}

/** Gives a row these values. */
export function setFields<T extends object>(row: T, values: Partial<T>): T {
  for (const [field, value] of Object.entries(values)) {
    freeze(value);
    Object.defineProperty(row, field, { value, enumerable: true, configurable: true, writable: false });
  }
  return row;
}

/** A row that can only be read: a change in place would never reach the disk, so it fails at once. */
export const sealRow = <T extends object>(values: T): T => setFields(Object.create(guard) as T, values);
