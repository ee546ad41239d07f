/*
 * Adds up the gzipped sizes of the scripts and styles that the built index.html names, with the
 * text catalogues counted apart. It reads dist/ui, so the build has to be there first.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { root } from '../ready.mjs';

const LIMIT_KB = 250;

/** What the browser has to fetch before the first screen, gzipped, without the text catalogues. */
export function measureFirstLoad(): string[] {
  const folder = join(root, 'dist/ui');
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  // Files that scripts load later are not named in the page and so do not count.
  const files = [...page.matchAll(/(?:src|href)="(\.\/assets\/[^"]+\.(?:js|css))"/g)].map(
    (found) => found[1] ?? '',
  );
  // Each file is compressed by itself. The sum is rounded before the limit is checked, so 250.4 kB
  // still passes.
  const size = (names: string[]) =>
    Math.round(
      names.reduce((sum, name) => sum + gzipSync(readFileSync(join(folder, name))).length, 0) / 1000,
    );
  const isText = (name: string) => name.includes('/texts-');
  const own = size(files.filter((name) => !isText(name)));
  return [
    `First load: ${own} kB gzipped (at most ${LIMIT_KB}), texts ${size(files.filter(isText))} kB${own > LIMIT_KB ? '  TOO LARGE' : ''}`,
  ];
}
