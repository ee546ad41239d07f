/**
 * Types the setup helpers, which are plain JavaScript, for the TypeScript scripts that import the
 * project's root, installation, builds and tools.
 */
export const root: string;
export { browserHint, findBrowser } from '../main/platform/chromium/findBrowser.mjs';
export function installDependencies(): void;
export function buildUi(): void;
export function buildPrograms(): void;
export function tool(name: string, bin: string): string;
export function run(command: string, args: string[], options?: object): void;
