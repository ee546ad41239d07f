import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isSameRecord } from '@/core/records/isSameRecord';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import { saveClientContact } from '@/core/api/clientContactService';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useFormFields } from '@/core/hooks/useFormFields';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { CheckBoxField } from '@/core/controls/fields/CheckBoxField';
import { isAdmin, isSupervisor } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { TextField } from '@/core/controls/fields/TextField';

const create = [permissions.create];
const emptyContact = { contactPerson: '', phone: '', email: '', isAdminOnly: false, enableWhatsapp: false };

interface Props {
  clientId: number;
  /** Sees also what only administrators see; others would lose the contact out of sight. */
  mayHide?: boolean;
  onSuccess: () => void;
}

/** The button that adds a contact, with its dialog. */
export function ContactAddForm({ clientId, mayHide, onSuccess }: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const { form: contact, setForm: setContact, change } = useFormFields(emptyContact);
  const { busy, run } = useOneAtATime();
  useAskBeforeBack(isOpen && !isSameRecord(contact, emptyContact));

  const save = async () => {
    const { phone, email, ...rest } = contact;
    if (!rest.contactPerson || !(phone || email)) return showWarningToast(t('contacts.warningToast'));
    // The server takes an empty text for a value; a missing one it leaves alone.
    const reply = await saveClientContact({
      clientId,
      ...rest,
      ...(phone && { phone }),
      ...(email && { email }),
    });
    if (!succeeded(reply?.data)) {
      return showErrorMessages(reply?.data?.errorMessage, 'Failed to add contact');
    }
    showSuccessToast(t('contacts.successToastAdd'));
    setContact(emptyContact);
    setOpen(false);
    onSuccess();
  };

  return (
    <>
      <AccessAddPlainButton
        label={t('credentials.addContact')}
        featureCode={features.ClientContacts}
        permission={create}
        hasLegacyPermission={isAdmin() || isSupervisor()}
        onClick={() => setOpen(true)}
      />
      {isOpen && (
        <ModalPopupV2
          title={t('credentials.addContact')}
          isLoading={busy}
          onOkClick={() => void run(save)}
          onCancelClick={() => setOpen(false)}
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
      )}
    </>
  );
}
