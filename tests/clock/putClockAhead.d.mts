/**
 * Types the function that moves the global clock; repeated calls add up.
 */
export function putClockAhead(ahead: number): void;
