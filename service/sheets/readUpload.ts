import type { Call } from '../http/call';
import { refuse } from '../http/reply';
import { readSheet, type SheetRow } from './readSheet';

export function readUpload(call: Call, most: number): SheetRow[] {
  let rows: SheetRow[];
  try {
    rows = readSheet(call.file.bytes);
  } catch {
    refuse('This file is not an Excel workbook (.xlsx).');
  }
  if (!rows.length) refuse('The spreadsheet has no rows.');
  if (rows.length > most) refuse(`The spreadsheet has more than ${most} rows.`);
  return rows;
}

/**
 * What a row leads to: why it is wrong, that it is there already, or how to keep it. Of rows with the same `key` only
 * the first is kept.
 */
export type Outcome = { error: string } | 'known' | { keep: () => void; key?: string };

/** Thrown while a row is judged: why it is wrong. */
export class RowFault extends Error {}

function outcomeOf(judge: () => Outcome): Outcome {
  try {
    return judge();
  } catch (error) {
    if (error instanceof RowFault) return { error: error.message };
    throw error;
  }
}

export function importRows(
  rows: SheetRow[],
  isDryRun: boolean,
  judge: (cells: Record<string, string>) => Outcome,
) {
  const summary = { valid: 0, created: 0, skipped: 0, errors: [] as { row: number; message: string }[] };
  const keys = new Set<string>();
  for (const { row, cells } of rows) {
    const outcome = outcomeOf(() => judge(cells));
    if (outcome === 'known' || ('key' in outcome && outcome.key && keys.has(outcome.key)))
      summary.skipped += 1;
    else if ('error' in outcome) summary.errors.push({ row, message: outcome.error });
    else {
      if (outcome.key) keys.add(outcome.key);
      summary.valid += 1;
      if (isDryRun) continue;
      outcome.keep();
      summary.created += 1;
    }
  }
  return summary;
}

/** For imports that only tell success or failure: a file goes in whole, or not at all and with its reasons. */
export function importWhole(rows: SheetRow[], judge: (cells: Record<string, string>) => Outcome) {
  const { errors } = importRows(rows, true, judge);
  if (errors.length) refuse(errors.map(({ row, message }) => `Row ${row}: ${message}`));
  return { success: true, ...importRows(rows, false, judge) };
}
