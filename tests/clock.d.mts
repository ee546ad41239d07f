/**
 * Types for the tests' clock: its lead in milliseconds, and the function that sets it ahead.
 */
export const clockAhead: number;
export function putClockAhead(ahead: number): void;
