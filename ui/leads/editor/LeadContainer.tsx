/*
 * Joins the parts of the lead's dialog: `useLeadCopy` reads the lead and holds the working copy,
 * `useSaveLead` sends it, and the form and the activities beside it show and change it. Typing
 * reaches the copy through `type`; tags and the outcome of a saved activity, which are stored on
 * their own, go in through `fillIn`. Nothing can be edited until the copy has been read.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DialogTypes, SideModal } from '@/core/controls/dialogs/SideModal';
import { useHeldKeys } from '@/core/controls/dialogs/useHeldKeys';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { Fields } from '@/core/controls/fields/Fields';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { useFailureToast } from '../useFailureToast';
import { ACTIVITIES_TAB, LeadDataTabs } from './LeadDataTabs';
import { LeadForm } from './LeadForm';
import { LeadRHSPanel } from './LeadRHSPanel';
import { useMayWriteLead } from './useMayWriteLead';
import { useLeadCopy } from './useLeadCopy';
import { useSaveLead } from './useSaveLead';
import './LeadContainer.css';

interface Props {
  /** None for a new lead. */
  id?: number;
  /** Called when the dialog is closed and after each save. */
  onClose?: () => void;
  /** For a page, which stays after a save: called when it is closed. */
  onLeave?: () => void;
}

/** The dialog in which one lead is made, read and changed. */
export function LeadContainer({ id, onClose, onLeave = onClose }: Props) {
  const { t } = useTranslation();
  const mayEdit = useMayWriteLead();
  // Only an existing lead can be read-only here. With id 5 and no right to edit, the fields are
  // locked and no save handler is passed.
  const isReadOnly = Boolean(id) && !mayEdit;
  const statuses = useLookup(lookups.crmStatuses);
  const users = useLookup(lookups.users);
  const copy = useLeadCopy(id, statuses.list);
  const { lead, stored = lead, type, fillIn, mayClose, isLoading, failed, reload } = copy;
  const { busy, save, keepClient, nameFault } = useSaveLead(id, copy, onClose);
  useHeldKeys(isLoading);
  // Kept here and not in the tabs, which are unmounted while the panel is closed, so reopening it
  // shows the same tab.
  const [activeTab, setActiveTab] = useState(ACTIVITIES_TAB);
  const [isPanelOpen, setPanelOpen] = useState(true);

  useFailureToast(users, 'Failed to load users');
  useFailureToast(statuses, 'Failed to load status options');

  const close = async () => {
    // `mayClose` may have to wait for the user, and a no leaves everything as it is. Without an
    // `onLeave` of its own, closing calls the same function as saving does.
    if (await mayClose()) onLeave?.();
  };

  // Goes by the copy and not by the `id` prop: activities need a lead that is stored, and a new
  // one has no positive id.
  const isSaved = lead.id > 0;
  // The form is keyed by the lead's id, so another id starts it afresh. The owner's spinner shows
  // only while no users are known; a later read leaves the list in use.
  return (
    <SideModal
      title={t('leads.lead')}
      dialogType={DialogTypes.XL}
      isLoading={busy}
      onOkClick={isReadOnly ? undefined : save}
      onClose={() => void close()}
    >
      {failed ? (
        <ReadFailed text="Failed to load lead data" retry={() => void reload()} />
      ) : isLoading ? (
        <LoadingSpinner variant="inline" />
      ) : (
        <div className="lead-editor">
          <div className={isSaved && isPanelOpen ? 'lead-editor-columns is-split' : 'lead-editor-columns'}>
            <Fields isReadOnly={isReadOnly}>
              <LeadForm
                key={lead.id}
                lead={lead}
                setLead={type}
                setTags={(tags) => fillIn((old) => ({ ...old, tags }))}
                nameFault={nameFault}
                statuses={statuses.list}
                users={users.list}
                isLoadingUsers={users.isReading && !users.isKnown}
                onClientCreated={keepClient}
              />
            </Fields>
            {isSaved && isPanelOpen && (
              <LeadDataTabs
                lead={lead}
                stored={stored}
                activeTab={activeTab}
                onActivitySaved={(change) => fillIn((old) => ({ ...old, ...change }))}
              />
            )}
          </div>
          {isSaved && (
            <LeadRHSPanel
              activeTab={activeTab}
              setActiveTab={setActiveTab}
              toggleTab={setPanelOpen}
              isRHSPanelOpen={isPanelOpen}
            />
          )}
        </div>
      )}
    </SideModal>
  );
}
