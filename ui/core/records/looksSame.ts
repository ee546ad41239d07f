/** An untouched field is absent, an emptied one "", and plain selects turn numbers into texts: all the same to a reader. */
const asRead = (_: string, value: unknown) => {
  if (value === '' || value === null || value === false) return undefined;
  return typeof value === 'number' ? String(value) : value;
};

/** Whether the user would see no difference: of records and of their fields alike. */
export const looksSame = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify([one], asRead) === JSON.stringify([other], asRead);
