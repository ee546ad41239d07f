/*
 * Takes the path in KESTROVA_BROWSER as it stands, else searches PATH, else tries fixed install
 * paths of macOS and Windows.
 */
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The installed browser engine, or nothing. KESTROVA_BROWSER names another one. */
export function findBrowser() {
  if (process.env.KESTROVA_BROWSER) return process.env.KESTROVA_BROWSER;
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    // The order of folders counts before that of names: google-chrome in the first folder wins
    // over chromium in the second.
    for (const name of names) if (existsSync(join(folder, name))) return join(folder, name);
  }
  // Empty defaults, because join throws on undefined where these variables aren't set.
  const { ProgramFiles = '', LOCALAPPDATA = '' } = process.env;
  return [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
    join(ProgramFiles, 'Google/Chrome/Application/chrome.exe'),
    join(`${ProgramFiles} (x86)`, 'Microsoft/Edge/Application/msedge.exe'),
    join(LOCALAPPDATA, 'Google/Chrome/Application/chrome.exe'),
  ].find((path) => existsSync(path));
}

export const browserHint =
  'No browser engine found: install Chromium, Chrome or Edge (Debian: apt-get install chromium), or name one in KESTROVA_BROWSER.';
