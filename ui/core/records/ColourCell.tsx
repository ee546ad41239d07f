import type { ICellRendererParams } from 'ag-grid-community';
import { StatusColourPill } from '@/core/controls/display/StatusPills';

/** A colour code on its own colour. */
export const ColourCell = ({ value }: ICellRendererParams) =>
  value && <StatusColourPill color={value} label={value} />;
