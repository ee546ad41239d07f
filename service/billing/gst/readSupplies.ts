import { hasName, netOf } from '@/core/rules/invoiceLines';
import { toPaise } from '@/core/money/paise';
import type { Call } from '../../http/call';
import { isWithin } from '../../http/days';
import { cleanGstin, STATES } from '../../shared/fixedLists';
import { groupBy } from '../../shared/groupBy';
import type { InvoiceRow } from '../records';
import type { IssuedDocument } from './documentSeries';
import { readSellers, sellerStateOf } from './sellers';
import { financialYearOf, type ReturnPeriod } from './returnPeriod';
import { type Tax } from './sums';

export interface SuppliedLine extends Tax {
  item: string;
  hsnCode: string;
  qty: number;
  unit: string;
  rate: number;
}

export interface Supply {
  invoice: InvoiceRow;
  number: string;
  day: string;
  receiver: string;
  /** Empty for a client that is not registered. */
  gstin: string;
  /** "33-Tamil Nadu" */
  place: string;
  placeCode: string;
  isInterState: boolean;
  /** With tax. */
  value: number;
  lines: SuppliedLine[];
  /** Nothing when the billing company is known no more. */
  sellerGstin: string | undefined;
}

export interface Supplies {
  gstin: string;
  firm: string;
  period: ReturnPeriod;
  supplies: Supply[];
  /** Issued under another GSTIN, which has returns of its own. */
  others: Supply[];
  /** Every invoice under this GSTIN, without those of other years when the numbers began at 1 again. */
  documents: IssuedDocument[];
  /** Those that two invoices of the financial year have, in capitals. */
  doubles: Set<string>;
}

/**
 * The lines with their shares of the tax, equal for state and union. An odd paisa counts in both: the shares are those
 * of the sums so far, so that they add up to the halves printed on the invoice.
 */
function linesOf(invoice: InvoiceRow, isInterState: boolean): SuppliedLine[] {
  let [tax, halves] = [0, 0];
  return invoice.invoiceItems
    .filter((line) => hasName(line) || toPaise(line.totalAmount) !== 0)
    .map((line) => {
      const [own, before] = [toPaise(line.tax), halves];
      tax += own;
      halves = Math.ceil(tax / 2);
      const half = isInterState ? 0 : halves - before;
      return {
        item: line.item.trim(),
        hsnCode: line.hsnCode.trim(),
        qty: line.qty,
        unit: line.unit,
        rate: line.taxPercentage,
        // What a typed total was rounded off by is not taxed.
        taxable: netOf(line),
        igst: isInterState ? own : 0,
        cgst: half,
        sgst: half,
      };
    });
}

function documentsOf(invoices: InvoiceRow[], deleted: InvoiceRow[], period: ReturnPeriod): IssuedDocument[] {
  const read = (isCancelled: boolean) => (one: InvoiceRow) => ({
    number: one.invoiceNumber,
    isCancelled,
    isOfYear: financialYearOf(one.invoiceDate) === period.financialYear,
    isOfPeriod: isWithin(one.invoiceDate, period.from, period.to),
  });
  const issued = invoices.map(read(false));
  const ofYear = new Set(issued.filter(({ isOfYear }) => isOfYear).map(({ number }) => number));
  const begunAnew = issued.some(({ isOfYear, number }) => !isOfYear && ofYear.has(number));
  return [...issued, ...deleted.map(read(true))].filter(({ isOfYear }) => isOfYear || !begunAnew);
}

/** What the firm has invoiced in the period, as the returns want it. */
export function readSupplies(call: Call, period: ReturnPeriod): Supplies {
  const { company, companyId, tables } = call;
  const { firmGstin: gstin, sellerOf, gstinOf } = readSellers(call);
  const isOwn = ({ invoiceSettingsId }: InvoiceRow) => gstinOf(invoiceSettingsId) === gstin;
  const invoices = tables.invoices.of(companyId);
  const ownInvoices = invoices.filter(isOwn);
  const sameYear = ownInvoices.filter(
    ({ invoiceDate }) => financialYearOf(invoiceDate) === period.financialYear,
  );
  const all = invoices
    .filter(({ invoiceDate }) => isWithin(invoiceDate, period.from, period.to))
    .sort((a, b) => a.invoiceDate.localeCompare(b.invoiceDate) || a.id - b.id)
    .map((invoice): Supply => {
      const seller = sellerOf(invoice.invoiceSettingsId);
      const client = tables.clients.get(invoice.clientId);
      const state = STATES.find(({ id }) => id === invoice.stateId);
      const sellerState = sellerStateOf(seller, company);
      const isInterState = !sellerState || sellerState !== invoice.stateId;
      return {
        invoice,
        number: invoice.invoiceNumber,
        day: invoice.invoiceDate.slice(0, 10),
        receiver: client?.name || invoice.clientName || '',
        gstin: cleanGstin(client?.gstin),
        place: state ? `${state.code}-${state.name}` : '',
        placeCode: state?.code ?? '',
        isInterState,
        value: toPaise(invoice.totalAmount),
        lines: linesOf(invoice, isInterState),
        sellerGstin: gstinOf(invoice.invoiceSettingsId),
      };
    });
  return {
    gstin,
    firm: company.name,
    period,
    supplies: all.filter((supply) => supply.sellerGstin === gstin),
    others: all.filter((supply) => supply.sellerGstin !== gstin),
    documents: documentsOf(ownInvoices, tables.invoices.deletedOf(companyId).filter(isOwn), period),
    doubles: new Set(
      groupBy(sameYear, ({ invoiceNumber }) => invoiceNumber.toUpperCase())
        .filter((same) => same.length > 1)
        .map(([one]) => one!.invoiceNumber.toUpperCase()),
    ),
  };
}
