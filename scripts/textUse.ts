import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';

/** The source files of the screens, without tests and the catalogue itself. */
export function readScreens(ui: string): string[] {
  return readdirSync(ui, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.(test|d)\.tsx?$/.test(file))
    .filter((file) => !file.startsWith(`catalogue${sep}`))
    .map((file) => readFileSync(join(ui, file), 'utf8'));
}

const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** The keys that no screen names, in full or as a family such as `leadCalls.status.${state}`. */
export function findUnusedKeys(sources: readonly string[], keys: Iterable<string>): string[] {
  const named = new Set<string>();
  const families = new Set<string>();
  for (const source of sources) {
    for (const [, text = ''] of source.matchAll(/['"`]([a-z]\w*\.[^'"`\s$]*)['"`]/gi)) {
      named.add(text);
      // A text that ends in a separator is the beginning of keys put together elsewhere.
      if (/[._]$/.test(text)) families.add(`${escaped(text)}.+`);
    }
    for (const [, text = ''] of source.matchAll(/`([a-z]\w*\.[^`\s]*\$\{[^`]*)`/gi))
      families.add(
        text
          .split(/\$\{[^}]*\}/)
          .map(escaped)
          .join('.+'),
      );
  }
  // Keys such as `${texts}.title`, whose beginning a table gives as `texts: 'zohoInvoice'`.
  const starts = sources.flatMap((source) =>
    [...source.matchAll(/texts: '(\w+)'/gi)].map(([, start]) => start),
  );
  for (const source of starts.length ? sources : [])
    for (const [, text = ''] of source.matchAll(/`\$\{[\w.]*texts\}(\.[^`\s]*(?:\$\{[^}]*\}[^`\s]*)*)`/gi))
      families.add(
        `(?:${starts.join('|')})${text
          .split(/\$\{[^}]*\}/)
          .map(escaped)
          .join('.+')}`,
      );
  const family = families.size ? new RegExp(`^(?:${[...families].join('|')})$`) : undefined;
  return [...keys].filter((key) => !named.has(key) && !family?.test(key));
}

/** Keys without a text that are asked for without a default text either, so that the bare key would show. */
export function findBareKeys(sources: readonly string[], texts: { has(key: string): boolean }): string[] {
  const asked = sources.flatMap((source) =>
    [
      ...source.matchAll(/\bt\(\s*['"`]([a-z]\w*\.[^'"`\s$]+)['"`]\s*(?:,\s*\{([^}]*)\}\s*)?,?\s*\)/gi),
    ].filter(([, , values = '']) => !values.includes('defaultValue')),
  );
  return [...new Set(asked.map(([, key = '']) => key))].filter((key) => !texts.has(key));
}
