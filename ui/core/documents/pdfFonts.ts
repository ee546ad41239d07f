import { Font } from '@react-pdf/renderer';
import { asset } from '../files/asset';
import { keepLayouts } from './keepLayouts';
import './writeGlyphs';

const SCRIPTS = [
  'Devanagari',
  'Tamil',
  'Telugu',
  'Kannada',
  'Malayalam',
  'Gujarati',
  'Bengali',
  'Gurmukhi',
  'Arabic',
] as const;

const FAMILIES = [
  ['Inter', 'Inter_400Regular', 'Inter_700Bold'],
  ...SCRIPTS.map((script) => [
    `NotoSans${script}`,
    `NotoSans${script}_400Regular`,
    `NotoSans${script}_600SemiBold`,
  ]),
] as [family: string, regular: string, bold: string][];

/** Letters that a family lacks are taken from the next one, so a name shows in any of India's common scripts. */
export const PDF_FONTS = FAMILIES.map(([family]) => family);

/** Those whose letters occur in a document's content, as each one costs time. */
export function fontsFor(content: unknown): string[] {
  const text = JSON.stringify(content) ?? '';
  const found = SCRIPTS.filter((script) => new RegExp(`\\p{Script=${script}}`, 'u').test(text));
  return ['Inter', ...found.map((script) => `NotoSans${script}`)];
}

/** `base` is the page's address, which a worker has to be told. */
export function registerPdfFonts(base = document.baseURI): void {
  // The renderer takes whole addresses only.
  const addressOf = (file: string) => new URL(asset(`fonts/${file}.ttf`), base).href;
  for (const [family, regular, bold] of FAMILIES) {
    Font.register({
      family,
      fonts: [
        { src: addressOf(regular), fontWeight: 400 },
        { src: addressOf(bold), fontWeight: 700 },
      ],
    });
  }
  // The renderer's own last resort writes other letters in place of those that no font has.
  const known = Font.getRegisteredFonts();
  known.Helvetica = known.Inter!;
  Font.registerHyphenationCallback(breakWordsOver(30));
}

/** Resolves when they have arrived; the renderer asks again for one that failed. */
export const loadPdfFonts = (families: readonly string[]): Promise<unknown> =>
  Promise.allSettled(
    families.flatMap((fontFamily) =>
      [400, 700].map(async (fontWeight) => {
        await Font.load({ fontFamily, fontWeight });
        const font = Font.getFont({ fontFamily, fontWeight })?.data;
        if (!font) return;
        keepLayouts(font, fontFamily === 'Inter');
        // It leaves room for signs that Urdu hasn't: its lines would be twice as high as all others.
        if (fontFamily === 'NotoSansArabic')
          Object.defineProperties(font, { ascent: { value: 1000 }, descent: { value: -480 } });
      }),
    ),
  );

const letters = new Intl.Segmenter();

/** Words stay whole, except those longer than a line may be, such as a code: they can be broken anywhere. */
export const breakWordsOver = (length: number) => (word: string) =>
  // The renderer takes a word for two where its script or font changes, such as at a bracket, and would hyphenate it.
  (word.length <= length ? [word] : Array.from(letters.segment(word), ({ segment }) => segment)).map(
    (string) => ({ string, hyphen: null }),
  );
