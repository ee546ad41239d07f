/*
 * Defines the columns of the asset grid, with headers from the translator passed in. The status
 * goes through a cell renderer, and the expiry date gets an extra class when the row is marked as
 * expired.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { shownAsDay } from '@/core/grid/shownAsDay';
import type { Asset } from '@/core/types/asset';
import { InOutPill } from './InOutPill';

/** Nothing before the first movement. */
const StatusElement = ({ value }: ICellRendererParams<Asset>) =>
  value != null && <InOutPill isIn={value === 1} />;

/**
 * A status of 1 shows as in and another value as out. No dates are compared here; isExpired comes
 * with the row.
 */
export const assetColumns = (t: TFunction): ColDef<Asset>[] => [
  { field: 'assetName', headerName: t('assets.asset'), minWidth: 148 },
  { field: 'clientName', headerName: t('assets.client'), minWidth: 154, flex: 1.5 },
  {
    field: 'status',
    headerName: t('assetRegister.inOut'),
    width: 130,
    filter: false,
    cellRenderer: StatusElement,
  },
  {
    field: 'expiryDate',
    headerName: t('assets.expiryDate'),
    width: 140,
    ...shownAsDay(),
    cellClassRules: { 'asset-expiry': ({ data }) => data?.isExpired === true },
  },
  { field: 'description', headerName: t('assets.description'), minWidth: 160 },
];
