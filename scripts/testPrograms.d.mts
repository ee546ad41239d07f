/**
 * Types the search for Debian packages whose programs the path lacks.
 */
export function missingPackages(): string[];
