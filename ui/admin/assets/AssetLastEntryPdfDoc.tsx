/*
 * Lays out a one-page PDF of a single asset register entry: a heading, one label and value row for
 * each field, and a line for the signature. The entry supplies the names, the description and the
 * direction, while the status and the date arrive as finished text. The same rows serve as the
 * content handed to PdfPage and as the lines drawn on it.
 */
import { Document, View } from '@react-pdf/renderer';
import { PdfPage } from '@/core/documents/PdfPage';
import { PdfText } from '@/core/documents/PdfText';
import type { AssetRegisterEntry } from '@/core/types/asset';

interface Props {
  entry: AssetRegisterEntry;
  /** As the dialog shows them. */
  status: string;
  date: string;
}

/** One page with a line to sign on. */
export function AssetLastEntryPdfDoc({ entry, status, date }: Props) {
  // The optional third item colours the value; only In/Out sets it, the others fall back to
  // '#222'. Labels double as React keys, so no two rows may share one. An empty or missing value
  // prints as '-'.
  const rows: [label: string, value: string | null | undefined, colour?: string][] = [
    ['Asset', entry.assetName],
    ['Client', entry.clientName],
    ['In/Out', status, entry.isIn ? '#1a7f37' : '#dc3545'],
    ['In/Out Date', date],
    ['Description', entry.description],
    ['Created By', entry.createdBy],
  ];
  return (
    <Document title="Last Asset Register Entry">
      <PdfPage content={rows} style={{ backgroundColor: '#ffffff' }}>
        <PdfText style={{ marginBottom: 20, fontSize: 16, fontWeight: 700, textAlign: 'center' }}>
          Last Asset Register Entry
        </PdfText>
        {rows.map(([label, value, colour = '#222']) => (
          <View
            key={label}
            style={{ flexDirection: 'row', paddingVertical: 8, borderBottom: '1pt solid #e0e0e0' }}
          >
            <PdfText style={{ width: '35%', fontSize: 10, fontWeight: 700, color: '#444' }}>{label}</PdfText>
            <PdfText style={{ flex: 1, fontSize: 10, color: colour }}>{value || '-'}</PdfText>
          </View>
        ))}
        <View wrap={false} style={{ alignItems: 'flex-end', marginTop: 40 }}>
          <View style={{ width: 160, borderTop: '1pt solid #444', paddingTop: 4 }}>
            <PdfText style={{ fontSize: 9, textAlign: 'right' }}>Signature</PdfText>
          </View>
        </View>
      </PdfPage>
    </Document>
  );
}
