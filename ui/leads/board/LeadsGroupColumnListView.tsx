/*
 * Shows the leads of a group as table rows, handing translated headings, a fixed row height and a
 * row drawer to `CardTable`.
 */
import { useTranslation } from 'react-i18next';
import { CardTable } from '@/core/board/CardTable';
import type { Lead } from '@/core/types/lead';
import { LeadListItem } from './LeadListItem';

/**
 * These are translation keys in column order; they are translated at render, so the headings
 * follow the language.
 */
const HEADERS = [
  'columnDefs.id',
  'columnDefs.name',
  'columnDefs.status',
  'columnDefs.tags',
  'columnDefs.owner',
  'contacts.phone',
  'columnDefs.nextAction',
  'columnDefs.nextActionDate',
  'columnDefs.actions',
] as const;
const ROW = 43;

export const LeadsGroupColumnListView = ({ leads = [] }: { leads?: readonly Lead[] }) => {
  const { t } = useTranslation();
  return (
    <CardTable
      headers={HEADERS.map((key) => t(key))}
      items={leads}
      rowHeight={ROW}
      draw={(lead) => <LeadListItem key={lead.id} lead={lead} />}
    />
  );
};
