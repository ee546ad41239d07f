/*
 * Lets the user create a client in a dialog. `useClientForm` holds the draft record and does the
 * saving, the dialog frame and the fields share that one form object, and the stored client goes
 * on to `onAdded`.
 */
import { useTranslation } from 'react-i18next';
import { RecordDialog } from '../records/RecordDialog';
import { getUserCompanyId } from '../session/loginStore';
import type { Client } from '../types/client';
import { ClientForm } from './ClientForm';
import { useClientForm } from './useClientForm';

interface Props {
  /** Without the client when the server answers only that it is stored. */
  onAdded: (client?: Client) => void;
  onClose: () => void;
}

export function NewClientDialog({ onAdded, onClose }: Props) {
  const { t } = useTranslation();
  // The start record has no id. It belongs to the user's company and has high priority until the
  // user picks another.
  const form = useClientForm(
    { companyId: getUserCompanyId(), name: '', priority: 'high' },
    {
      savedText: t('taskForm.clientAddSuccessToast'),
      failedText: t('taskForm.createClientErrorToast'),
      onSaved: onAdded,
    },
  );
  return (
    <RecordDialog title={t('taskForm.newClient')} form={form} onClose={onClose}>
      <ClientForm client={form.values} setClient={form.set} saveClient={form.submit} fault={form.fault} />
    </RecordDialog>
  );
}
