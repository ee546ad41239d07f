import type { MakeTable } from '../store/Table';

/** A line for each kind of row: `things: make<ThingRow>('companyId')`, its type above. */
export const leadsTables = (_make: MakeTable) => ({});
