import { act, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { createRef, Suspense, use } from 'react';
import { expect, test, vi } from 'vitest';
import { saveBlobAsFile } from '../files/saveBlobAsFile';
import { actionsColumn, RowActionsContext } from '../records/rowActions';
import { DataGrid } from './DataGrid';
import type { DataGridHandle } from './dataGridProps';
import { shownAsDay } from './shownAsDay';

interface Row {
  name: string;
  isActive: boolean;
}

vi.mock('../files/saveBlobAsFile', () => ({ saveBlobAsFile: vi.fn() }));

test('exports what passes the filters, over all pages, as stored and never as a formula', async () => {
  const rows: Row[] = Array.from({ length: 30 }, (_, i) => ({ name: `Client ${i}`, isActive: i % 2 === 0 }));
  rows.push({ name: '=HYPERLINK("x")', isActive: true });
  const grid = createRef<DataGridHandle>();
  render(
    <DataGrid<Row>
      ref={grid}
      rowData={rows}
      columnDefs={[
        { field: 'name', headerName: 'Name' },
        { field: 'isActive', headerName: 'Active', valueFormatter: ({ value }) => (value ? 'yes' : 'no') },
        {
          colId: 'day',
          headerName: 'Day',
          valueGetter: () => '2026-06-08T05:41:43.435Z',
          valueFormatter: ({ value }) => String(value).slice(0, 10),
          useValueFormatterForExport: true,
        },
      ]}
    />,
  );
  await screen.findByText('Client 0', undefined, { timeout: 10_000 });
  grid.current?.exportCsv();
  const [blob, fileName] = vi.mocked(saveBlobAsFile).mock.calls[0]!;
  const lines = (await blob.text()).trim().split('\r\n');
  expect(fileName).toBe('export.csv');
  // The mark by which spreadsheets know UTF-8, once.
  expect([...new Uint8Array(await blob.arrayBuffer())].slice(0, 4)).toEqual([0xef, 0xbb, 0xbf, 0x22]);
  expect(lines).toHaveLength(32);
  expect(lines[1]).toBe('"Client 0","true","2026-06-08"');
  expect(lines.at(-1)).toBe(`"'=HYPERLINK(""x"")","true","2026-06-08"`);
}, 20_000);

test('shows its rows again after the screen was hidden while another one was fetched', async () => {
  const never = new Promise<void>(() => undefined);
  const Next = () => use(never) as undefined;
  const screenOf = (rowData: Row[] | undefined, isLeaving: boolean) => (
    <Suspense fallback="Wait">
      <DataGrid<Row> rowData={rowData} columnDefs={[{ field: 'name' }]} />
      {isLeaving && <Next />}
    </Suspense>
  );
  const { rerender } = render(screenOf(undefined, false));
  const rows = [{ name: 'Client 1', isActive: true }];
  rerender(screenOf(rows, false));
  await screen.findByText('Client 1', undefined, { timeout: 10_000 });
  await act(async () => rerender(screenOf(rows, true)));
  await screen.findByText('Wait');
  rerender(screenOf(rows, false));
  expect(await screen.findByText('Client 1', undefined, { timeout: 5000 })).toBeVisible();
}, 20_000);

test('finds amounts by their figures in the fields under the headings', async () => {
  const rows = [{ total: 1500 }, { total: 420.5 }, { total: null }];
  render(<DataGrid rowData={rows} columnDefs={[{ field: 'total', headerName: 'Total' }]} floatingFilter />);
  await screen.findByText('420.5', undefined, { timeout: 10_000 });
  await userEvent.type(screen.getByLabelText('Total Filter Input'), '42');
  await waitFor(() => expect(screen.queryByText('1500')).toBeNull());
  expect(screen.getByText('420.5')).toBeVisible();
}, 20_000);

test('finds a day as it is written in the list', async () => {
  const rows = [{ day: '2026-01-14' }, { day: '2026-08-15T00:00:00' }, { day: null }];
  const columns = [{ field: 'day' as const, headerName: 'Day', ...shownAsDay('--') }];
  const list = (search: string) => <DataGrid rowData={rows} columnDefs={columns} quickFilterText={search} />;
  const { rerender } = render(list(''));
  await screen.findByText('14/01/2026', undefined, { timeout: 10_000 });
  rerender(list('15/08'));
  await waitFor(() => expect(screen.queryByText('14/01/2026')).toBeNull());
  expect(screen.getByText('15/08/2026')).toBeVisible();
}, 20_000);

test('names the buttons of a row after what it is called now', async () => {
  const table = (name: string) => (
    <RowActionsContext value={() => <button aria-label="Edit" />}>
      <DataGrid<Row>
        rowData={[{ name, isActive: true }]}
        columnDefs={[{ field: 'name' }, actionsColumn('Actions', 80)]}
        getRowId={() => 'one'}
      />
    </RowActionsContext>
  );
  const { rerender } = render(table('Asha'));
  await screen.findByRole('button', { name: 'Edit: Asha' }, { timeout: 10_000 });
  rerender(table('Ravi'));
  await screen.findByRole('button', { name: 'Edit: Ravi' });
}, 20_000);
