import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddIconButton } from '@/core/controls/buttons/AddIconButton';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { formatToDateString } from '@/core/format/dates';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { Lead, LeadActivity } from '@/core/types/lead';
import { createActivity, editLeadActivity, getLeadActivities } from '../leadService';
import { ActivityForm } from './ActivityForm';
import { ActivityHistory } from './ActivityHistory';
import { emptyActivity } from './emptyActivity';
import { latestActivity } from './latestActivity';

interface Props {
  leadData: Lead;
  /** Receives what a saved activity has changed of the lead. */
  onActivitySaved: (change: Partial<Lead>) => void;
}

/** What was done with the lead so far, and the dialog to add to it. */
export function LeadActivityTab({ leadData, onActivitySaved }: Props) {
  const { t } = useTranslation();
  const statuses = useLookup(lookups.crmStatuses);
  const [edited, setEdited] = useState<LeadActivity>();
  const { busy, run } = useOneAtATime();
  const { data, loading, failed, reload } = useLatestRead(leadData.id || null, async () => {
    const reply = await getLeadActivities(leadData.id);
    if (!reply) showErrorToast('Failed to fetch activities. Please try again.');
    return reply?.data;
  });

  const add = () => {
    const latest = latestActivity(data ?? []);
    setEdited({
      ...emptyActivity(),
      leadId: leadData.id,
      activityDate: formatToDateString(new Date()),
      nextAction: latest?.nextAction ?? '',
      nextActionDate: latest?.nextActionDate ?? '',
      leadStatusId: leadData.statusId ?? 0,
    });
  };

  const save = () => {
    if (!edited) return;
    if (!edited.activityDate) return showErrorToast(t('leadCalls.quickUpdate.activityDateRequired'));
    if (!edited.nextActionDate) return showErrorToast('Please enter the next action date');
    if (!edited.leadId) return showErrorToast('Invalid lead ID. Cannot save activity.');
    void run(async () => {
      const reply = await (edited.id ? editLeadActivity(edited) : createActivity(edited));
      if (!succeeded(reply?.data)) return showErrorToast('Failed to save activity. Please try again.');
      showSuccessToast(edited.id ? 'Activity updated successfully' : 'Activity saved successfully');
      const { nextAction, nextActionDate, leadStatusId } = edited;
      onActivitySaved({ nextAction, nextActionDate, ...(leadStatusId ? { statusId: leadStatusId } : {}) });
      setEdited(undefined);
      await reload();
    });
  };

  return (
    <section className="lead-activities">
      <header>
        <h2>{t('leadActivity.activityHistory')}</h2>
        <AddIconButton title={t('buttons.addActivity')} onClick={add} />
      </header>
      {data ? (
        <ActivityHistory activities={data} statuses={statuses.list} onEdit={setEdited} />
      ) : failed ? (
        <ReadFailed retry={() => void reload()} />
      ) : (
        loading && <LoadingSpinner variant="inline" />
      )}
      {edited && leadData.id > 0 && (
        <SideModal
          title={t('leadActivity.addNewActivity')}
          isLoading={busy}
          onOkClick={save}
          onClose={() => setEdited(undefined)}
        >
          <ActivityForm
            activityData={edited}
            setActivity={setEdited}
            leadData={leadData}
            leadStatuses={statuses.list}
          />
        </SideModal>
      )}
    </section>
  );
}
