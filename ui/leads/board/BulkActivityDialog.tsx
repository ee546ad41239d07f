import { useTranslation } from 'react-i18next';
import { wasAccepted } from '@/core/api/replyBodies';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadActivity } from '@/core/types/lead';
import { createActivitiesBulk } from '../leadService';
import { ActivityDialog } from './ActivityDialog';

interface Props {
  /** In the order in which they were ticked. */
  leadIds: readonly number[];
  statusList: readonly CrmStatus[];
  onSaved: () => void;
  /** Reads the leads again; tells whether some of the ticked ones are gone. */
  findDeleted: () => Promise<boolean>;
  onClose: () => void;
}

/** The same activity for every ticked lead. */
export function BulkActivityDialog({ leadIds, findDeleted, ...dialog }: Props) {
  const { t } = useTranslation();
  const save = async (activity: LeadActivity) => {
    // All of them were deleted elsewhere: what was written stays, to be copied.
    if (leadIds.length === 0) return { isDone: false, reason: t('leadCalls.errors.LeadNotFound') };
    const reply = await createActivitiesBulk(leadIds.map((leadId) => ({ ...activity, id: 0, leadId })));
    if (wasAccepted(reply)) return { isDone: true };
    // One that is gone would keep the others waiting for ever.
    if (!(await findDeleted())) return { isDone: false, reason: reply?.data?.errorMessage };
    const text = leadIds.length > 1 ? 'leads.deletedUnticked' : 'leadCalls.errors.LeadNotFound';
    return { isDone: false, reason: t(text) };
  };
  return (
    <ActivityDialog
      {...dialog}
      leadIds={leadIds}
      title={t('buttons.addActivityTo', { number: leadIds.length })}
      savedText={`Activity added to ${leadIds.length} lead(s) successfully`}
      save={save}
    />
  );
}
