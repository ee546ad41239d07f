import { useState } from 'react';
import { wasAccepted } from '@/core/api/replyBodies';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { CrmStatus } from '@/core/types/crmStatus';
import { ActivityForm } from '../editor/ActivityForm';
import { emptyActivity } from '../editor/emptyActivity';
import { createActivitiesBulk } from '../leadService';

interface Props {
  /** In the order in which they were ticked. */
  leadIds: readonly number[];
  statusList: readonly CrmStatus[];
  onSaved: () => void;
  onClose: () => void;
}

/** The same activity for every ticked lead. */
export function BulkActivityDialog({ leadIds, statusList, onSaved, onClose }: Props) {
  const [activity, setActivity] = useState(emptyActivity);
  const { busy, run } = useOneAtATime();
  const handleBulkSave = () =>
    void run(async () => {
      const reply = await createActivitiesBulk(leadIds.map((leadId) => ({ ...activity, id: 0, leadId })));
      if (!wasAccepted(reply))
        return showErrorMessages(reply?.data?.errorMessage, 'Failed to save activity. Please try again.');
      showSuccessToast(`Activity added to ${leadIds.length} lead(s) successfully`);
      onClose();
      onSaved();
    });
  return (
    <SideModal
      title={`Add Activity to ${leadIds.length} Lead(s)`}
      isLoading={busy}
      onOkClick={handleBulkSave}
      onClose={onClose}
    >
      <ActivityForm activityData={activity} setActivity={setActivity} leadStatuses={statusList} />
    </SideModal>
  );
}
