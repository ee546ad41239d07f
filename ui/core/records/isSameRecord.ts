/** An untouched field is absent, an emptied one "", and plain selects turn numbers into texts: all the same to a reader. */
const asRead = (_: string, value: unknown) => {
  if (value === '' || value === null || value === false) return undefined;
  return typeof value === 'number' ? String(value) : value;
};

export const isSameRecord = (one: object, other: object): boolean =>
  JSON.stringify(one, asRead) === JSON.stringify(other, asRead);
