/*
 * Keeps the key list and the freshly created key together for the connector page. Creating and
 * revoking each pass through their own one-at-a-time runner, report by toast and read the list
 * again after success. The whole key lives only in the created state here, until forgetCreated
 * clears it.
 */
import { isAxiosError } from 'axios';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { isLostAnswer } from '@/core/http/requestIds';
import { logFailure } from '@/core/log/logFailure';
import { useRecordList } from '@/core/records/useRecordList';
import {
  createMcpApiKey,
  getMcpApiKeys,
  revokeMcpApiKey,
  type CreatedKey,
  type McpApiKey,
} from './connectorKeyService';

/** The firm's keys, and the new one as long as its dialog shows it. */
export function useConnectorKeys() {
  const { t } = useTranslation();
  const list = useRecordList(getMcpApiKeys);
  const [created, setCreated] = useState<CreatedKey>();
  const creating = useOneAtATime();
  const revoking = useOneAtATime();

  const create = async (name: string, expiresOn: Date | null) => {
    try {
      // The local end of day is sent as UTC: 23:59:59.999 at UTC+2 goes out as 21:59:59.999Z. Null
      // asks for a key without expiry.
      const key = (await createMcpApiKey(name, expiresOn?.toISOString() ?? null))?.data;
      // A reply without the key itself counts as a failure, as there would be nothing to show.
      if (!key?.apiKey) return showErrorToast(t('aiConnector.createErrorToast'));
      setCreated(key);
      showSuccessToast(t('aiConnector.createSuccessToast'));
      void list.reload();
    } catch (error) {
      // Status 400 gets the toast that the connector is not enabled; other failures get the
      // general one.
      const isOff = isAxiosError(error) && error.response?.status === 400;
      showErrorToast(t(isOff ? 'aiConnector.notEnabledToast' : 'aiConnector.createErrorToast'));
      logFailure('Creating the key failed:', error);
      // A key whose answer got lost is alive, and nobody has it: it stands in the list, to be revoked.
      if (isLostAnswer(error)) void list.reload();
    }
  };

  const revoke = async ({ id, name }: McpApiKey) => {
    const isSure = await confirmDialog({
      title: t('aiConnector.revokeTitle'),
      text: t('aiConnector.revokeMessage', { name }),
      confirmText: t('aiConnector.revokeConfirm'),
      cancelText: t('common.cancel'),
      icon: 'warning',
      danger: true,
    });
    if (!isSure) return;
    // Success is read from the id in the reply. Without it the list is not read again.
    if (!(await revokeMcpApiKey(id))?.data?.id) return showErrorToast(t('aiConnector.revokeErrorToast'));
    showSuccessToast(t('aiConnector.revokeSuccessToast'));
    void list.reload();
  };

  return {
    list,
    created,
    forgetCreated: () => setCreated(undefined),
    isCreating: creating.busy,
    create: (name: string, expiresOn: Date | null) => void creating.run(() => create(name, expiresOn)),
    revoke: (key: McpApiKey) => void revoking.run(() => revoke(key), key.id),
  };
}
