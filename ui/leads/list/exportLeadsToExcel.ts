/*
 * Turns lead rows into a workbook through one table of headings and cell readers, then saves it. A
 * failure while building or saving goes to the log, so the promise also resolves after an export
 * that failed.
 */
import { fileRows, type FileColumns } from '@/core/files/fileRows';
import { saveWorkbook } from '@/core/files/saveWorkbook';
import { localDateFormat } from '@/core/format/dates';
import { logFailure } from '@/core/log/logFailure';
import type { LeadRow } from './readLeadRows';

const columns: FileColumns<LeadRow> = {
  Id: ({ id }) => id,
  Name: ({ name }) => name,
  Mobile: ({ mobile }) => mobile,
  Status: ({ statusName }) => statusName,
  // Tags named Hot and VIP become the one cell "Hot, VIP"; a lead without tags gets an empty text.
  Tags: ({ tags }) => tags.map(({ name }) => name).join(', '),
  'Next Action': ({ nextAction }) => nextAction,
  'Next Action Date': ({ nextActionDate }) => localDateFormat(nextActionDate),
  Owner: ({ ownerUserName }) => ownerUserName,
  Country: ({ country }) => country,
  State: ({ state }) => state,
  Language: ({ language }) => language,
};

export async function exportLeadsToExcel(leadData: readonly LeadRow[]): Promise<void> {
  try {
    // The `await` keeps a rejected save inside this `try`; returned without it, the rejection
    // would pass the `catch` by.
    await saveWorkbook(fileRows([columns], leadData), 'Leads', 'leads_list.xlsx');
  } catch (error) {
    logFailure('Error exporting leads to Excel:', error);
  }
}
