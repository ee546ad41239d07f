import type { OptionItem } from '@/core/types/optionItem';

type Value = string | number | null | undefined;
type Listed = Omit<OptionItem, 'value'> & { value?: Value };

const byValue = new WeakMap<readonly Listed[], Map<unknown, Listed>>();
const byText = new WeakMap<readonly Listed[], Map<unknown, Listed>>();

/** The first choice of each value. Built once for a list, since many selects share one long list. */
function indexOf(
  cache: WeakMap<readonly Listed[], Map<unknown, Listed>>,
  options: readonly Listed[],
  keyOf: (value: Value) => unknown,
) {
  let index = cache.get(options);
  if (!index) {
    index = new Map();
    for (const option of options) {
      const key = keyOf(option.value);
      if (!index.has(key)) index.set(key, option);
    }
    cache.set(options, index);
  }
  return index;
}

export function findOption<O extends Listed>(options: readonly O[], value: Value): O | undefined {
  return indexOf(byValue, options, (own) => own).get(value) as O | undefined;
}

/** As `findOption`, but a number equals its text, and null equals undefined. */
export function findOptionByText<O extends Listed>(options: readonly O[], value: Value): O | undefined {
  const keyOf = (own: Value) => (own == null ? undefined : String(own));
  return indexOf(byText, options, keyOf).get(keyOf(value)) as O | undefined;
}
