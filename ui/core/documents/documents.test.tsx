// @vitest-environment node
import { inflateSync } from 'node:zlib';
import { Document, Font, Text, View } from '@react-pdf/renderer';
import { expect, it } from 'vitest';
import { readPdf, servePdfFonts } from '../../../tests/readPdf';
import { renderPdf } from './savePdf';

// Has to run before `PdfPage` is imported, which registers the fonts and begins to load Inter as
// soon as it is evaluated. Static imports would be evaluated before this call, hence the awaited
// ones below.
servePdfFonts();
const { PdfPage } = await import('./PdfPage');
const { loadPdfFonts } = await import('./pdfFonts');
const { PdfTable } = await import('./PdfTable');
const { PdfText } = await import('./PdfText');

const NAMES = ['₹1,200.50', 'தமிழ்', 'कमल', 'ಕನ್ನಡ', 'తెలుగు', 'മലയാളം', 'ગુજરાતી', 'বাংলা', 'ਪੰਜਾਬੀ'];

it('goes on over numbered pages, each with its head, its table head and whole rows', async () => {
  const rows = Array.from({ length: 60 }, (_, i) => i + 1);
  const document = (
    <Document>
      <PdfPage head={<Text>Sharma and Co</Text>} foot="Register">
        <Text>{NAMES.join(' ')}</Text>
        {/* So far down that only the table's head would still fit. */}
        <View style={{ height: 690 }} />
        <PdfTable
          rows={rows}
          columns={[
            { title: 'No', width: 20, cell: (row) => `first${row}`, total: 'Sum' },
            { title: 'Text', width: 60, cell: () => 'a long description '.repeat(9) },
            { title: 'End', width: 20, align: 'right', cell: (row) => `last${row}` },
          ]}
        />
      </PdfPage>
    </Document>
  );
  const pages = readPdf(new Uint8Array(await (await renderPdf(document)).arrayBuffer()));
  expect(pages.length).toBeGreaterThan(2);
  for (const name of NAMES) expect(pages[0]).toContain(name);
  // An A4 page is 842 points high; less the paddings of 30 and 52 and the 690 of the spacer, under
  // 70 remain. The table asks for 80 ahead, so it begins on the second page.
  expect(pages[0]).not.toContain('No\n');
  pages.forEach((page, i) => {
    expect(page).toContain('Sharma and Co');
    expect(page).toContain(`Register\nPage ${i + 1} of ${pages.length}`);
    if (i) expect(page).toContain('No\nText\nEnd\n');
    // The first and last cells of a row must be on the same page, or the two lists of numbers
    // differ.
    expect(page.match(/(?<=first)\d+/g)).toEqual(page.match(/(?<=last)\d+/g));
  });
  expect(pages.join('').match(/(?<=first)\d+/g)).toEqual(rows.map(String));
  expect(pages.at(-1)).toContain('Sum');
});

// A column of 24% holds about (535 * 0.24 - 10) / 4.5 = 26 letters a line, or 789 on 30 lines.
// This text has 5489, so `isTorn` lets the row wrap; kept whole, it would lose its end.
it('tears a row that is higher than a page, and loses none of its text', async () => {
  const words = Array.from({ length: 700 }, (_, i) => `word${i}`);
  const document = (
    <Document>
      <PdfPage>
        <PdfTable rows={[words.join(' ')]} columns={[{ title: 'Text', width: 24, cell: (text) => text }]} />
      </PdfPage>
    </Document>
  );
  const pages = readPdf(new Uint8Array(await (await renderPdf(document)).arrayBuffer()));
  expect(pages.join('').match(/word\d+/g)).toEqual(words);
  expect(pages.length).toBeGreaterThan(2);
});

// The emoji is two UTF-16 units long, so its box is followed by a character without width: the
// text keeps the length that the renderer counts.
it('writes an empty box for a letter that no font has, a blank for a tab, and nothing for invisible marks', async () => {
  const document = (
    <Document>
      <PdfPage content="">
        <Text>{'Plot 5\tArea 漢 😀 \u202a98\u202c'}</Text>
      </PdfPage>
    </Document>
  );
  const [page] = readPdf(new Uint8Array(await (await renderPdf(document)).arrayBuffer()));
  expect(page!.replace(/\s+/g, ' ').trim()).toBe('Plot 5 Area □ □ 98');
});

