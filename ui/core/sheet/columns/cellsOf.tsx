import type { SheetColumn } from './sheetColumn';

/** The cells of a row. They are no components: thousands of them are drawn while a sheet is scrolled. */
export const cellsOf = <Row, Shown>(
  columns: readonly Pick<SheetColumn<Row, never, Shown>, 'key' | 'cell'>[],
  row: Row,
  shown: Shown,
) =>
  columns.map(({ key, cell }) => {
    const { children, className = '', title, tour } = cell(row, shown);
    return (
      <td key={key} className={`col-${key} ${className}`} title={title} data-tour={tour}>
        {children}
      </td>
    );
  });
