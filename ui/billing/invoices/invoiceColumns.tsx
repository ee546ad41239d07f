/*
 * Builds the columns of the invoice grid and resolves which billing company an invoice belongs to.
 * Clients and companies are passed in, so the columns must be built again when either list
 * changes.
 */
import type { ColDef, ValueFormatterParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { shownAsDay } from '@/core/grid/shownAsDay';
import { formatRupees } from '@/core/money/rupeeText';
import { actionsColumn } from '@/core/records/rowActions';
import type { Client } from '@/core/types/client';
import type { BillingEntity } from '@/core/types/billingEntity';
import type { Invoice } from '@/core/types/invoice';

/** The billing company of an invoice; one that names none belongs to the default company. */
export const entityOf = (entities: readonly BillingEntity[], { invoiceSettingsId }: Invoice) =>
  invoiceSettingsId
    ? entities.find((entity) => entity.id === invoiceSettingsId)
    : (entities.find((entity) => entity.isDefault) ?? entities[0]);

export function invoiceColumns(
  t: TFunction,
  clients: readonly Client[],
  entities: readonly BillingEntity[],
): ColDef<Invoice>[] {
  const names = new Map(clients.map(({ id, name }) => [id, name]));
  const columns: ColDef<Invoice>[] = [
    { field: 'invoiceNumber', headerName: t('columnDefs.invoiceNo'), minWidth: 120 },
    {
      colId: 'client',
      headerName: t('columnDefs.client'),
      minWidth: 190,
      flex: 3,
      // An empty name falls through as a missing one does, down to the bare id. `data` can be
      // undefined, as in a row that the grid makes itself.
      valueGetter: ({ data }) =>
        data && (names.get(data.clientId) || data.clientName || `Client ${data.clientId}`),
    },
    {
      field: 'invoiceDate',
      headerName: t('columnDefs.date'),
      minWidth: 120,
      ...shownAsDay('--'),
    },
  ];
  if (entities.length > 1)
    columns.push({
      colId: 'billingCompany',
      headerName: t('invoices.billingCompany'),
      minWidth: 150,
      flex: 1.5,
      // An id that isn't among the companies finds none, and the name stored with the invoice is
      // shown instead.
      valueGetter: ({ data }) => data && (entityOf(entities, data)?.billingName ?? data.billingName ?? ''),
    });
  columns.push({
    field: 'totalAmount',
    headerName: t('columnDefs.amount'),
    minWidth: 120,
    type: 'rightAligned',
    valueFormatter: ({ value }: ValueFormatterParams<Invoice>) => formatRupees(value),
  });
  // The common flex comes first, so that a column's own value wins: the client keeps 3, the
  // billing company 1.5.
  return [
    ...columns.map((column) => ({ flex: 1, ...column })),
    actionsColumn<Invoice>(t('columnDefs.actions'), 150),
  ];
}
