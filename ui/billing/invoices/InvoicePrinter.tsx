/*
 * Lays out a tax invoice as a PDF document from data that is handed in complete, apart from the
 * seller's name and address, which fall back to those of the logged-in company. Lines without a
 * name are dropped first, and the table, its font size and the round off all work on what is left.
 * Totals are taken from the invoice and not added up again, so the summary adds a round off row
 * where the printed parts miss the total by a few paise. Tax shows as two halves or as one sum,
 * depending on what splitGst returns for the two states.
 */
import { Document, Image, View } from '@react-pdf/renderer';
import type { ReactNode } from 'react';
import { PdfPage } from '@/core/documents/PdfPage';
import { PdfTable, type PdfColumn } from '@/core/documents/PdfTable';
import { PdfText } from '@/core/documents/PdfText';
import { localDateFormat } from '@/core/format/dates';
import { convertNumberToWords } from '@/core/money/convertNumberToWords';
import { subtractMoney, sumMoney, toPaise } from '@/core/money/paise';
import { formatRupees } from '@/core/money/rupeeText';
import { splitGst } from '@/core/money/splitGst';
import { getUserCompanyAddress, getUserCompanyName } from '@/core/session/loginStore';
import { htmlToText } from '@/core/text/htmlToText';
import type { Client } from '@/core/types/client';
import type { BillingEntity } from '@/core/types/billingEntity';
import type { Invoice, InvoiceItem } from '@/core/types/invoice';
import { hasName } from '@/core/rules/invoiceLines';

/** A billing company with the bank details of the account that the invoice names. */
export type PrintSettings = Partial<BillingEntity> & { upiId?: string };

export interface InvoicePrinterProps {
  invoice: Invoice;
  client?: Client;
  /**
   * Last resort for the buyer's name, after the client's own and the one stored on the invoice.
   */
  clientName: string;
  companyName?: string | null;
  companyAddress?: string | null;
  companyEmail?: string | null;
  registrationNumber?: string | null;
  companyStateId?: number | null;
  /** The buyer's state with its code, such as "33-Tamil Nadu". */
  placeOfSupply?: string;
  /**
   * Missing bank details print as a label with a blank, since their fallback is a space, which
   * counts as a value. The UPI ID has no such fallback, so its row disappears when there is none.
   */
  invoiceSettings?: PrintSettings;
  /** Pictures as data addresses. */
  logoSrc?: string;
  /**
   * Without a picture the signatory line moves up under the seller's name, with a gap of 8 above
   * it in place of 4.
   */
  signatureSrc?: string;
}

const INK = '#000000';
const LINE = `1pt solid ${INK}`;
/**
 * Has no top edge, so that stacked rows share one line between them instead of drawing two.
 * Whatever starts a stack has to draw the top itself, as the empty views with borderTop do.
 */
const sides = { borderLeft: LINE, borderRight: LINE, borderBottom: LINE } as const;
const box = { border: LINE, marginBottom: 5 } as const;
const bold = { fontWeight: 700 } as const;
const heading = { ...bold, marginBottom: 2 } as const;

const Bold = ({ children }: { children: ReactNode }) => <PdfText style={bold}>{children}</PdfText>;
const Line = ({ children }: { children: ReactNode }) => (
  <PdfText style={{ marginBottom: 1 }}>{children}</PdfText>
);

/**
 * Two equal columns in one box that does not break across pages. The last box on the page drops
 * its bottom margin.
 */
const Halves = ({ left, right, last = false }: { left: ReactNode; right: ReactNode; last?: boolean }) => (
  <View wrap={false} style={{ ...box, flexDirection: 'row', ...(last ? { marginBottom: 0 } : {}) }}>
    <View style={{ width: '50%', padding: 6, borderRight: LINE }}>{left}</View>
    <View style={{ width: '50%', padding: 6 }}>{right}</View>
  </View>
);

/**
 * The label takes the room that is left and the amount has a fixed width, which keeps the amounts
 * of stacked rows in one column.
 */
