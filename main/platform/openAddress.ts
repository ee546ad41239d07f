import { spawn } from 'node:child_process';

/** Opens an address with the system's default program; started directly, so that no shell reads it. */
export function openAddress(address: string): void {
  const [program, ...args] = opener(address);
  const child = spawn(program, args, { detached: true, stdio: 'ignore' });
  child.on('error', (failure) => console.error(`A link could not be opened: ${failure.message}`));
  child.unref();
}

function opener(address: string): [string, ...string[]] {
  if (process.platform === 'darwin') return ['open', address];
  if (process.platform === 'win32') return ['rundll32', 'url.dll,FileProtocolHandler', address];
  return ['xdg-open', address];
}
