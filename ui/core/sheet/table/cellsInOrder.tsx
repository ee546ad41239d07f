import { cloneElement, type ReactElement } from 'react';

/**
 * The cells of a row in the order of the headings. Their type asks for one under each heading. Each takes its key
 * itself, as a fragment around it would be one more element in every cell of a long table.
 */
export const cellsInOrder = <Column extends string>(
  columns: readonly { key: Column }[],
  cells: Record<Column, ReactElement>,
) => columns.map(({ key }) => cloneElement(cells[key], { key }));
