import { Fragment, type ReactElement } from 'react';

/** The cells of a row in the order of the headings. Their type asks for one under each heading. */
export const cellsInOrder = <Column extends string>(
  columns: readonly { key: Column }[],
  cells: Record<Column, ReactElement>,
) => columns.map(({ key }) => <Fragment key={key}>{cells[key]}</Fragment>);
