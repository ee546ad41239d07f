import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { FieldFault } from '@/core/controls/fields/useFieldFault';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import type { Lead } from '@/core/types/lead';
import { changeLead, type addLeads } from '../leadService';

interface Inputs {
  id: number | undefined;
  lead: Lead;
  changes: Partial<Lead>;
  isToLook: (newest: Lead) => boolean;
  setLead: (update: (old: Lead) => Lead) => void;
  settle: (known: Partial<Lead>) => void;
  reload: () => Promise<unknown>;
  add: () => ReturnType<typeof addLeads>;
  onClose?: () => void;
}

export function useSaveLead({ id, lead, changes, isToLook, setLead, settle, reload, add, onClose }: Inputs) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  const [nameFault, setNameFault] = useState<FieldFault>();

  const save = () =>
    void run(async () => {
      // A lead that could not be read must not be overwritten with blanks.
      if (id && lead.id !== id) return showErrorToast('Failed to load lead data');
      const body = (await (id ? changeLead(id, changes, isToLook) : add()))?.data;
      if (!succeeded(body)) {
        const [why] = listErrorMessages(body?.errorMessage);
        if (why && !lead.name?.trim()) setNameFault({ why });
        return showErrorMessages(body?.errorMessage, `Failed to ${id ? 'update' : 'create'} lead`);
      }
      showSuccessToast(id ? 'Lead updated successfully' : t('leads.successToast'));
      settle(lead);
      if (onClose) onClose();
      else if (id) await reload();
    });

  /** Keeps with the lead which client was made of it, or it could be converted twice. */
  const keepClient = async (clientId: number) => {
    const converted = { ...lead, clientId };
    setLead((old) => ({ ...old, clientId }));
    if (!lead.id) return;
    if (succeeded((await changeLead(lead.id, { ...changes, clientId }, isToLook))?.data)) settle(converted);
    // Without the other changes, of which the user may have been told to look first.
    else if (succeeded((await changeLead(lead.id, { clientId }))?.data)) settle({ clientId });
    else showErrorToast('Failed to update lead');
  };

  return { busy, save, keepClient, nameFault: lead.name?.trim() ? undefined : nameFault };
}
