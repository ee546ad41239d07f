export const root: string;
export const browserHint: string;
export function installDependencies(): void;
export function buildUi(): void;
export function findBrowser(): string | undefined;
export function tool(name: string, bin: string): string;
export function run(command: string, args: string[], options?: object): void;
