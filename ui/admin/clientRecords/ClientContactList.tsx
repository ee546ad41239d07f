/*
 * Connects one client's contacts to the shared record hook and draws them as a filterable list of
 * cards with a form above. The hook gets the service calls, the check and the messages, and
 * returns the read list, the form state and the actions to open, close and remove. Opening a
 * contact or the empty record sets the edited one, which makes the form appear; the form then
 * submits through the hook. Values pass through withoutEmptyTexts on their way to the server.
 */
import type { Ref } from 'react';
import { useTranslation } from 'react-i18next';
import {
  deleteClientContact,
  getClientContacts,
  saveClientContact,
  updateClientContact,
} from '@/core/api/clientContactService';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { features } from '@/core/tables/features';
import type { ClientContact } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { ClientRecordCard } from './ClientRecordCard';
import { ClientRecordForm } from './ClientRecordForm';
import { ClientRecordPanel } from './ClientRecordPanel';
import { useClientRecords, type ClientRecordsHandle } from './useClientRecords';
import './ClientContactList.css';

interface Props {
  ref?: Ref<ClientRecordsHandle>;
  clientId: number;
  isListOnly: boolean;
}

/**
 * Made once for the module, so each render passes the same drafts object and it outlives the
 * component. Created inside the component, it would be a new one on every render.
 */
const drafts = draftsOf<Unsaved<ClientContact>>();

/** An emptied text is left out: the server takes "" for a value. */
const withoutEmptyTexts = <T extends object>(contact: T): T =>
  Object.fromEntries(Object.entries(contact).filter(([, value]) => value !== '')) as T;

/** The people at a client whom the staff call or write to. */
export function ClientContactList({ ref, clientId, isListOnly }: Props) {
  const { t } = useTranslation();
  // The starting point for a new contact. It has no id, and that absence is what makes the form
  // below show the add title and ask for the create permission. Phone and email are simply unset.
  const empty: Unsaved<ClientContact> = {
    clientId,
    contactPerson: '',
    isAdminOnly: false,
    enableWhatsapp: false,
  };
  // Edited is the record the form is open for, or empty when the form is closed. The form state
  // lives in the hook, so the fields below read and change it without any state here.
  const { read, form, edited, open, close, remove } = useClientRecords<ClientContact>({
    ref,
    clientId,
    drafts,
    getAll: getClientContacts,
    empty,
    // A contact needs a name and at least one way to reach them. Returning undefined lets the save
    // go on; otherwise the result names the field to point at.
    check: ({ contactPerson, phone, email }) => {
      if (contactPerson && (phone || email)) return undefined;
      // The name is asked for first. With the name "Ann" and neither phone nor email, the field is
      // phone; with no name it is contactPerson, even if a phone number is there.
      return {
        field: contactPerson ? 'phone' : 'contactPerson',
        text: t('contacts.warningToast'),
        isWarning: true,
      };
    },
    // The client's id is written after the spread, so it wins over whatever the values hold. With
    // a name, a phone number and an email of "", the email key is not sent, while the two false
    // marks are kept, because only empty strings are dropped.
    add: (values, requestId) => saveClientContact({ ...withoutEmptyTexts(values), clientId }, requestId),
    // The contact's own id stays in the spread and tells the server which record to change; the
    // client's id is again set last.
    edit: (contact) => updateClientContact({ ...withoutEmptyTexts(contact), clientId }),
    remove: deleteClientContact,
    texts: {
      added: t('contacts.successToastAdd'),
      notAdded: 'Failed to add contact',
      updated: t('contacts.successToastUpdate'),
      notUpdated: 'Failed to update contact',
      deleted: t('contacts.successToastDelete'),
      notDeleted: t('contacts.errorToast'),
    },
  });

  // The form is keyed by the record's id, or 0 for a new one. Going from one contact to another
  // therefore mounts a new form, which moves the focus to its first field again. While a form is
  // passed, the panel hides its add button. The filter looks at name, phone and email, the same
  // texts its hint mentions.
  return (
    <ClientRecordPanel
      feature={features.ClientContacts}
      read={read}
      isListOnly={isListOnly}
      addLabel={t('credentials.addContact')}
      onAdd={() => void open(empty)}
      filterLabel={t('contacts.filter', 'Filter contacts')}
      filterHint={t('contacts.filterPlaceholder', 'Filter by name, phone or email')}
      emptyText={t('contacts.noResults', 'No contacts found.')}
      countText={(count) => t('contacts.savedCount', '{{count}} saved', { count })}
      searched={({ contactPerson, phone, email }) => [contactPerson, phone, email]}
      form={
        edited && (
          <ClientRecordForm
            key={edited.id ?? 0}
            form={form}
            feature={features.ClientContacts}
            isNew={!edited.id}
            title={t(edited.id ? 'credentials.updateContact' : 'credentials.addContact')}
            onCancel={close}
          >
            <RecordField form={form} name="contactPerson" label={t('contacts.contactPerson')} />
            <RecordField form={form} name="phone" type="tel" label={t('contacts.phone')} />
            <RecordField form={form} name="email" type="email" label={t('contacts.email')} />
            <div className="contact-marks">
              <CheckBox
                name="isAdminOnly"
                label={t('taskStatus.isAdminOnly')}
                checked={form.values.isAdminOnly}
                onChange={form.change}
              />
              <CheckBox
                name="enableWhatsapp"
                label={t('credentials.enablewhatsappreminders')}
                checked={form.values.enableWhatsapp}
                onChange={form.change}
              />
            </div>
          </ClientRecordForm>
        )
      }
      card={(contact) => (
        <ClientRecordCard
          key={contact.id}
          feature={features.ClientContacts}
          id={contact.id}
          name={contact.contactPerson}
          title={contact.contactPerson}
          chips={[
            ...(contact.isAdminOnly ? [t('taskStatus.isAdminOnly')] : []),
            ...(contact.enableWhatsapp ? ['WhatsApp'] : []),
          ]}
          tiles={[
            { label: t('contacts.phone'), value: contact.phone || '—' },
            { label: t('contacts.email'), value: contact.email || '—' },
          ]}
          isListOnly={isListOnly}
          onEdit={() => void open(contact)}
          onRemove={() => remove(contact)}
        />
      )}
    />
  );
}
