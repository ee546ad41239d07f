/**
 * Gives TypeScript the signatures of functions written in plain JavaScript.
 */
export function faultOf(file: string, source: string): string | undefined;
export function findCircles(imports: Iterable<readonly [string, string]>): string[][];
export function fileOf(file: string, source: string): string | undefined;
