/*
 * Binds the shared activity dialog to a single lead: it supplies the title, the success text and
 * the request, and passes the rest of its props through.
 */
import { useTranslation } from 'react-i18next';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead, LeadActivity } from '@/core/types/lead';
import { createActivity } from '../leadService';
import { ActivityDialog } from './ActivityDialog';

interface Props {
  lead: Lead;
  statusList: readonly CrmStatus[];
  onSaved: () => void;
  onClose: () => void;
}

/** One activity for the lead of a card. */
export function LeadActivityDialog({ lead, ...dialog }: Props) {
  const { t } = useTranslation();
  // The leadId comes after the spread, so it wins over whatever lead id the draft holds.
  const save = (activity: LeadActivity, requestId: string) =>
    createActivity({ ...activity, leadId: lead.id }, requestId);
  return (
    <ActivityDialog
      {...dialog}
      leadIds={[lead.id]}
      title={t('leadCalls.quickUpdate.addActivityTitle', { company: lead.name })}
      savedText="Activity added successfully"
      save={save}
    />
  );
}
