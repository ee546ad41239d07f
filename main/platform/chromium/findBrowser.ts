/*
 * Lists the places where a browser may be installed on the given platform and returns the first
 * that can be run. Environment and platform are parameters, so a caller can ask on behalf of
 * another system.
 */
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];

const MAC = ['Google Chrome', 'Chromium', 'Microsoft Edge'].map(
  (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
);

const WINDOWS = ['Google\\Chrome\\Application\\chrome.exe', 'Microsoft\\Edge\\Application\\msedge.exe'];

export const NO_BROWSER =
  'Kestrova needs Chromium, Google Chrome or Microsoft Edge: install one (on Debian or Ubuntu "sudo apt install chromium"), or name its program in KESTROVA_BROWSER.';

/** The program of an installed browser, or undefined. */
export function findBrowser(env = process.env, platform = process.platform): string | undefined {
  // A named program that can't be run gives undefined; the search doesn't fall back to an
  // installed one.
  if (env.KESTROVA_BROWSER) return [env.KESTROVA_BROWSER].find(canRun);
  return candidates(env, platform).find(canRun);
}

function candidates(env: NodeJS.ProcessEnv, platform: NodeJS.Platform): string[] {
  if (platform === 'darwin') return MAC;
  if (platform === 'win32') {
    const roots = [env.PROGRAMFILES, env['PROGRAMFILES(X86)'], env.LOCALAPPDATA];
    return roots.flatMap((root) => (root ? WINDOWS.map((program) => join(root, program)) : []));
  }
  // An empty entry would turn into a bare name, looked up in the current directory.
  const folders = (env.PATH ?? '').split(delimiter).filter(Boolean);
  // Names count before folders: chromium in the last folder precedes google-chrome in the first.
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
}

function canRun(program: string): boolean {
  try {
    accessSync(program, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
