/**
 * Types the data folder check: one line of fault, or undefined.
 */
export function dataFault(folder: string): string | undefined;
