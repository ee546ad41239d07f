/** Something that a list offers to do; taking it chooses nothing. */
export interface Offer {
  value: number;
  label: string;
  run: () => void;
}

/** The offer to add the first record of an empty list. No record and no "all" entry has its value. */
export const addFirst = (label: string, add: () => void): Offer => ({
  value: -2,
  label: `+ ${label}`,
  run: add,
});

/** The choices of a select or, while there are none, the offer to add the first. */
export const orAddFirst = <O extends { value?: number; label: string }>(
  options: O[],
  label: string | false,
  add: () => void,
): (O | Offer)[] => (options.length || !label ? options : [addFirst(label, add)]);
