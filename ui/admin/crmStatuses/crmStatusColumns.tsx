/*
 * Builds the grid columns of the CRM status list, with cell components drawing the colour and the
 * board flag.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { ColourCell } from '@/core/records/ColourCell';
import { TickCell } from '@/core/records/TickCell';
import type { ListedCrmStatus } from './crmStatusOrder';

/**
 * The order column shows the number from 1 to n that `numbered` gave the row, which can differ
 * from the stored one.
 */
export const crmStatusColumns = (t: TFunction): ColDef<ListedCrmStatus>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 94 },
  { field: 'name', headerName: t('columnDefs.name'), minWidth: 160 },
  { field: 'colorCode', headerName: t('columnDefs.colorCode'), minWidth: 120, cellRenderer: ColourCell },
  { field: 'order', headerName: t('columnDefs.order'), minWidth: 106 },
  { field: 'showInBoard', headerName: t('columnDefs.showInBoard'), minWidth: 134, cellRenderer: TickCell },
];
