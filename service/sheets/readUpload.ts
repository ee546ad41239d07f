import type { Call } from '../http/call';
import { refuse } from '../http/reply';
import { columnName, readSheet, type Sheet } from './readSheet';

/** Reads the sent workbook by its template, whose example row is passed over when it was left as it came. */
export function readUpload(call: Call, most: number, template: Record<string, string>): Sheet {
  const { bytes } = call.file;
  const columns = Object.keys(template);
  let sheet: Sheet;
  try {
    // The example is no row of the firm's.
    sheet = readSheet(bytes, columns, most + 1);
  } catch {
    refuse('This file is not an Excel workbook (.xlsx), or it is too large.');
  }
  const { unreadColumns } = sheet;
  const missing = columns.filter(
    (heading) => heading.endsWith('*') && !sheet.columns.includes(columnName(heading)),
  );
  if (missing.length && (sheet.rows.length || unreadColumns.length)) {
    const names = missing.join(', ').replaceAll(' *', '');
    refuse(`The first row has to name the columns as the template does. These are missing: ${names}.`, {
      unreadColumns,
    });
  }
  const isExample = (cells: Record<string, string>) =>
    columns.every((heading) => cells[columnName(heading)] === template[heading]);
  const rows = sheet.rows.filter(({ cells }) => !isExample(cells));
  if (!rows.length) refuse('The spreadsheet has no rows.');
  if (rows.length > most) refuse(`The spreadsheet has more than ${most} rows.`);
  return { ...sheet, rows };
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

type Judge = (cells: Record<string, string>) => Outcome;

function judgeRows({ rows, unreadColumns }: Sheet, judge: Judge) {
  const summary = {
    valid: 0,
    created: 0,
    skipped: 0,
    errors: [] as { row: number; message: string }[],
    unreadColumns,
  };
  const keeps: (() => void)[] = [];
  const keys = new Set<string>();
  for (const { row, cells, fault } of rows) {
    const outcome = fault ? { error: fault } : outcomeOf(() => judge(cells));
    if (outcome === 'known' || ('key' in outcome && outcome.key && keys.has(outcome.key)))
      summary.skipped += 1;
    else if ('error' in outcome) summary.errors.push({ row, message: outcome.error });
    else {
      if (outcome.key) keys.add(outcome.key);
      summary.valid += 1;
      keeps.push(outcome.keep);
    }
  }
  const keepAll = () => {
    keeps.forEach((keep) => keep());
    return { ...summary, created: keeps.length };
  };
  return { summary, keepAll };
}

export function importRows(sheet: Sheet, isDryRun: boolean, judge: Judge) {
  const { summary, keepAll } = judgeRows(sheet, judge);
  return isDryRun ? summary : keepAll();
}

/** For imports that only tell success or failure: a file goes in whole, or not at all and with its reasons. */
export function importWhole(sheet: Sheet, judge: Judge) {
  const { summary, keepAll } = judgeRows(sheet, judge);
  const { errors, unreadColumns } = summary;
  if (errors.length)
    refuse(
      errors.map(({ row, message }) => `Row ${row}: ${message}`),
      { unreadColumns },
    );
  return { success: true, ...keepAll() };
}
