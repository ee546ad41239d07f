/*
 * Defines the grid columns for task statuses. They are built by a function of `t`, so the headings
 * follow the language in use. The colour and the two flags are drawn by cell components, the other
 * columns show their plain value.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { ColourCell } from '@/core/records/ColourCell';
import { TickCell } from '@/core/records/TickCell';
import type { TaskStatus } from '@/core/types/taskStatus';

export const taskStatusColumns = (t: TFunction): ColDef<TaskStatus>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 94 },
  { field: 'name', headerName: t('columnDefs.name'), minWidth: 160 },
  { field: 'colorCode', headerName: t('columnDefs.colorCode'), minWidth: 120, cellRenderer: ColourCell },
  { field: 'isAdminOnly', headerName: t('columnDefs.isAdminOnly'), cellRenderer: TickCell },
  {
    field: 'isSupervisorOnly',
    headerName: t('columnDefs.isSupervisorOnly'),
    minWidth: 160,
    cellRenderer: TickCell,
  },
];
