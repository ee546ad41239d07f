/** Texts by namespace and key, groups of keys included. */
export interface TextTree {
  [key: string]: string | TextTree;
}

/** Keys in which a language may differ from English. */
export interface AllowedDifferences {
  missing?: readonly string[];
  extra?: readonly string[];
}

/** The texts of a catalogue by full key. */
export function listTexts(tree: TextTree, path = ''): Map<string, string> {
  const texts = new Map<string, string>();
  for (const [key, value] of Object.entries(tree)) {
    if (typeof value === 'string') texts.set(path + key, value);
    else for (const [inner, text] of listTexts(value, `${path}${key}.`)) texts.set(inner, text);
  }
  return texts;
}

const marks = (text: string, pattern: RegExp) => (text.match(pattern) ?? []).sort().join(' ');
const PLACEHOLDER = /\{\{.*?\}\}/g;
const TAG = /<\/?[a-z\d][^>]*>/gi;

/** What a translation lacks, adds or writes with other placeholders or tags than English does. */
export function compareCatalogues(
  english: Map<string, string>,
  translated: Map<string, string>,
  allowed: AllowedDifferences = {},
): string[] {
  const faults: string[] = [];
  for (const [key, text] of english) {
    const translation = translated.get(key);
    if (translation === undefined) {
      if (!allowed.missing?.includes(key)) faults.push(`${key}: missing`);
    } else if (!translation.trim()) {
      faults.push(`${key}: empty`);
    } else {
      if (marks(text, PLACEHOLDER) !== marks(translation, PLACEHOLDER))
        faults.push(`${key}: other placeholders than in English`);
      if (marks(text, TAG) !== marks(translation, TAG)) faults.push(`${key}: other tags than in English`);
    }
  }
  for (const key of translated.keys())
    if (!english.has(key) && !allowed.extra?.includes(key)) faults.push(`${key}: not in English`);
  return faults;
}
