import { useState } from 'react';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead } from '@/core/types/lead';
import { ActivityForm } from '../editor/ActivityForm';
import { emptyActivity } from '../editor/emptyActivity';
import { createActivity } from '../leadService';

interface Props {
  lead: Lead;
  statusList: readonly CrmStatus[];
  onSaved: () => void;
  onClose: () => void;
}

/** One activity for the lead of a card; what was typed stays until it is saved. */
export function LeadActivityDialog({ lead, statusList, onSaved, onClose }: Props) {
  const [activity, setActivity] = useState(emptyActivity);
  const { busy, run } = useOneAtATime();
  const save = () =>
    void run(async () => {
      const body = (await createActivity({ ...activity, leadId: lead.id }))?.data;
      if (!succeeded(body))
        return showErrorMessages(body?.errorMessage, 'Failed to save activity. Please try again.');
      showSuccessToast('Activity added successfully');
      onClose();
      onSaved();
    });
  return (
    <SideModal title={`Add Activity — ${lead.name}`} isLoading={busy} onOkClick={save} onClose={onClose}>
      <ActivityForm activityData={activity} setActivity={setActivity} leadStatuses={statusList} />
    </SideModal>
  );
}
