import { useTranslation } from 'react-i18next';
import { wasAccepted } from '@/core/api/replyBodies';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { notSavedUnread } from '@/core/http/notSavedUnread';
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
  const save = async (activity: LeadActivity, requestId: string) => {
    // All of them were deleted elsewhere: what was written stays, to be copied.
    if (leadIds.length === 0) return notSavedUnread(t('leadCalls.errors.LeadNotFound'));
    const activities = leadIds.map((leadId) => ({ ...activity, id: 0, leadId }));
    const reply = await createActivitiesBulk(activities, requestId);
    if (reply && wasAccepted(reply)) return { ...reply, data: { ...reply.data, success: true } };
    // One that is gone would keep the others waiting for ever.
    if (!(await findDeleted())) return reply as Awaited<HttpReply<ApiEnvelope>>;
    return notSavedUnread(t(leadIds.length > 1 ? 'leads.deletedUnticked' : 'leadCalls.errors.LeadNotFound'));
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
