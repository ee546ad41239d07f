/*
 * Defines the grid columns of the client list, with headings from the translation function it is
 * given.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { rowNumber, RowNumberCell } from '@/core/grid/RowNumberCell';
import type { Client } from '@/core/types/client';

/**
 * A function and not a constant, so the headings can be built again when the language changes. The
 * number column shows a position and not a field, so it needs a colId of its own and is neither
 * sorted nor filtered.
 */
export const clientColumns = (t: TFunction): ColDef<Client>[] => [
  {
    colId: 'slNo',
    headerName: t('columnDefs.slNo'),
    width: 84,
    minWidth: 84,
    sortable: false,
    filter: false,
    valueGetter: rowNumber,
    cellRenderer: RowNumberCell,
  },
  { field: 'name', headerName: t('columnDefs.name'), minWidth: 150, flex: 3 },
  { field: 'code', headerName: t('columnDefs.code'), minWidth: 78, maxWidth: 110 },
  { field: 'mobile', headerName: t('columnDefs.mobile'), minWidth: 150, maxWidth: 180, resizable: false },
  { field: 'description', headerName: t('columnDefs.description'), minWidth: 98, flex: 1.5 },
  {
    field: 'priority',
    headerName: t('columnDefs.priority'),
    minWidth: 122,
    maxWidth: 130,
    resizable: false,
    // Changes the display only: "high" reads "HIGH" and a missing priority is blank, while the row
    // keeps its own value.
    valueFormatter: ({ value }) => value?.toUpperCase() ?? '',
  },
];
