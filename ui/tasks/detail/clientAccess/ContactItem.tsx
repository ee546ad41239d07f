/*
 * Shows one contact as three read-only rows: person, phone and email. A value that is missing
 * still gets its row, as ClientRecordRow turns null and undefined into an empty text.
 */
import { useTranslation } from 'react-i18next';
import type { ClientContact } from '@/core/types/client';
import { ClientRecordRow } from './ClientRecordRow';
import './clientRecords.css';

export function ContactItem({ item }: { item: ClientContact }) {
  const { t } = useTranslation();
  return (
    <article className="client-record">
      <ClientRecordRow label={t('contacts.contactPerson')} value={item.contactPerson} />
      <ClientRecordRow label={t('contacts.phone')} value={item.phone} />
      <ClientRecordRow label={t('contacts.email')} value={item.email} />
    </article>
  );
}
