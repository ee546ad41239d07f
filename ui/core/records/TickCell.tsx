import type { ICellRendererParams } from 'ag-grid-community';
import { CheckBoxV2 } from '../controls/fields/CheckBoxV2';

/** A yes or no of the record, to read only. */
export const TickCell = ({ value, colDef }: ICellRendererParams) => (
  <CheckBoxV2 checked={!!value} disabled ariaLabel={colDef?.headerName} />
);
