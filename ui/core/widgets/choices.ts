/** A choice as selects take it; the first of a list may stand for "none" and carry no value. */
export interface Choice<V> {
  value?: V;
  label: string;
}

const keyOf = (value: unknown) => (value == null ? '' : `=${String(value)}`);

const indexes = new WeakMap<readonly Choice<unknown>[], Map<string, number>>();

/** Place of the first choice with this value, a number being equal to its text; -1 when there is none. */
export function findChoice(choices: readonly Choice<unknown>[], value: unknown): number {
  let index = indexes.get(choices);
  if (!index) {
    index = new Map();
    // From the end, so that the first of two equal values stays.
    for (let i = choices.length - 1; i >= 0; i--) index.set(keyOf(choices[i]?.value), i);
    indexes.set(choices, index);
  }
  return index.get(keyOf(value)) ?? -1;
}

/** The choices whose label contains the text, letter case aside. */
export function searchChoices<C extends Choice<unknown>>(choices: readonly C[], text: string): readonly C[] {
  const asked = text.trim().toLowerCase();
  return asked ? choices.filter(({ label }) => label?.toLowerCase().includes(asked)) : choices;
}
