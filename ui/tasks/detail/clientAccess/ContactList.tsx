/*
 * Reads the contacts of one client and lists those the user may see, below a form that adds
 * another. Without a usable client there is no add button, and a notice stands in place of the
 * records. Closing the form reads the list again.
 */
import { useTranslation } from 'react-i18next';
import { getClientContacts } from '@/core/api/clientContactService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { isAdmin } from '@/core/session/loginStore';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { ContactAddForm } from './ContactAddForm';
import { ContactItem } from './ContactItem';
import { NoClient } from './NoClient';
import { realClientId } from './realClientId';

/** The contact persons of the task's client. */
export function ContactList({ clientId }: { clientId?: number | null }) {
  const { t } = useTranslation();
  // Decides both which contacts are drawn and whether the form offers to hide one, so the two
  // can't disagree.
  const seesAll = isAdmin();
  const client = realClientId(clientId);
  const read = useLatestRead(client, async () => (await getClientContacts(client!))?.data);
  return (
    <>
      <TabHeading text={t('contacts.contacts')}>
        {client && <ContactAddForm clientId={client} mayHide={seesAll} onClose={read.reload} />}
      </TabHeading>
      {!client && <NoClient />}
      <TabReadState read={read} />
      {read.data
        ?.filter((contact) => !contact.isAdminOnly || seesAll)
        .map((contact) => (
          <ContactItem key={contact.id} item={contact} />
        ))}
    </>
  );
}
