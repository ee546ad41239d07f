/*
 * Shows the head of the client page: avatar, name, state, contacts and tax numbers. It holds no
 * state and reads nothing itself; everything about the client comes in as props. Optional details
 * are drawn only when they have text, so a sparse client leaves no empty labels.
 */
import { Mail, Phone, User } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { ClientSummary } from '@/core/types/clientDashboard';
import { getAvatarColor, getInitials } from './clientAvatar';
import './ClientCard.css';

interface Props {
  client: ClientSummary;
  /**
   * Given beside the client, since the container takes it from useInactiveClient and not from the
   * summary.
   */
  isActive: boolean;
}

export function ClientCard({ client, isActive }: Props) {
  const { t } = useTranslation();
  const { name, contactPersonName, email, mobile, gstin, pan, since } = client;
  // Entries without text are dropped before drawing, so that no icon stands alone: a client with
  // only a mobile number gets a single entry, the phone.
  const contacts = [
    { text: contactPersonName, Icon: User },
    { text: email, Icon: Mail },
    { text: mobile, Icon: Phone },
  ].filter(({ text }) => text);
  return (
    <section className="card client-card">
      <span className="client-avatar" style={{ backgroundColor: getAvatarColor(name) }} aria-hidden>
        {getInitials(name)}
      </span>
      <div>
        <h1>
          {name}{' '}
          {isActive ? (
            <span className="dash-chip tone-green">Active</span>
          ) : (
            <span className="dash-chip tone-grey">{t('clients.inactive')}</span>
          )}
        </h1>
        <p className="client-contacts">
          {contacts.map(({ text, Icon }, index) => (
            <span key={index}>
              <Icon size={14} aria-hidden />
              {text}
            </span>
          ))}
        </p>
        <p className="client-tags">
          {gstin && (
            <span>
              GSTIN: <code>{gstin}</code>
            </span>
          )}
          {pan && (
            <span>
              PAN: <code>{pan}</code>
            </span>
          )}
          {since && (
            <span>
              {t('clientDashboard.clientSince')}: {since}
            </span>
          )}
        </p>
      </div>
    </section>
  );
}
