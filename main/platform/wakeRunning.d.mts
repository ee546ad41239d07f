/**
 * Gives TypeScript callers the types of the plain JavaScript module.
 */
export function socketAddress(profile: string): string;
export function wakeRunning(profile: string): Promise<boolean>;
