import { useRef } from 'react';
import { StatusPill } from '@/core/controls/display/StatusPills';
import { DataGrid } from '../grid/DataGrid';
import type { DataGridHandle } from '../grid/dataGridProps';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { ButtonV2 } from '@/core/controls/buttons/ButtonV2';
import { GalleryGroup, GallerySample } from './GallerySample';

const rows = Array.from({ length: 64 }, (_, i) => ({
  id: i + 1,
  name: `${['Meridian', 'Sundaram', 'Kaveri', 'Lakshmi', 'Northwind'][i % 5]} Traders ${i + 1}`,
  city: ['Chennai', 'Madurai', 'Kochi'][i % 3],
  isActive: i % 4 > 0,
}));
type Row = (typeof rows)[number];

const columns = [
  { field: 'id' as const, headerName: 'Id', width: 80 },
  { field: 'name' as const, headerName: 'Client' },
  { field: 'city' as const, headerName: 'City' },
  {
    field: 'isActive' as const,
    headerName: 'Status',
    width: 140,
    cellRenderer: ({ value }: { value: boolean }) => (
      <StatusPill type={value ? 'success' : 'secondary'} label={value ? 'Active' : 'Inactive'} />
    ),
  },
  {
    headerName: 'Actions',
    width: 110,
    sortable: false,
    filter: false,
    cellRenderer: () => <DeleteIconButton />,
  },
];

export function GridSection() {
  const grid = useRef<DataGridHandle>(null);
  return (
    <GalleryGroup title="Data grid">
      <GallerySample title="DataGrid with floatingFilter">
        <ButtonV2
          type="warning"
          label="Export"
          widthClass="w-auto"
          onClick={() => grid.current?.exportCsv()}
        />
        <DataGrid<Row> ref={grid} rowData={rows} columnDefs={columns} floatingFilter />
      </GallerySample>
      <GallerySample title="DataGrid without rows">
        <DataGrid<Row> rowData={[]} columnDefs={columns} height={300} />
      </GallerySample>
    </GalleryGroup>
  );
}
