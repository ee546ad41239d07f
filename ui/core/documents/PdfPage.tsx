import { Page, Text, View } from '@react-pdf/renderer';
import type { ComponentProps, ReactNode } from 'react';
import { fontsFor, loadPdfFonts, PDF_FONTS, registerPdfFonts } from './pdfFonts';

registerPdfFonts();
// They arrive while the document's own data is still being read.
void loadPdfFonts(['Inter']);

interface PdfPageProps {
  /** Stands at the top of every page. */
  head?: ReactNode;
  /** Stands at the bottom of every page, beside the page number. */
  foot?: ReactNode;
  /** Stands before the page numbers, so that the sheets of one document find together. */
  name?: string;
  /** The data that the page shows: only the fonts of its letters are loaded then, else all. */
  content?: unknown;
  style?: ComponentProps<typeof View>['style'];
  children: ReactNode;
}

const MARGIN = 30;
const FOOT_HEIGHT = 22;

const footLine = { position: 'absolute', bottom: MARGIN - 8, color: '#666666', fontSize: 8 } as const;

/**
 * An A4 page in the document fonts that goes on over as many pages as its content needs; these are then numbered.
 * Give texts no `lineHeight`: the renderer multiplies it anew for the page number, which then vanishes.
 */
export function PdfPage({ head, foot, name, content, style, children }: PdfPageProps) {
  const fonts = content === undefined ? PDF_FONTS : fontsFor(content);
  void loadPdfFonts(fonts);
  return (
    <Page
      size="A4"
      style={[
        {
          fontFamily: fonts,
          fontSize: 9,
          padding: MARGIN,
          paddingBottom: MARGIN + FOOT_HEIGHT,
        },
        ...[style ?? []].flat(),
      ]}
    >
      {head && <View fixed>{head}</View>}
      {children}
      <Text fixed style={{ ...footLine, left: MARGIN }}>
        {foot}
      </Text>
      <Text
        fixed
        style={{ ...footLine, right: MARGIN }}
        render={({ pageNumber, totalPages }) =>
          totalPages > 1 ? `${name ? `${name} · ` : ''}Page ${pageNumber} of ${totalPages}` : ''
        }
      />
    </Page>
  );
}
