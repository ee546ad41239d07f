import { Font } from '@react-pdf/renderer';
import { PDF_FONTS } from './pdfFonts';

/** What a `Canvas` of the renderer draws with, as far as tables need it. */
export interface PdfPainter {
  font: (font: unknown, size: number) => PdfPainter;
  fillColor: (colour: string) => PdfPainter;
  text: (text: string, x: number, y: number, options: object) => PdfPainter;
  rect: (x: number, y: number, width: number, height: number) => PdfPainter;
  fill: (colour: string) => PdfPainter;
}

interface TextLook {
  fontSize: number;
  colour: string;
  isBold?: boolean;
}

/** Letters, digits and signs that stand in the first font. */
const PLAIN = /^[\x20-\x7e]*$/;
const URDU = /\p{Script=Arabic}/u;
const letters = new Intl.Segmenter();
/** Inter's are of one height with all others but a hair. */
const MIDDLE = 0.36;

const fontOf = (fontFamily: string, isBold: boolean) =>
  Font.getFont({ fontFamily, fontWeight: isBold ? 700 : 400 })?.data;
type FontData = NonNullable<ReturnType<typeof fontOf>>;

/** Runs of one font each; a letter that no font has stays with the first. */
function runsOf(text: string, isBold: boolean): { font: FontData; text: string }[] {
  const latin = fontOf(PDF_FONTS[0]!, isBold);
  if (!latin) throw new Error('The fonts of the document are not loaded.');
  // Most of a list's lines: the other fonts need not be looked up.
  if (PLAIN.test(text)) return [{ font: latin, text }];
  const fonts = PDF_FONTS.map((family) => fontOf(family, isBold)).filter((font) => font != null);
  const runs: { font: FontData; text: string }[] = [];
  for (const { segment } of letters.segment(text)) {
    const has = (font: FontData) =>
      Array.from(segment).every((sign) => font.hasGlyphForCodePoint(sign.codePointAt(0)!));
    const last = runs.at(-1);
    // Words of Urdu follow each other from right to left, so a blank doesn't part them.
    const font = (segment === ' ' && last?.font) || (fonts.find(has) ?? latin);
    if (last?.font === font) last.text += segment;
    else runs.push({ font, text: segment });
  }
  return runs;
}

/** Writes one line whose middle is at `middle`. The renderer's own text takes several times as long. */
export function paintText(
  painter: PdfPainter,
  text: string,
  x: number,
  middle: number,
  look: TextLook,
): void {
  const { fontSize, colour, isBold = false } = look;
  painter.fillColor(colour);
  const runs = runsOf(text, isBold);
  for (const run of runs) {
    painter.font(run.font, fontSize).text(run.text, x, middle + MIDDLE * fontSize, {
      lineBreak: false,
      baseline: 'alphabetic',
      // Given any, even none, the words are set as one text, in their own direction.
      features: URDU.test(run.text) ? [] : undefined,
    });
    // Measuring costs as much as writing.
    if (run !== runs.at(-1)) x += (run.font.layout(run.text).advanceWidth / run.font.unitsPerEm) * fontSize;
  }
}
