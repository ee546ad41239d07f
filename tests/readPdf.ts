/*
 * Turns PDF bytes back into text without a PDF library, and lets PDFs be made in plain Node.
 * Reading goes from the file's objects to each page, then to its fonts and its content stream,
 * whose glyph codes are translated through the current font's table. It relies on the exact layout
 * matched by the patterns and is no general PDF reader.
 */
import { readFileSync } from 'node:fs';
import { inflateSync } from 'node:zlib';

/**
 * The texts of a finished PDF, page by page, as a reader's search finds them. Reads what the app's own renderer
 * writes: packed streams and fonts that list the letters of their glyphs.
 */
export function readPdf(bytes: Uint8Array): string[] {
  // Latin-1 maps each byte to one character and back, so packed streams survive being searched as
  // text.
  const file = Buffer.from(bytes).toString('latin1');
  const objects = new Map<string, string>();
  for (const [, id, body] of file.matchAll(/(?:^|\n)(\d+) 0 obj\n([\s\S]*?)\nendobj/g))
    objects.set(id!, body!);
  // An unknown id gives an empty text, so later searches find nothing instead of throwing.
  const get = (id: string | undefined) => objects.get(id ?? '') ?? '';
  const reference = (body: string, name: string) => new RegExp(`/${name} (\\d+) 0 R`).exec(body)?.[1];
  const stream = (id: string | undefined) => {
    const packed = /stream\n([\s\S]*)\nendstream/.exec(get(id))?.[1];
    return packed ? inflateSync(Buffer.from(packed, 'latin1')).toString('latin1') : '';
  };
  // Four hex digits make one UTF-16 unit: 00660069 becomes "fi", two letters for one glyph.
  const letters = (hex: string) =>
    hex.replace(/\s/g, '').replace(/.{4}/g, (code) => String.fromCharCode(parseInt(code, 16)));

  const glyphsOf = (fontId: string) => {
    const glyphs = new Map<number, string>();
    // A range lists letters for consecutive codes: <0003> <0005> [<0041> <0042> <0043>] gives 3 =
    // A, 4 = B, 5 = C.
    for (const [, start, list] of stream(reference(get(fontId), 'ToUnicode')).matchAll(
      /<(\w+)> <\w+> \[([^\]]*)\]/g,
    )) {
      let code = parseInt(start!, 16);
      for (const [, hex] of list!.matchAll(/<([^>]*)>/g)) glyphs.set(code++, letters(hex!));
    }
    return glyphs;
  };

  // The word boundary keeps out the /Pages node. Pages come in the order of their objects in the
  // file.
  const pages = [...objects.values()].filter((body) => /\/Type \/Page\b/.test(body));
  return pages.map((page) => {
    const resources = get(reference(page, 'Resources')) || page;
    const fonts = new Map(
      [...resources.matchAll(/\/(F\d+) (\d+) 0 R/g)].map(([, name, id]) => [name, glyphsOf(id!)]),
    );
    // A chosen font stays in force until the next Tf, so it is kept across the pieces of text.
    let glyphs: Map<number, string> | undefined;
    let text = '';
    for (const [, font, shown] of stream(reference(page, 'Contents')).matchAll(
      /\/(F\d+) [\d.]+ Tf|\[([^\]]*)\] TJ/g,
    )) {
      if (font) glyphs = fonts.get(font);
      else {
        for (const [, hex] of shown!.matchAll(/<(\w+)>/g)) {
          text += hex!.replace(/.{4}/g, (code) => glyphs?.get(parseInt(code, 16)) ?? '');
        }
        text += '\n';
      }
    }
    return text;
  });
}

/** Lets documents be made without a browser (`@vitest-environment node`): import this before them. */
export function servePdfFonts(): void {
  const assets = new URL('../ui/assets/', import.meta.url);
  Object.assign(globalThis, {
    document: { baseURI: 'http://localhost/' },
    fetch: async (address: string) =>
      new Response(readFileSync(new URL(`.${new URL(address).pathname}`, assets))),
  });
}