it('puts the dots of Urdu letters over them', async () => {
  await loadPdfFonts(['NotoSansArabic']);
  const font = Font.getFont({ fontFamily: 'NotoSansArabic', fontWeight: 400 })!.data!;
  // As the renderer asks for it, and as it stands on paper.
  const turned = font.layout('ریٹرن', undefined, undefined, undefined, 'ltr');
  const shown = font.layout('ریٹرن');
  const places = (run: typeof shown) => run.positions.map(({ xOffset, xAdvance }) => [xOffset, xAdvance]);
  // For `ltr`, `keepLayouts` shapes Arabic script as `rtl` and then reverses the run, so reversing
  // it once more must give the plain layout. `places` builds new arrays; the kept runs stay as
  // they are.
  expect(places(turned).reverse()).toEqual(places(shown));
});

/** The commands that draw the first page. */
async function drawingOf(document: Parameters<typeof renderPdf>[0]): Promise<string> {
  // Latin-1 turns each byte into one character and back, so the packed streams survive the search
  // as text.
  const file = Buffer.from(await (await renderPdf(document)).arrayBuffer()).toString('latin1');
  return [...file.matchAll(/stream\n([\s\S]*?)\nendstream/g)]
    .map(([, packed]) => inflateSync(Buffer.from(packed!, 'latin1')).toString('latin1'))
    .find((content) => content.includes(' TJ'))!;
}

it('sets the lower halves and dots of Bengali letters where the font wants them', async () => {
  const text = 'ক্লু';
  const document = (
    <Document>
      <PdfPage content={text}>
        <Text style={{ fontSize: 10 }}>{text}</Text>
      </PdfPage>
    </Document>
  );
  const page = await drawingOf(document);

  const { glyphs, positions } = Font.getFont({ fontFamily: 'NotoSansBengali' })!.data!.layout(text);
  let pen = 0;
  // The pen moves by the advance alone; the offset shifts just the one glyph, so it is added to
  // the place where the glyph began.
  const wanted = positions.map(({ xAdvance, xOffset, yOffset }) => {
    pen += xAdvance;
    return [pen - xAdvance + xOffset, yOffset];
  });
  pen = 0;
  let rise = 0;
  const drawn: number[][] = [];
  // Picks out three things in order: a rise before `Ts`, a number before a glyph string, and the
  // glyph string itself.
  for (const [, raised, moved] of page.matchAll(/(\S+) Ts|(-?[\d.]+(?= <)|<\w+>)/g)) {
    // `Ts` is in points. At font size 10, one point is 100 thousandths of the size, so a rise of
    // 1.2 becomes 120.
    if (raised) rise = Number(raised) * 100;
    else if (moved!.startsWith('<')) {
      drawn.push([Math.round(pen), Math.round(rise)]);
      pen += glyphs[drawn.length - 1]!.advanceWidth;
    } else pen -= Number(moved);
  }
  // Without a raised or lowered glyph in the sample, the comparison below would prove nothing
  // about heights.
  expect(wanted.some(([, height]) => height)).toBe(true);
  expect(drawn).toEqual(wanted);
});

/** A text in lines of many widths. */
const narrowed = (text: string) => (
  <Document>
    <PdfPage>
      {Array.from({ length: 30 }, (_, i) => (
        <PdfText key={i} style={{ width: 90 + i * 4 }}>
          {text}
        </PdfText>
      ))}
    </PdfPage>
  </Document>
);

it('writes no hyphen into a name that ends with a bracket, however narrow its line', async () => {
  // The text has no hyphen of its own, so one found in the file was added at a break. The lines
  // are 90 to 206 points wide.
  const document = narrowed('மாதாந்திர கணக்கு (ஏப்ரல்) வரித் தாக்கல் (GST) மற்றும் கட்டணம்');
  const pages = readPdf(new Uint8Array(await (await renderPdf(document)).arrayBuffer()));
  expect(pages.join('')).not.toContain('-');
});

it('begins no line with a full stop, which has another font than the letters before it', async () => {
  const drawing = await drawingOf(narrowed('மாதாந்திர கணக்கு. வரித் தாக்கல், மற்றும் கட்டணம். நன்றி.'));
  // Takes the glyphs of each `TJ` that is drawn at x = 0, where a line begins.
  const beginnings = [...drawing.matchAll(/1 0 0 1 0 [\d.]+ cm\n[^[]*\[(.*)\] TJ/g)].map(
    ([, glyphs]) => glyphs,
  );
  // Guards the next check, which an empty list would pass. More matches than the 30 texts also
  // show that some were wrapped.
  expect(beginnings.length).toBeGreaterThan(30);
  // A full stop in a font of its own is drawn as a run of one glyph, four hex digits; none may
  // begin a line.
  expect(beginnings.filter((glyphs) => /^<\w{4}>$/.test(glyphs!))).toEqual([]);
});
