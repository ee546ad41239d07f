/** Works something out once for each row, however often the list is filtered. A changed row must be a new one. */
export function perRow<R extends object, T>(workOut: (row: R) => T): (row: R) => T {
  const known = new WeakMap<R, { value: T }>();
  return (row) => {
    let entry = known.get(row);
    if (!entry) known.set(row, (entry = { value: workOut(row) }));
    return entry.value;
  };
}
