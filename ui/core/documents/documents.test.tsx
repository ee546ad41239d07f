// @vitest-environment node
import { Document, Text, View } from '@react-pdf/renderer';
import { expect, it } from 'vitest';
import { readPdf, servePdfFonts } from '../../../tests/readPdf';
import { renderPdf } from './savePdf';

servePdfFonts();
const { PdfPage } = await import('./PdfPage');
const { PdfTable } = await import('./PdfTable');

const NAMES = ['₹1,200.50', 'தமிழ்', 'कमल', 'ಕನ್ನಡ', 'తెలుగు', 'മലയാളം'];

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
  expect(pages[0]).not.toContain('No\n');
  pages.forEach((page, i) => {
    expect(page).toContain('Sharma and Co');
    expect(page).toContain(`Register\nPage ${i + 1} of ${pages.length}`);
    if (i) expect(page).toContain('No\nText\nEnd\n');
    expect(page.match(/(?<=first)\d+/g)).toEqual(page.match(/(?<=last)\d+/g));
  });
  expect(pages.join('').match(/(?<=first)\d+/g)).toEqual(rows.map(String));
  expect(pages.at(-1)).toContain('Sum');
});

it('writes no hyphen into a name that ends with a bracket, however narrow its line', async () => {
  const widths = Array.from({ length: 30 }, (_, i) => 90 + i * 4);
  const document = (
    <Document>
      <PdfPage>
        {widths.map((width) => (
          <Text key={width} style={{ width }}>
            மாதாந்திர கணக்கு (ஏப்ரல்) வரித் தாக்கல் (GST) மற்றும் கட்டணம்
          </Text>
        ))}
      </PdfPage>
    </Document>
  );
  const pages = readPdf(new Uint8Array(await (await renderPdf(document)).arrayBuffer()));
  expect(pages.join('')).not.toContain('-');
});
