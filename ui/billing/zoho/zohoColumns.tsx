/*
 * Builds the column definitions for the grid of Zoho documents. Formatters and cell renderers turn
 * the stored values into texts, pills and buttons and leave the row data as it is. The product's
 * `texts` prefix selects the wording, and `onIssue` is passed down to the row actions.
 */
import type { ColDef, ICellRendererParams, ValueFormatterParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import { localDateFormat } from '@/core/format/dates';
import { zohoAmount } from './zohoAmount';
import { zohoDocumentTypes, type ZohoDocument } from '@/core/rules/zohoDocument';
import type { ZohoProduct } from './zohoProducts';
import { ZohoRowActions } from './ZohoRowActions';

const GREY = '#6c757d';
const BLUE = '#0d6efd';

/**
 * Keys are in lower case and also serve as the list of statuses that have a text: a new key here
 * needs a matching `status_` entry in the catalogue.
 */
export const zohoStatusColours: Record<string, string> = {
  draft: GREY,
  sent: BLUE,
  viewed: BLUE,
  overdue: '#dc3545',
  paid: '#28a745',
  partially_paid: '#ffc107',
  void: GREY,
};

type Value = ValueFormatterParams<ZohoDocument>;

/**
 * Any falsy value becomes dashes, an empty text as well as null.
 */
const orDashes = ({ value }: Value) => value || '--';
const asDate = ({ value }: Value) => localDateFormat(value) || '--';
/**
 * The currency comes from the row; without a row or a code, `zohoAmount` formats the value as
 * rupees.
 */
const asAmount = ({ value, data }: Value) => zohoAmount(value, data?.currency_code);

interface Options {
  texts: ZohoProduct['texts'];
  hasSeveralOrganizations: boolean;
  onIssue: (document: ZohoDocument) => void;
}

/** Filters and sorting work on the stored values, not on the texts shown. */
export function zohoColumns(
  t: TFunction,
  { texts, hasSeveralOrganizations, onIssue }: Options,
): ColDef<ZohoDocument>[] {
  // Each call of `zohoColumns` makes a new component type, so rebuilt columns mount their status
  // cells anew.
  const StatusCell = ({ value }: ICellRendererParams<ZohoDocument, string>) => {
    const status = (value ?? '').toLowerCase();
    if (!status) return null;
    // Texts of the catalogue are given by known keys only; what Zoho adds later shows as it came.
    const label =
      status in zohoStatusColours ? t(`${texts}.status_${status}` as 'zohoInvoice.status_draft') : value;
    // 'Paid' is looked up as 'paid' and gets its green and its text; an unlisted 'On_Hold' turns
    // grey and keeps its own spelling.
    return <StatusColourPill color={zohoStatusColours[status] ?? GREY} label={label ?? ''} />;
  };
  const amount = { minWidth: 110, valueFormatter: asAmount, type: 'rightAligned' };
  return [
    { field: 'invoice_number', headerName: t('columnDefs.invoiceNo'), minWidth: 115 },
    {
      field: 'document_type',
      headerName: t(`${texts}.colType`),
      minWidth: 122,
      flex: 1.7,
      // Everything but a proforma reads as an invoice, a missing type included.
      valueFormatter: ({ value }) =>
        value === zohoDocumentTypes.proforma
          ? t(`${texts}.documentTypeProforma`)
          : t(`${texts}.documentTypeInvoice`),
    },
    { field: 'customer_name', headerName: t('columnDefs.client'), minWidth: 140, flex: 3 },
    {
      field: 'organization_name',
      headerName: t(`${texts}.organization`),
      minWidth: 148,
      flex: 1.7,
      valueFormatter: orDashes,
      hide: !hasSeveralOrganizations,
    },
    {
      field: 'reference_number',
      headerName: t(`${texts}.reference`),
      minWidth: 112,
      valueFormatter: orDashes,
    },
    { field: 'date', headerName: t('columnDefs.date'), minWidth: 104, valueFormatter: asDate },
    { field: 'due_date', headerName: t('columnDefs.dueDate'), minWidth: 104, valueFormatter: asDate },
    { field: 'total', headerName: t('columnDefs.amount'), ...amount },
    { field: 'balance', headerName: t(`${texts}.colBalance`), ...amount },
    { field: 'status', headerName: t('columnDefs.status'), minWidth: 182, cellRenderer: StatusCell },
    {
      colId: 'actions',
      headerName: t('columnDefs.actions'),
      width: 170,
      hide: true,
      filter: false,
      sortable: false,
      // The grid may render a row that has no data yet; the cell then stays empty.
      cellRenderer: ({ data }: ICellRendererParams<ZohoDocument>) =>
        data && <ZohoRowActions document={data} texts={texts} onIssue={onIssue} />,
    },
  ];
}
