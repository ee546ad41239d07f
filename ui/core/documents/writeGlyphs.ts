import PDFDocument from 'pdfkit';

interface Glyph {
  id: number;
  advanceWidth: number;
  codePoints: number[];
  /** How far it stands above the line, in units of the font. */
  rise?: number;
}

/** In points. */
interface Position {
  xAdvance: number;
  xOffset: number;
}

interface Writer {
  _fontSize: number;
  _font: {
    id: string;
    scale: number;
    widths: number[];
    unicode: number[][];
    subset: { includeGlyph: (id: number) => number };
    ref: () => unknown;
  };
  page: { height: number; fonts: Record<string, unknown> };
  save: () => void;
  restore: () => void;
  transform: (...matrix: number[]) => void;
  addContent: (command: string) => void;
}

const short = (value: number) => Number(value.toFixed(3));

/**
 * Writes a run of shaped letters. The renderer's own way loses how far a sign stands from its letter, which puts the
 * dots of Urdu and the lower halves of Bengali letters beside them; it leaves the work to this one if there is one.
 */
function writeGlyphs(this: Writer, glyphs: Glyph[], positions: Position[], x: number, y: number): void {
  const { _font: font, _fontSize: size, page } = this;
  const parts: string[] = [];
  let rise = 0;
  const flush = () => parts.length && this.addContent(`[${parts.splice(0).join(' ')}] TJ`);

  this.save();
  this.transform(1, 0, 0, -1, 0, page.height);
  page.fonts[font.id] ??= font.ref();
  this.addContent(`BT\n1 0 0 1 ${short(x)} ${short(page.height - y)} Tm\n/${font.id} ${short(size)} Tf`);
  // Moves count in thousandths of the font's size, to the left.
  let move = 0;
  for (const [index, glyph] of glyphs.entries()) {
    const { xAdvance, xOffset } = positions[index]!;
    const code = font.subset.includeGlyph(glyph.id);
    const width = (font.widths[code] ??= glyph.advanceWidth * font.scale);
    font.unicode[code] ??= glyph.codePoints;
    const above = ((glyph.rise ?? 0) * font.scale * size) / 1000;
    if (above !== rise) {
      flush();
      this.addContent(`${short(above)} Ts`);
      rise = above;
    }
    move -= (xOffset * 1000) / size;
    if (Math.abs(move) > 0.01) parts.push(String(short(move)));
    parts.push(`<${code.toString(16).padStart(4, '0')}>`);
    move = width - ((xAdvance - xOffset) * 1000) / size;
  }
  flush();
  this.addContent('ET');
  this.restore();
}

Object.assign(PDFDocument.prototype, { glyphs: writeGlyphs });
