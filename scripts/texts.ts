// Prints what the translations lack and which English texts no screen asks for.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { allowedDifferences } from '../ui/catalogue/allowedDifferences';
import { compareCatalogues, listTexts } from '../ui/catalogue/compareCatalogues';
import { languages } from '../ui/catalogue/languages';
import { root } from './ready.mjs';
import { findBareKeys, findUnusedKeys, readScreens } from './textUse';

const ui = join(root, 'ui');

/**
 * Merges a language's JSON files into one list of texts. A folder that doesn't exist gives an
 * empty list, and where two files share a top-level key the later one replaces the whole entry.
 */
function readTexts(code: string) {
  const folder = join(ui, 'catalogue', code);
  const files = existsSync(folder) ? readdirSync(folder).filter((file) => file.endsWith('.json')) : [];
  return listTexts(
    Object.assign({}, ...files.map((file) => JSON.parse(readFileSync(join(folder, file), 'utf8')))),
  );
}

function print(title: string, lines: readonly string[]) {
  console.log(`\n${title}: ${lines.length || 'none'}`);
  for (const line of lines) console.log(`  ${line}`);
}

const english = readTexts('en');
console.log(`English: ${english.size} texts`);
for (const { code, label } of languages) {
  // English is the measure for the others, so it isn't compared with itself.
  if (code === 'en') continue;
  const texts = readTexts(code);
  // No texts at all counts as a translation not begun and gets one line instead of a comparison.
  if (texts.size === 0) console.log(`${label}: not translated yet, shows English`);
  else
    print(
      `${label}, ${texts.size} texts, to mend`,
      compareCatalogues(english, texts, allowedDifferences[code]),
    );
}

/**
 * The same sources serve both directions: keys asked for that English lacks, and English keys that
 * nothing asks for.
 */
const screens = readScreens(ui);
print('Asked for without any text', findBareKeys(screens, english));
print('English texts that no screen names', findUnusedKeys(screens, english.keys()));
