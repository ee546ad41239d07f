import { same } from '@/core/records/changesOf';
import { mapOfUser } from '@/core/session/mapOfUser';
import type { TypedRow } from '../rows/typedRow';

interface OpenRow {
  taskId: number;
  typed: TypedRow;
}

const open = mapOfUser<'row', OpenRow>('openRow');

/** The row that was being edited when the sheet was left. */
export const openRow = (): OpenRow | undefined => open().get('row');

export function keepOpenRow(row: OpenRow | undefined): void {
  if (row && !same(row.typed.now, row.typed.from)) open().set('row', row);
  else open().delete('row');
}
