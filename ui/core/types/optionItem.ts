/** One choice of a select, tag picker or toggle; two choices are the same when their values are equal. */
export interface OptionItem<V extends number | string = number | string> {
  value: V;
  label: string;
}
