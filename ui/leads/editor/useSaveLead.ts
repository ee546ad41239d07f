/*
 * Saves what the lead editor holds and records a client made from the lead. A save goes through
 * the draft, which is given one function for adding and one for changing. A refusal is shown as
 * messages, and at the name field too if that is blank; a success closes the editor or reads the
 * lead again. keepClient stores the client's id first and the other entries after it.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import type { FieldFault } from '@/core/controls/fields/useFieldFault';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import type { Lay } from '@/core/records/useDraft';
import type { Lead } from '@/core/types/lead';
import { addLeads, changeLead } from '../leadService';
import { withFirstStage, type LeadCopy } from './useLeadCopy';

export function useSaveLead(id: number | undefined, copy: LeadCopy, onClose?: () => void) {
  const { lead, type, fillIn, complete, reload } = copy;
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  const [nameFault, setNameFault] = useState<FieldFault>();

  // The newest lead is first given the stage texts and this copy's tags, as the edited one has
  // them; then the draft's entries are laid over it.
  const change = (leadId: number, lay: Lay<Lead>): HttpReply<ApiEnvelope> =>
    changeLead(leadId, (newest) => lay(complete(newest, lead.tags)));

  const save = () =>
    void run(async () => {
      // A lead that could not be read must not be overwritten with blanks.
      if (id && lead.id !== id) return showErrorToast('Failed to load lead data');
      const add = async (entered: Lead, requestId: string) =>
        addLeads(await withFirstStage(entered), requestId);
      const reply = await copy.save({ add, change }, replySucceeded);
      const body = reply?.data;
      if (!succeeded(body)) {
        const [why] = listErrorMessages(body?.errorMessage);
        // Only a blank name takes the first message to its field; the messages are shown as well
        // in either case.
        if (why && !lead.name?.trim()) setNameFault({ why });
        return showErrorMessages(body?.errorMessage, `Failed to ${id ? 'update' : 'create'} lead`);
      }
      showSuccessToast(id ? 'Lead updated successfully' : t('leads.successToast'));
      if (onClose) onClose();
      else if (id) await reload();
    });

  /** Keeps with the lead which client was made of it, or it could be converted twice. */
  const keepClient = async (clientId: number) => {
    const keep = (old: Lead) => ({ ...old, clientId });
    if (!lead.id) return type(keep);
    // Only the client's id is laid over the newest lead, so this step sends none of the other
    // entries. If it fails, the id goes into the draft, to be stored with the next save.
    if (!succeeded((await changeLead(lead.id, { clientId }))?.data)) {
      type(keep);
      return showErrorToast('Failed to update lead');
    }
    fillIn(keep);
    // The client bears the name that is typed, and so does the lead.
    if (copy.isChanged) await copy.save({ change }, replySucceeded);
  };

  // Typing a name hides the fault without clearing it, so a name emptied again shows it again.
  return { busy, save, keepClient, nameFault: lead.name?.trim() ? undefined : nameFault };
}
