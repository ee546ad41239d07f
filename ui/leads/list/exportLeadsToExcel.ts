import { saveWorkbook } from '@/core/files/saveWorkbook';
import { localDateFormat } from '@/core/format/dates';
import { logFailure } from '@/core/log/logFailure';
import type { LeadRow } from './readLeadRows';

const headings = [
  'Id',
  'Name',
  'Mobile',
  'Status',
  'Tags',
  'Next Action',
  'Next Action Date',
  'Owner',
  'Country',
  'State',
  'Language',
];

const cellsOf = (lead: LeadRow) => [
  lead.id,
  lead.name,
  lead.mobile,
  lead.statusName,
  lead.tags.map(({ name }) => name).join(', '),
  lead.nextAction,
  localDateFormat(lead.nextActionDate),
  lead.ownerUserName,
  lead.country,
  lead.state,
  lead.language,
];

export async function exportLeadsToExcel(leadData: readonly LeadRow[]): Promise<void> {
  try {
    await saveWorkbook([headings, ...leadData.map(cellsOf)], 'Leads', 'leads_list.xlsx');
  } catch (error) {
    logFailure('Error exporting leads to Excel:', error);
  }
}
