import { Font } from '@react-pdf/renderer';
import { asset } from '../files/asset';

const FAMILIES = [
  ['Inter', 'Inter_400Regular', 'Inter_700Bold'],
  ...['Devanagari', 'Tamil', 'Telugu', 'Kannada', 'Malayalam'].map((script) => [
    `NotoSans${script}`,
    `NotoSans${script}_400Regular`,
    `NotoSans${script}_600SemiBold`,
  ]),
] as [family: string, regular: string, bold: string][];

/** Letters that a family lacks are taken from the next one, so a name shows in any of the UI's languages. */
export const PDF_FONTS = FAMILIES.map(([family]) => family);

/** The renderer takes whole addresses only. Tests read the same files from the disk. */
const addressOf = (file: string) => new URL(asset(`fonts/${file}.ttf`), document.baseURI).href;

export function registerPdfFonts(sourceOf = addressOf): void {
  for (const [family, regular, bold] of FAMILIES) {
    Font.register({
      family,
      fonts: [
        { src: sourceOf(regular), fontWeight: 400 },
        { src: sourceOf(bold), fontWeight: 700 },
      ],
    });
  }
  Font.registerHyphenationCallback(breakLongWord);
  // They arrive while the document's own data is still being read; one that fails is asked for again.
  for (const fontFamily of PDF_FONTS)
    for (const fontWeight of [400, 700]) Font.load({ fontFamily, fontWeight }).catch(() => undefined);
}

const letters = new Intl.Segmenter();

/** Words stay whole; only one that may be wider than its cell, such as a long code, can be broken anywhere. */
function breakLongWord(word: string) {
  if (word.length <= 12) return [word];
  return Array.from(letters.segment(word), ({ segment }) => ({ string: segment, hyphen: null }));
}
