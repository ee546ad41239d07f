import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import { saveClientContact } from '@/core/api/clientContactService';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { CheckBoxField } from '@/core/controls/fields/CheckBoxField';
import { isAdmin, isSupervisor } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { TextField } from '@/core/controls/fields/TextField';

const create = [permissions.create];
const emptyContact = () => ({
  contactPerson: '',
  phone: '',
  email: '',
  isAdminOnly: false,
  enableWhatsapp: false,
});
type NewContact = ReturnType<typeof emptyContact>;
const drafts = draftsOf<NewContact>('contacts');

interface Props {
  clientId: number;
  /** Sees also what only administrators see; others would lose the contact out of sight. */
  mayHide?: boolean;
  onSuccess: () => void;
}

/** The button that adds a contact, with its dialog. */
export function ContactAddForm(props: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <AccessAddPlainButton
        label={t('credentials.addContact')}
        featureCode={features.ClientContacts}
        permission={create}
        hasLegacyPermission={isAdmin() || isSupervisor()}
        onClick={() => setOpen(true)}
      />
      {isOpen && <ContactDialog {...props} onClose={() => setOpen(false)} />}
    </>
  );
}

function ContactDialog({ clientId, mayHide, onSuccess, onClose }: Props & { onClose: () => void }) {
  const { t } = useTranslation();
  const draft = useStartedDraft(drafts, `client ${clientId}`, emptyContact);
  const { value: contact, change } = draft;
  const { busy, run } = useOneAtATime();

  const save = async () => {
    if (!contact.contactPerson || !(contact.phone || contact.email))
      return showWarningToast(t('contacts.warningToast'));
    // The server takes an empty text for a value; a missing one it leaves alone.
    const add = ({ phone, email, ...rest }: NewContact, requestId: string) =>
      saveClientContact({ clientId, ...rest, ...(phone && { phone }), ...(email && { email }) }, requestId);
    const reply = await draft.save({ add }, replySucceeded);
    if (!replySucceeded(reply)) return showErrorMessages(reply?.data?.errorMessage, 'Failed to add contact');
    showSuccessToast(t('contacts.successToastAdd'));
    onClose();
    onSuccess();
  };

  return (
    <ModalPopupV2
      title={t('credentials.addContact')}
      isLoading={busy}
      onOkClick={() => void run(save)}
      onCancelClick={draft.closeWith(onClose)}
    >
      <TextField
        label={t('contacts.contactPerson')}
        name="contactPerson"
        value={contact.contactPerson}
        onChange={change}
      />
      <TextField label={t('contacts.phone')} name="phone" value={contact.phone} onChange={change} />
      <TextField
        label={t('contacts.email')}
        type="email"
        name="email"
        value={contact.email}
        onChange={change}
      />
      {mayHide && (
        <CheckBoxField
          fieldLabel={t('credentials.permission')}
          label={t('taskStatus.isAdminOnly')}
          name="isAdminOnly"
          checked={contact.isAdminOnly}
          onChange={change}
        />
      )}
      <CheckBoxField
        fieldLabel={t('credentials.enablewhatsappreminders')}
        name="enableWhatsapp"
        checked={contact.enableWhatsapp}
        onChange={change}
      />
    </ModalPopupV2>
  );
}
