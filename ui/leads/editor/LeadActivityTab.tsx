/*
 * Reads the activities of one lead, lists them and opens an editor for a new or existing one.
 * `edited` decides whether the editor is open: `add` fills it with a fresh activity, a card's
 * `onEdit` with its own, and `close` empties it and reads the list again. What a save changes of
 * the lead goes up through `onActivitySaved`.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddIconButton } from '@/core/controls/buttons/AddIconButton';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { showErrorToast } from '@/core/feedback/toasts';
import { formatToDateString } from '@/core/format/dates';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { Lead, LeadActivity } from '@/core/types/lead';
import { permissions } from '@/core/tables/permissions';
import { getLeadActivities } from '../leadService';
import { ActivityEditor } from './ActivityEditor';
import { ActivityHistory } from './ActivityHistory';
import { emptyActivity } from './emptyActivity';
import { latestActivity } from './latestActivity';
import { useMayWriteLead } from './useMayWriteLead';

const write = [permissions.create, permissions.edit];

interface Props {
  leadData: Lead;
  /**
   * Goes to the editor beside `leadData`, which is the copy that also holds typing not yet saved.
   */
  stored: Lead;
  /** Receives what a saved activity has changed of the lead. */
  onActivitySaved: (change: Partial<Lead>) => void;
}

/** What was done with the lead so far, and the dialog to add to it. */
export function LeadActivityTab({ leadData, stored, onActivitySaved }: Props) {
  const { t } = useTranslation();
  const mayWrite = useMayWriteLead(write);
  const statuses = useLookup(lookups.crmStatuses);
  const [edited, setEdited] = useState<LeadActivity>();
  const { data, loading, failed, reload } = useLatestRead(leadData.id || null, async () => {
    const reply = await getLeadActivities(leadData.id);
    if (!reply) showErrorToast('Failed to fetch activities. Please try again.');
    return reply?.data;
  });

  // The plan carries over from the latest activity: if that says "Visit", the new one starts with
  // "Visit" and its date. While the list is unread or empty, both start as ''.
  const add = () => {
    const latest = latestActivity(data ?? []);
    // `emptyActivity()` has to stay first in the object, as the entries after it replace its
    // defaults.
    setEdited({
      ...emptyActivity(),
      leadId: leadData.id,
      activityDate: formatToDateString(new Date()),
      nextAction: latest?.nextAction ?? '',
      nextActionDate: latest?.nextActionDate ?? '',
      leadStatusId: leadData.statusId ?? 0,
    });
  };

  const close = () => {
    setEdited(undefined);
    // What was sent without an answer may be stored.
    void reload();
  };

  // `data` is asked before `failed`, so a list that is still held stays on screen when a later
  // read fails.
  return (
    <section className="lead-activities">
      <header>
        <h2>{t('leadActivity.activityHistory')}</h2>
        {mayWrite && <AddIconButton title={t('buttons.addActivity')} onClick={add} />}
      </header>
      {data ? (
        <ActivityHistory
          activities={data}
          statuses={statuses.list}
          onEdit={mayWrite ? setEdited : undefined}
        />
      ) : failed ? (
        <ReadFailed retry={() => void reload()} />
      ) : (
        loading && <LoadingSpinner variant="inline" />
      )}
      {edited && leadData.id > 0 && (
        <ActivityEditor
          start={edited}
          lead={leadData}
          stored={stored}
          statuses={statuses.list}
          onSaved={(change) => {
            onActivitySaved(change);
            // Closing is also what reads the list again, so the saved activity appears in it.
            close();
          }}
          onClose={close}
        />
      )}
    </section>
  );
}