const SummaryRow = ({ label, amount, isTotal }: { label: string; amount: string; isTotal?: boolean }) => (
  <View
    style={{
      flexDirection: 'row',
      ...sides,
      ...(isTotal ? bold : {}),
    }}
  >
    <PdfText style={{ flexGrow: 1, padding: 5 }}>{label}</PdfText>
    <PdfText style={{ width: 100, padding: 5, textAlign: 'right' }}>{amount}</PdfText>
  </View>
);

/**
 * The widths add up to 100, so widening one column means narrowing another. Where a column has a
 * total, it belongs to the row that closes the table.
 */
const itemColumns = (invoice: Invoice, items: InvoiceItem[]): PdfColumn<InvoiceItem>[] => [
  { title: '#', width: 4, cell: (_, i) => i + 1 },
  { title: 'Item name', width: 24, cell: ({ item }) => item.trim(), total: 'Total' },
  { title: 'HSN', width: 10, align: 'center', cell: ({ hsnCode }) => hsnCode },
  {
    title: 'Quantity',
    width: 10,
    align: 'center',
    // The total beneath is cut to six decimals and turned back into a number, which removes the
    // noise of binary fractions: 0.1 + 0.2 prints as 0.3. A missing quantity counts as 0.
    cell: ({ qty }) => qty,
    total: Number(items.reduce((sum, { qty }) => sum + (qty || 0), 0).toFixed(6)),
  },
  { title: 'Price/ Unit', width: 13, align: 'right', cell: ({ amount }) => formatRupees(amount) },
  { title: 'Discount', width: 13, align: 'right', cell: ({ discount }) => formatRupees(discount) },
  {
    title: 'GST',
    width: 13,
    align: 'right',
    // The rate goes on a second line under the tax, and is left out when there is no tax to
    // explain.
    cell: ({ tax, taxPercentage }) =>
      tax > 0 ? `${formatRupees(tax)}\n(${taxPercentage}%)` : formatRupees(tax),
  },
  {
    title: 'Amount',
    width: 13,
    align: 'right',
    // The column's total is the invoice's own, not a sum of the lines, so it agrees with the Total
    // row of the summary.
    cell: ({ totalAmount }) => formatRupees(totalAmount),
    total: formatRupees(invoice.totalAmount),
  },
];

/**
 * Room for one amount, in the same unit as the font size: divided by a text's width in font sizes,
 * it gives the largest size that fits.
 */
const AMOUNT_WIDTH = 62;

/** Amounts from ten lakh on need smaller digits to stand whole in their columns. */
function tableFontSize(invoice: Invoice, items: InvoiceItem[]): number {
  // Gathers the amounts of the four money columns. The invoice's total joins them below, so the
  // list of widths has an entry even when there are no lines.
  const amounts = items.flatMap((line) => [line.amount, line.discount, line.tax, line.totalAmount]);
  // Of the font's size a digit takes two thirds, a comma or point less than a third.
  const widths = [invoice.totalAmount, ...amounts].map((amount) =>
    [...formatRupees(amount)].reduce((sum, sign) => sum + (/[,.-]/.test(sign) ? 0.3 : 0.66), 0),
  );
  // The widest amount decides for the whole table. ₹14,34,897.50 has ten wide signs and three
  // narrow ones, 6.6 + 0.9 = 7.5, and 62 / 7.5 gives about 8.3. ₹7,00,000.00 comes to 6.84 and
  // would allow 9.06, so the upper limit of 9 holds.
  return Math.min(9, AMOUNT_WIDTH / Math.max(...widths));
}

/**
 * What a total that was typed differs from its printed parts, as the price of one piece has whole paise only. A
 * greater difference is no rounding: a discount took more than its line was worth.
 */
function roundOffOf({ amount, discount, tax, totalAmount }: Invoice, items: InvoiceItem[]): number {
  // Positive when the total is more than amount less discount plus tax, negative when it is less;
  // the row prints it with that sign.
  const difference = subtractMoney(totalAmount, sumMoney([amount, -discount, tax]));
  // Allows one paisa for each piece, with part pieces counted as whole, and one more for each
  // line. A single line of 3 pieces may be off by 4 paise, so a difference of 1 paisa is printed,
  // while one of 30 rupees gives 0 and no row.
  const most = items.reduce((sum, { qty }) => sum + Math.ceil(qty) + 1, 0);
  return Math.abs(toPaise(difference)) <= most ? difference : 0;
}

