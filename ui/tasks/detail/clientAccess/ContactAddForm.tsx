/*
 * Draws a button that opens a dialog for a new contact of one client, and sends what was typed
 * there. The dialog is mounted only while it is open; inside it the values, the check, the request
 * and the toasts all go through the one form object that the fields share. Saving and cancelling
 * end in the same close function, which takes the dialog away first and then tells the host.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { draftsOf } from '@/core/records/draftsOf';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { useRecordForm } from '@/core/records/useRecordForm';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import { saveClientContact } from '@/core/api/clientContactService';
import { CheckBoxField } from '@/core/controls/fields/CheckBoxField';
import { isAdmin, isSupervisor } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

const create = [permissions.create];
/**
 * A function, so that a form can start from an object of its own; its return type is also the type
 * of the form's values.
 */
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
  onClose: () => void;
}

/** The button that adds a contact, with its dialog. */
export function ContactAddForm(props: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // The host is told after a cancel too, so a list that reloads here also finds a contact whose
  // reply never came.
  const close = () => {
    setOpen(false);
    props.onClose();
  };
  // The onClose after the spread replaces the host's own. In the other order the host would be
  // told, but isOpen would stay true and the dialog would remain.
  return (
    <>
      <AccessAddPlainButton
        label={t('credentials.addContact')}
        featureCode={features.ClientContacts}
        permission={create}
        hasLegacyPermission={isAdmin() || isSupervisor()}
        onClick={() => setOpen(true)}
      />
      {isOpen && <ContactDialog {...props} onClose={close} />}
    </>
  );
}

/**
 * Without mayHide the check box isn't drawn, and isAdminOnly goes out as the false it started
 * with.
 */
function ContactDialog({ clientId, mayHide, onClose }: Props) {
  const { t } = useTranslation();
  const form = useRecordForm<NewContact>({
    start: emptyContact,
    drafts,
    source: `client ${clientId}`,
    // Needs a name and one way to reach the person. An email alone faults on contactPerson; a name
    // alone faults on phone, though an email would do as well.
    check: ({ contactPerson, phone, email }) =>
      contactPerson && (phone || email)
        ? undefined
        : {
            field: contactPerson ? 'phone' : 'contactPerson',
            text: t('contacts.warningToast'),
            isWarning: true,
          },
    // The server takes an empty text for a value; a missing one it leaves alone.
    add: ({ phone, email, ...rest }, requestId) =>
      saveClientContact({ clientId, ...rest, ...(phone && { phone }), ...(email && { email }) }, requestId),
    isSaved: replySucceeded,
    savedText: t('contacts.successToastAdd'),
    failedText: 'Failed to add contact',
    toastsReasons: true,
    onSaved: onClose,
  });
  const { values: contact, change } = form;
  return (
    <RecordDialog title={t('credentials.addContact')} form={form} onClose={onClose} isSmall>
      <RecordField form={form} name="contactPerson" label={t('contacts.contactPerson')} />
      <RecordField form={form} name="phone" label={t('contacts.phone')} />
      <RecordField form={form} name="email" type="email" label={t('contacts.email')} />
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
    </RecordDialog>
  );
}
