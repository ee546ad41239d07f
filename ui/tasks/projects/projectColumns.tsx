import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { shownAsDay } from '@/core/grid/shownAsDay';
import { actionsColumn } from '@/core/records/rowActions';
import type { Project } from '@/core/types/project';

/** The positions have to be drawn anew when the rows have moved. */
export const POSITION_COLUMN = 'position';

export const projectColumns = (t: TFunction): ColDef<Project>[] => [
  {
    colId: POSITION_COLUMN,
    headerName: t('columnDefs.id'),
    width: 80,
    minWidth: 80,
    sortable: false,
    filter: 'agNumberColumnFilter',
    valueGetter: ({ node }) => (node?.rowIndex ?? 0) + 1,
    // Rows that are filtered out have no place in the list: the filter looks at the order of the whole list.
    filterValueGetter: ({ node }) => (node?.sourceRowIndex ?? 0) + 1,
  },
  { field: 'name', headerName: t('projectForm.projectName'), minWidth: 150 },
  {
    field: 'totalCount',
    headerName: t('columnDefs.totalCount'),
    filter: 'agNumberColumnFilter',
    type: 'rightAligned',
    width: 125,
  },
  {
    field: 'completedCount',
    headerName: t('columnDefs.completedCount'),
    filter: 'agNumberColumnFilter',
    type: 'rightAligned',
    width: 145,
  },
  { field: 'description', headerName: t('columnDefs.description') },
  {
    field: 'createdDate',
    headerName: t('columnDefs.createdAt'),
    width: 115,
    ...shownAsDay(),
    useValueFormatterForExport: true,
  },
  actionsColumn<Project>('', 166),
];
