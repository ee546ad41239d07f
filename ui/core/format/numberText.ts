const formats = new Map<number, Intl.NumberFormat>();

/** A figure in lakhs and crores, "4,34,452.6", on every computer. */
export function numberText(value: number, decimals = 2): string {
  let format = formats.get(decimals);
  if (!format) {
    format = new Intl.NumberFormat('en-IN', { maximumFractionDigits: decimals });
    formats.set(decimals, format);
  }
  return format.format(value);
}
