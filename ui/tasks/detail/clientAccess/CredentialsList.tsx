import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import {
  editClientCredentials,
  getClientCredentials,
  saveClientCredentials,
} from '@/core/api/clientCredentialService';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { replySucceeded } from '@/core/api/replyBodies';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { changeListed } from '@/core/records/changeListed';
import type { OpenDraft } from '@/core/records/useDraft';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { ClientCredential } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { TabHeading } from '@/tasks/detail/tabParts/TabHeading';
import { TabReadState } from '@/tasks/detail/tabParts/TabReadState';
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
  const [edited, setEdited] = useState<Unsaved<ClientCredential>>();
  const [updated, setUpdated] = useState<ClientCredential>();
  const read = useLatestRead(client, async () => (await getClientCredentials(client!))?.data);
  const { data, reload } = read;
  const { busy, run } = useOneAtATime();

  // A stored record keeps its own client, whatever the task's form says by now.
  const changeOf = (owner: number) => changeListed(() => getClientCredentials(owner), editClientCredentials);
  const handleSave = async ({ value, save }: OpenDraft<Unsaved<ClientCredential>>) => {
    const { id, clientId: owner, name, portalUrl, userName, password } = value!;
    if (!(name || portalUrl) || !userName || !password)
      return showWarningToast(t('credentials.warningToast'));
    const reply = await save({ add: saveClientCredentials, change: changeOf(owner) }, replySucceeded);
    if (!succeeded(reply?.data))
      return showErrorMessages(reply?.data?.errorMessage, t('credentials.errorToast'));
    showSuccessToast(t(id ? 'credentials.updateSuccessToast' : 'credentials.addedSuccessToast'));
    void reload();
    // Only the dialog that was saved: another may have been opened since.
    setEdited((current) => (current === edited ? undefined : current));
  };

  const handlePasswordUpdate = async (password: string) => {
    if (!updated) return;
    if (!password) return showWarningToast(t('credentials.passwordRequiredToast'));
    const reply = await changeOf(updated.clientId)(updated.id, (newest = updated) => ({
      ...newest,
      password,
    }));
    if (!succeeded(reply?.data)) {
      return showErrorMessages(reply?.data?.errorMessage, t('credentials.updateErrorToast'));
    }
    showSuccessToast(t('credentials.passwordUpdateSuccessToast'));
    void reload();
    setUpdated((current) => (current === updated ? undefined : current));
  };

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
      {edited && (
        <CredentialDialog
          credential={edited}
          isSaving={busy}
          onSave={(draft) => void run(async () => handleSave(draft))}
          onClose={() => setEdited(undefined)}
        />
      )}
      {updated && (
        <PasswordDialog
          credential={updated}
          isSaving={busy}
          onSave={(password) => void run(async () => handlePasswordUpdate(password))}
          onClose={() => setUpdated(undefined)}
        />
      )}
    </>
  );
}
