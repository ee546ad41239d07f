export type WorkbookCell = string | number | null | undefined;

/** The writer keeps its texts in a plain object, where "constructor" and the like are taken. */
export const toCell = (value: WorkbookCell) =>
  typeof value === 'string' && value in Object.prototype ? `${value} ` : value || value === 0 ? value : null;
