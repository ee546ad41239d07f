import { CardTable } from '@/core/board/CardTable';
import type { Lead } from '@/core/types/lead';
import { LeadListItem } from './LeadListItem';

const HEADERS = [
  'Id',
  'Name',
  'Status',
  'Tags',
  'Owner',
  'Phone',
  'Next Action',
  'Next Action Date',
  'Actions',
];
const ROW = 43;

export const LeadsGroupColumnListView = ({ leads = [] }: { leads?: readonly Lead[] }) => (
  <CardTable
    headers={HEADERS}
    items={leads}
    rowHeight={ROW}
    draw={(lead) => <LeadListItem key={lead.id} lead={lead} />}
  />
);
