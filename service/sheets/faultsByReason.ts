/** "Rows 3, 5-9: The title is missing." for each reason once, in the order of their first rows. */
export function faultsByReason(faults: readonly { row: number; message: string }[]): string[] {
  const reasons = new Map<string, [first: number, last: number][]>();
  for (const { row, message } of faults) {
    const ranges = reasons.get(message) ?? [];
    const last = ranges.at(-1);
    if (last?.[1] === row - 1) last[1] = row;
    else ranges.push([row, row]);
    reasons.set(message, ranges);
  }
  return Array.from(reasons, ([message, ranges]) => {
    const rows = ranges.map(([first, last]) => (first === last ? `${first}` : `${first}-${last}`)).join(', ');
    return `${/^\d+$/.test(rows) ? 'Row' : 'Rows'} ${rows}: ${message}`;
  });
}
