/*
 * Reads the log-ins of one client, draws a row for each, and holds the state that decides which
 * dialog is open. A record in one state opens the full dialog, for adding as well as editing; a
 * record in the other opens the dialog for the password alone. Both dialogs end in the same close
 * function, which reads the list again.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import { getClientCredentials } from '@/core/api/clientCredentialService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { ClientCredential } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { CredentialDialog } from './CredentialDialog';
import { CredentialItem } from './CredentialItem';
import { PasswordDialog } from './PasswordDialog';
import { NoClient } from './NoClient';
import { realClientId } from './realClientId';

const create = [permissions.create];

/** The saved portal log-ins of the task's client. */
export function CredentialsList({ clientId }: { clientId?: number | null }) {
  const { t } = useTranslation();
  const client = realClientId(clientId);
  const canEdit = isFeatureFlagOn(featureFlags.AllowUsersToEditClientCredentials);
  // Holds a copy of the record rather than its id, so an open dialog keeps its log-in when the
  // list changes. A record with nothing but a clientId is a new one; undefined means closed.
  const [edited, setEdited] = useState<Unsaved<ClientCredential>>();
  const [updated, setUpdated] = useState<ClientCredential>();
  // The assertion on client holds because nothing is read without one: 0 and null both count as no
  // client.
  const read = useLatestRead(client, async () => (await getClientCredentials(client!))?.data);
  const { data, reload } = read;
  const close = () => {
    setEdited(undefined);
    setUpdated(undefined);
    // What was sent without an answer may be stored.
    void reload();
  };

  // The dialogs stand outside the rows and the test for a client, so one that is open survives a
  // change of the task's client.
  return (
    <>
      <TabHeading text={t('credentials.credentials')}>
        {client && (
          <AccessAddPlainButton
            label={t('credentials.addCredentials')}
            featureCode={features.ClientCredentials}
            permission={create}
            hasLegacyPermission={canEdit}
            onClick={() => setEdited({ clientId: client })}
          />
        )}
      </TabHeading>
      {!client && <NoClient />}
      <TabReadState read={read} />
      {data?.map((item) => (
        <CredentialItem
          key={item.id}
          item={item}
          canEdit={canEdit}
          onEdit={() => setEdited({ ...item })}
          onUpdatePassword={() => setUpdated({ ...item })}
        />
      ))}
      {edited && <CredentialDialog credential={edited} onClose={close} />}
      {updated && <PasswordDialog credential={updated} onClose={close} />}
    </>
  );
}
