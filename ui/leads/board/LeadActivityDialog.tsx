import { useTranslation } from 'react-i18next';
import { succeeded } from '@/core/http/apiEnvelope';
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
  const save = async (activity: LeadActivity) => {
    const body = (await createActivity({ ...activity, leadId: lead.id }))?.data;
    return { isDone: succeeded(body), reason: body?.errorMessage };
  };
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
