import type { Font } from '@react-pdf/renderer';

type LoadedFont = NonNullable<NonNullable<ReturnType<typeof Font.getFont>>['data']>;

type Shape = (
  text: string,
  features?: string[],
  script?: string,
  language?: string,
  direction?: string,
) => ReturnType<LoadedFont['layout']>;

/** As many as a long list has texts; the window may stay open for days. */
const KEPT_LAYOUTS = 20_000;

const NO_WIDTH = '\u200b';

/** What stands for a sign that no font has: as long in the text, as the renderer counts it. */
function standIn(sign: string): string {
  if (/\p{Cc}/u.test(sign)) return ' ';
  // Accents, joiners and the marks that phones put around numbers.
  const shown = /[\p{Cf}\p{M}]/u.test(sign) ? NO_WIDTH : '□';
  return shown.padEnd(sign.length, NO_WIDTH);
}

/**
 * Lists repeat their names, and shaping a text takes more time than all else: each is shaped once. The last font
 * also gets what none has.
 */
export function keepLayouts(font: LoadedFont, isLast: boolean): void {
  if (Object.hasOwn(font, 'layout')) return;
  const shape: Shape = font.layout.bind(font);
  const has = (sign: string) => font.hasGlyphForCodePoint(sign.codePointAt(0)!);

  const layout: Shape = (text, features, script, language, direction) => {
    const shown = isLast ? text.replace(/[^ -~]/gu, (sign) => (has(sign) ? sign : standIn(sign))) : text;
    // The renderer has Urdu shaped from left to right and turns it round itself: its dots would leave their letters.
    const isTurned = direction === 'ltr' && /\p{Script=Arabic}/u.test(text) && /\p{L}/u.test(text);
    const run = shape(shown, features, script, language, isTurned ? 'rtl' : direction);
    // The renderer forgets heights.
    run.glyphs = run.glyphs.map((glyph, index) => {
      const rise = run.positions[index]!.yOffset;
      return rise ? Object.create(glyph, { rise: { value: rise } }) : glyph;
    });
    if (isTurned) {
      run.glyphs.reverse();
      run.positions.reverse();
    }
    return run;
  };

  const known = new Map<string, ReturnType<Shape>>();
  font.layout = (...how: unknown[]) => {
    const key = JSON.stringify(how);
    const run = known.get(key) ?? layout(...(how as Parameters<Shape>));
    if (known.size > KEPT_LAYOUTS) known.clear();
    known.set(key, run);
    return run;
  };
}
