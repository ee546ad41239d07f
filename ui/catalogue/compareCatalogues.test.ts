/*
 * Loads the texts of all languages once and holds every translation against English and against
 * the rules of its own language. Small made-up catalogues first show that the two checking
 * functions report what they should, since an empty list of faults from the real texts proves
 * little otherwise.
 */
import { describe, expect, it } from 'vitest';
import { allowedDifferences } from './allowedDifferences';
import { loadCatalogue } from './catalogues';
import { en } from './en';
import { compareCatalogues, listTexts, type TextTree } from './compareCatalogues';
import { findRuleFaults } from './languageRules';
import { languages } from './languages';

const texts = new Map<string, Map<string, string>>();
// Awaited at the top of the module, so the map is full before any case runs; `textsOf` relies on
// that.
for (const { code } of languages) texts.set(code, listTexts((await loadCatalogue(code)) as TextTree));
const textsOf = (code: string) => texts.get(code)!;
const english = textsOf('en');

it('reports every kind of difference from English', () => {
  const texts = (tree: TextTree) => listTexts(tree);
  const base = texts({
    a: { one: '{{x}} of {{y}}', two: '<b>Hi</b>', three: 'x', four: 'y' },
    b: { c: { d: 'z' } },
  });
  const other = texts({
    a: { one: '{{y}}: {{x}}', two: 'Hi', three: '{{x}}', four: ' ' },
    e: { f: 'w', g: 'v' },
  });
  // 'a.one' passes although its placeholders changed places, because they are sorted before they
  // are compared. 'e.g' is excused by the allowed extras. Faults come in the order of the English
  // keys, with the extra keys last.
  expect(compareCatalogues(base, other, { extra: ['e.g'] })).toEqual([
    'a.two: other tags than in English',
    'a.three: other placeholders than in English',
    'a.four: empty',
    'b.c.d: missing',
    'e.f: not in English',
  ]);
  expect(compareCatalogues(base, base)).toEqual([]);
});

describe('the catalogues', () => {
  it('join every namespace of the English files, each from one file', () => {
    const files = import.meta.glob<TextTree>('./en/*.json', { eager: true, import: 'default' });
    // The left side keeps repeats, so a namespace held by two files fails here just as a file not
    // joined in `en` does.
    expect(Object.values(files).flatMap(Object.keys).sort()).toEqual(Object.keys(en).sort());
  });

  const translated = languages.filter(({ code }) => code !== 'en');
  it('agree with English in keys, placeholders and tags', () => {
    for (const { code } of translated)
      expect(compareCatalogues(english, textsOf(code), allowedDifferences[code]), code).toEqual([]);
  });

  it('keep the rules that a program can see', () => {
    const texts = new Map([
      ['a.stop', 'सहेजें.'],
      ['a.digits', '५ टास्क'],
      ['a.same', 'Save'],
      ['a.joiner', 'क\u200Cर'],
    ]);
    // English is 'Save' under each key, so only 'a.same' equals it. Hindi has no `virama` in its
    // rules, so any joiner is reported.
    expect(findRuleFaults('hi', new Map([...texts].map(([key]) => [key, 'Save'])), texts)).toEqual([
      'a.stop: ends with "."',
      'a.digits: figures are written 0 to 9',
      'a.same: still English',
      'a.joiner: a zero-width non-joiner out of place',
    ]);
    for (const { code } of translated)
      if (code !== 'en') expect(findRuleFaults(code, english, textsOf(code)), code).toEqual([]);
  });

  it('close every tag they open', () => {
    for (const { code } of languages)
      for (const [key, text] of textsOf(code)) {
        // Self-closing tags are passed over. Names are sorted, so the counts must match but the
        // nesting is not checked.
        const open = [...text.matchAll(/<(\w+)(?![^>]*\/>)[^>]*>/g)].map(([, tag]) => tag).sort();
        const closed = [...text.matchAll(/<\/(\w+)>/g)].map(([, tag]) => tag).sort();
        expect(closed, `${code} ${key}`).toEqual(open);
      }
  });
});
