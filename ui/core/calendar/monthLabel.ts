/** "September 2025", in the computer's own language. */
export const monthLabel = (date: Date): string =>
  date.toLocaleDateString(undefined, { month: 'long', year: 'numeric' });
