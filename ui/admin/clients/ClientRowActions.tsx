/*
 * Draws the buttons of one client row and reports each click to the list, which does the work;
 * only the dashboard button acts by itself, by navigating. Viewing, switching the status and
 * deleting go through access-aware buttons for the client feature. The dashboard, log-in and
 * contact buttons are plain ones.
 */
import { BookUser, ChartColumn, LockKeyhole } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { IconButton } from '@/core/controls/buttons/IconButton';
import '@/core/controls/fields/Switch.css';
import { isAdmin } from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Client } from '@/core/types/client';

/**
 * These arrays and the icon settings are made once, not anew for each row and render.
 */
const edit = [permissions.edit];
const deletion = [permissions.delete];
const icon = { size: 16, strokeWidth: 1.5, 'aria-hidden': true } as const;

/**
 * The list compares these words to choose what to mount, so a new panel needs a word here and a
 * branch there.
 */
export type ClientPanel = 'client' | 'credentials' | 'contacts';

interface Props {
  client: Client;
  /**
   * Says only which panel is wanted; the caller has already bound the row's client.
   */
  open: (panel: ClientPanel) => void;
  toggleStatus: () => void;
  remove: () => void;
}

/**
 * The status button asks for the delete permission, as the delete button does. It is announced as
 * a switch, so its label stays "active" plus the client's name while aria-checked carries the
 * state; the title names what a click would do.
 */
export function ClientRowActions({ client, open, toggleStatus, remove }: Props) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // A client without the field counts as active, the same rule the list uses to work out the next
  // status.
  const isActive = client.isActive !== false;
  return (
    <>
      <IconButton
        title={t('clientDashboard.openDashboard')}
        onClick={() => void navigate(`${appRoutes.ClientDashboard}/${client.id}`)}
      >
        <ChartColumn {...icon} />
      </IconButton>
      <AccessEditIconButton
        featureCode={features.Client}
        permission={edit}
        title={t('buttons.viewClient')}
        onClick={() => open('client')}
      />
      <IconButton title={t('credentials.credentialManager')} onClick={() => open('credentials')}>
        <LockKeyhole {...icon} />
      </IconButton>
      <IconButton title={t('contacts.contacts')} onClick={() => open('contacts')}>
        <BookUser {...icon} />
      </IconButton>
      <AccessInlineButton
        featureCode={features.Client}
        permission={deletion}
        hasLegacyPermission={isAdmin()}
        role="switch"
        aria-checked={isActive}
        className="switch"
        title={t(isActive ? 'clients.deactivateClient' : 'clients.activateClient')}
        aria-label={`${t('clients.active')}: ${client.name}`}
        onClick={toggleStatus}
      />
      <AccessDeleteIconButton
        featureCode={features.Client}
        permission={deletion}
        title={t('buttons.deleteClient')}
        onClick={remove}
      />
    </>
  );
}
