import { foldText } from './matchesText';

/** The rows whose folded text holds what is asked for. Over a long list `textOf` is `perRow`. */
export function searchRows<R>(rows: readonly R[], textOf: (row: R) => string, search: string): readonly R[] {
  const asked = foldText(search.trim());
  return asked ? rows.filter((row) => textOf(row).includes(asked)) : rows;
}
