import { Font } from '@react-pdf/renderer';
import { PDF_FONTS } from './pdfFonts';

const letters = new Intl.Segmenter();
const widths = new Map<string, number>();

function measure(text: string): number {
  const fonts = PDF_FONTS.map((fontFamily) => Font.getFont({ fontFamily, fontWeight: 400 })?.data);
  const latin = fonts[0];
  if (!latin) throw new Error('The fonts of the document are not loaded.');
  const codes = Array.from(text, (sign) => sign.codePointAt(0)!);
  const other = codes.find((code) => !latin.hasGlyphForCodePoint(code));
  const font = fonts.find((one) => other !== undefined && one?.hasGlyphForCodePoint(other));
  // Indic signs join to others of another width; Latin ones are counted, which is faster.
  if (font) return font.layout(text).advanceWidth / font.unitsPerEm;
  return codes.reduce((sum, code) => sum + latin.glyphForCodePoint(code).advanceWidth, 0) / latin.unitsPerEm;
}

/** As a share of the font's size. Lists repeat their words. */
function widthOf(word: string): number {
  let width = widths.get(word);
  if (width === undefined) widths.set(word, (width = measure(word)));
  return width;
}

/**
 * The lines of a text in a column, in points. A document that knows how high its rows are can fill its pages
 * by itself: left to the renderer, a table of 2,000 rows takes a minute. The fonts must be loaded.
 */
export function wrapText(text: string, width: number, fontSize: number): string[] {
  const most = (width / fontSize) * 0.99;
  const blank = widthOf(' ');
  const lines: string[] = [];
  let line = '';
  let used = 0;
  for (const word of text.split(/\s+/)) {
    const parts = widthOf(word) <= most ? [word] : Array.from(letters.segment(word), (one) => one.segment);
    for (const [index, part] of parts.entries()) {
      const isNewWord = index === 0 && line !== '';
      const longer = used + (isNewWord ? blank : 0) + widthOf(part);
      if (line && longer > most) {
        lines.push(line);
        line = part;
        used = widthOf(part);
      } else {
        line += isNewWord ? ` ${part}` : part;
        used = longer;
      }
    }
  }
  return [...lines, line];
}