/** Terms of up to so many lines stand on one page; longer ones would leave much of it empty. */
const MOST_WHOLE_LINES = 25;
/**
 * An estimate for deciding about page breaks, not a measured width; the text itself is not cut at
 * this length.
 */
const LETTERS_OF_LINE = 110;
/**
 * Counts the lines that the terms will roughly fill. A blank line counts as one, and a line of 111
 * letters as two.
 */
const linesOf = (text: string): number =>
  text.split('\n').reduce((sum, line) => sum + Math.ceil((line.length || 1) / LETTERS_OF_LINE), 0);

/** The firm's own tax invoice on A4. */
export function InvoicePrinter({
  invoice,
  client,
  clientName,
  companyName,
  companyAddress,
  companyEmail,
  registrationNumber,
  companyStateId,
  placeOfSupply,
  invoiceSettings = {},
  logoSrc,
  signatureSrc,
}: InvoicePrinterProps) {
  // The blank line kept for writing is left out here. Use this list and not invoice.invoiceItems
  // for whatever is printed or measured by line.
  const items = invoice.invoiceItems.filter(hasName);
  const sellerName = companyName || getUserCompanyName() || '';
  // An address typed over several lines is printed as one, with each run of line breaks turned
  // into a single space.
  const sellerAddress = (companyAddress || getUserCompanyAddress() || '').replace(/[\r\n]+/g, ' ').trim();
  // The buyer's state on the invoice goes before the client's, and a state of 0 counts as missing.
  // The result holds sgst and cgst only when the tax is to be halved, which the summary finds out
  // by looking for the sgst key.
  const split = splitGst(invoice.tax, companyStateId, invoice.stateId || client?.stateId);
  const tax = formatRupees(invoice.tax);
  const roundOff = roundOffOf(invoice, items);
  // Terms that come out empty once they are plain text also give way to the closing words, so the
  // box under the heading is not left bare.
  const terms = htmlToText(invoiceSettings.terms) || 'Thanks for doing business with us!';

  // Holds the seller's name, address and terms in their final form, so PdfPage gets them as they
  // are printed, fallbacks included.
  const content = [
    invoice,
    client,
    clientName,
    placeOfSupply,
    sellerName,
    sellerAddress,
    terms,
    invoiceSettings,
  ];
  // The outer frame is fixed, so it is drawn on every page. Blocks with wrap set to false move to
  // the next page as a whole. The block with the balance and the terms may break only when the
  // terms exceed 25 lines; the empty view with minPresenceAhead then sends the heading on unless
  // some room follows it. The terms box moves up by 1 to lay its top edge over the line of the
  // Balance row.
  return (
    <Document title={`Tax Invoice ${invoice.invoiceNumber}`.trim()} author={sellerName}>
      <PdfPage name={invoice.invoiceNumber} content={content} style={{ padding: 18 }}>
        <View
          fixed
          style={{ position: 'absolute', top: 10, left: 10, right: 10, bottom: 10, border: LINE }}
        />
        <PdfText style={{ ...bold, fontSize: 14, textAlign: 'center', marginTop: 4, marginBottom: 10 }}>
          Tax Invoice
        </PdfText>

        <View wrap={false} style={{ ...box, padding: 6, flexDirection: 'row', alignItems: 'center' }}>
          {logoSrc && (
            <Image
              src={logoSrc}
              style={{ height: 48, minWidth: 48, maxWidth: 130, marginRight: 12, objectFit: 'contain' }}
            />
          )}
          <View style={{ flex: 1 }}>
            <PdfText style={{ ...bold, fontSize: 16, color: '#333333', marginBottom: 2 }}>
              {sellerName}
            </PdfText>
            <Line>{sellerAddress}</Line>
            <Line>
              Email: <Bold>{companyEmail}</Bold>
            </Line>
            <Line>GSTIN: {registrationNumber}</Line>
          </View>
        </View>

        <Halves
          left={
            <>
              <PdfText style={heading}>Bill To:</PdfText>
              <Line>{client?.name || invoice.clientName || clientName}</Line>
              <Line>{invoice.address || client?.address}</Line>
              <Line>Contact No: {client?.mobile}</Line>
              {client?.email && <Line>Email: {client.email}</Line>}
              {client?.gstin && <Line>GSTIN: {client.gstin}</Line>}
            </>
          }
          right={
            <>
              <PdfText style={heading}>Invoice Details:</PdfText>
              <Line>No: {invoice.invoiceNumber}</Line>
              <Line>Date: {localDateFormat(invoice.invoiceDate)}</Line>
              {placeOfSupply && <Line>Place of Supply: {placeOfSupply}</Line>}
            </>
          }
        />

        <View style={{ marginBottom: 5 }}>
          <PdfTable
            columns={itemColumns(invoice, items)}
            rows={items}
            rule={INK}
            fontSize={tableFontSize(invoice, items)}
            headFontSize={10}
          />
        </View>

        <View wrap={false}>
          <View style={{ borderTop: LINE }} />
          <SummaryRow label="Sub Total" amount={formatRupees(invoice.amount)} />
          {invoice.discount > 0 && (
            <SummaryRow label="Discount" amount={`- ${formatRupees(invoice.discount)}`} />
          )}
          {'sgst' in split ? (
            <>
              <SummaryRow label="SGST" amount={formatRupees(split.sgst)} />
              <SummaryRow label="CGST" amount={formatRupees(split.cgst)} />
              <SummaryRow label="Total Tax" amount={tax} />
            </>
          ) : (
            <SummaryRow label="Tax" amount={tax} />
          )}
          {roundOff !== 0 && <SummaryRow label="Round Off" amount={formatRupees(roundOff)} />}
          <SummaryRow label="Total" amount={formatRupees(invoice.totalAmount)} isTotal />
          <View style={{ ...sides, marginBottom: 5, padding: 6 }}>
            <PdfText style={{ marginBottom: 2 }}>Invoice Amount in Words:</PdfText>
            <Bold>{convertNumberToWords(invoice.totalAmount || 0)}</Bold>
          </View>
        </View>

        <View wrap={linesOf(terms) > MOST_WHOLE_LINES}>
          <View style={{ borderTop: LINE }} />
          <SummaryRow label="Received" amount={formatRupees(invoice.receivedAmount)} />
          <SummaryRow
            label="Balance"
            amount={formatRupees(subtractMoney(invoice.totalAmount, invoice.receivedAmount))}
          />
          {/* Keeps the heading from standing alone at the end of a page. */}
          <View minPresenceAhead={60} />
          <View style={{ ...box, marginTop: -1, padding: 6 }}>
            <PdfText style={{ ...bold, marginBottom: 4 }}>Terms & Conditions:</PdfText>
            <PdfText>{terms}</PdfText>
          </View>
        </View>

        <Halves
          last
          left={
            <>
              <PdfText style={{ ...bold, marginBottom: 4 }}>Bank Details:</PdfText>
              {(
                [
                  ['Name', invoiceSettings.bankName || ' '],
                  ['Account No.', invoiceSettings.bankAccountNumber || ' '],
                  ['IFSC code', invoiceSettings.bankIFSCCode || ' '],
                  ["Account holder's name", invoiceSettings.bankAccountHolder || ' '],
                  ['UPI ID', invoiceSettings.upiId],
                ] as const
              ).map(
                ([label, value]) =>
                  value && (
                    <PdfText key={label} style={{ marginBottom: 2 }}>
                      {label} : <Bold>{value}</Bold>
                    </PdfText>
                  ),
              )}
            </>
          }
          right={
            <View style={{ alignItems: 'flex-end' }}>
              <PdfText style={{ ...bold, marginBottom: 8, textAlign: 'right' }}>For {sellerName}:</PdfText>
              {signatureSrc && (
                <Image src={signatureSrc} style={{ width: 100, height: 40, objectFit: 'contain' }} />
              )}
              <PdfText style={{ marginTop: signatureSrc ? 4 : 8 }}>Authorized Signatory</PdfText>
            </View>
          }
        />
      </PdfPage>
    </Document>
  );
}
