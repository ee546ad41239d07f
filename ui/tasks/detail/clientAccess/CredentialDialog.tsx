/*
 * Edits one portal log-in in a dialog, be it new or stored. The form hook gets a function for
 * adding and one for changing, while the presence of an id picks the title and the toast. The
 * typed values must pass the check before they are sent, and a reply that counts as a success
 * closes the dialog.
 */
import { useTranslation } from 'react-i18next';
import { saveClientCredentials } from '@/core/api/clientCredentialService';
import { replySucceeded } from '@/core/api/replyBodies';
import { PasswordField } from '@/core/records/PasswordField';
import { draftsOf } from '@/core/records/draftsOf';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { useRecordForm, type Fault } from '@/core/records/useRecordForm';
import type { ClientCredential } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { changeCredential } from './changeCredential';

/** Without a name: nothing of a password is written down. */
const drafts = draftsOf<Unsaved<ClientCredential>>(undefined, {
  labels: {
    name: 'credentials.portalName',
    portalUrl: 'credentials.portalURL',
    userName: 'credentials.username',
    password: 'credentials.password',
  },
});

interface Props {
  /** The record to start from; without an id it is a new one. */
  credential: Unsaved<ClientCredential>;
  onClose: () => void;
}

export function CredentialDialog({ credential, onClose }: Props) {
  const { t } = useTranslation();
  // The text is the same for each gap; only the field tells them apart.
  const missing = (field: Fault<ClientCredential>['field']) => ({
    field,
    text: t('credentials.warningToast'),
    isWarning: true,
  });
  const form = useRecordForm<Unsaved<ClientCredential>>({
    start: credential,
    drafts,
    // Reports the first gap from top to bottom. A new record may start with no more than its
    // clientId, so values can be undefined here; the tests treat that like an empty text.
    check: ({ name, portalUrl, userName, password }) => {
      // Either one is enough: a portal without a name is known by its URL. With neither, the fault
      // goes to the name.
      if (!(name || portalUrl)) return missing('name');
      if (!userName) return missing('userName');
      // With portalUrl 'a.in' and userName 'u' the two tests above pass, and an empty password is
      // what stops the save.
      return password ? undefined : missing('password');
    },
    add: saveClientCredentials,
    // A stored record keeps its own client, whatever the task's form says by now.
    change: changeCredential(credential.clientId),
    isSaved: replySucceeded,
    savedText: t(credential.id ? 'credentials.updateSuccessToast' : 'credentials.addedSuccessToast'),
    failedText: t('credentials.errorToast'),
    toastsReasons: true,
    onSaved: onClose,
  });
  return (
    <RecordDialog
      title={credential.id ? 'Edit Credential' : t('credentials.addCredentials')}
      form={form}
      onClose={onClose}
      isSmall
    >
      <RecordField form={form} name="name" label={t('credentials.portalName')} />
      <RecordField form={form} name="portalUrl" label={t('credentials.portalURL')} />
      <RecordField form={form} name="userName" label={t('credentials.username')} />
      <PasswordField form={form} label={t('credentials.password')} />
    </RecordDialog>
  );
}
