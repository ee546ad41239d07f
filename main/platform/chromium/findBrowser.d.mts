/**
 * Types for findBrowser.mjs, so that TypeScript code can import it.
 */
export const browserHint: string;
export function findBrowser(): string | undefined;
