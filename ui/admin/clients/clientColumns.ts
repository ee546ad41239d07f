import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { rowNumber, RowNumberCell } from '@/core/grid/RowNumberCell';
import type { Client } from '@/core/types/client';

export const clientColumns = (t: TFunction): ColDef<Client>[] => [
  {
    colId: 'slNo',
    headerName: t('columnDefs.slNo'),
    width: 80,
    sortable: false,
    filter: false,
    valueGetter: rowNumber,
    cellRenderer: RowNumberCell,
  },
  { field: 'name', headerName: t('columnDefs.name'), minWidth: 230, flex: 2 },
  { field: 'code', headerName: t('columnDefs.code'), width: 100 },
  { field: 'mobile', headerName: t('columnDefs.mobile'), width: 150, resizable: false },
  { field: 'description', headerName: t('columnDefs.description'), minWidth: 100 },
  {
    field: 'priority',
    headerName: t('columnDefs.priority'),
    width: 130,
    resizable: false,
    valueFormatter: ({ value }) => value?.toUpperCase() ?? '',
  },
];
