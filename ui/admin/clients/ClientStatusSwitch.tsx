/*
 * A labelled switch for the status of the client in the editor. It sends nothing itself: a change
 * goes to setClient and waits there for the save. Switching off asks first through
 * confirmDeactivation, switching on does not.
 */
import { useTranslation } from 'react-i18next';
import { AccessInlineSpan } from '@/core/access/accessElements';
import { Switch } from '@/core/controls/fields/Switch';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Client } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { confirmDeactivation } from './confirmDeactivation';
import './ClientStatusSwitch.css';

/**
 * Changing the status asks for the delete permission on clients, not the edit one.
 */
const deletion = [permissions.delete];

interface Props {
  /**
   * Ties the label to the switch, so it has to be unique on the page.
   */
  id: string;
  client: Unsaved<Client>;
  /** Receives the whole changed record; it counts when the client is saved. */
  setClient: (client: Unsaved<Client>) => void;
  className?: string;
}

/** Whether the client that is being edited still gets new tasks. */
export function ClientStatusSwitch({ id, client, setClient, className = '' }: Props) {
  const { t } = useTranslation();
  // Only a stored false means inactive; a new client without the field shows as active.
  const isActive = client.isActive !== false;
  // For an inactive client the first half is already true, so no question appears. For an active
  // one a refusal leaves the record as it was. The other fields are copied along because setClient
  // takes the whole record.
  const change = async () => {
    if (!isActive || (await confirmDeactivation())) setClient({ ...client, isActive: !isActive });
  };
  return (
    <AccessInlineSpan
      featureCode={features.Client}
      permission={deletion}
      hasLegacyPermission={isAdmin()}
      className={`client-status ${className}`}
    >
      <Switch id={id} checked={isActive} onChange={() => void change()} />
      <label htmlFor={id}>{t(isActive ? 'clients.active' : 'clients.inactive')}</label>
    </AccessInlineSpan>
  );
}
