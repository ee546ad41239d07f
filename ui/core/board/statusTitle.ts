/** "InProgress" reads "In Progress". */
export const statusTitle = (name: string): string =>
  name
    .replace(/([A-Z])/g, ' $1')
    .replace(/\s+/g, ' ')
    .trim();
