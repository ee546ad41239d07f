import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft, type OpenDraft } from '@/core/records/useDraft';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import type { ClientCredential } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { PasswordInput } from '@/core/controls/fields/PasswordInput';
import { TextField } from '@/core/controls/fields/TextField';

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
  onSave: (draft: OpenDraft<Unsaved<ClientCredential>>) => void;
  onClose: () => void;
  isSaving?: boolean;
}

export function CredentialDialog({ credential, onSave, onClose, isSaving }: Props) {
  const { t } = useTranslation();
  const passwordId = useId();
  const draft = useStartedDraft(drafts, credential.id ?? 'new', () => credential);
  const { value: form, change } = draft;
  return (
    <ModalPopupV2
      title={credential.id ? 'Edit Credential' : t('credentials.addCredentials')}
      isLoading={isSaving}
      onOkClick={() => onSave(draft)}
      onCancelClick={draft.closeWith(onClose)}
    >
      <TextField label={t('credentials.portalName')} name="name" value={form.name ?? ''} onChange={change} />
      <TextField
        label={t('credentials.portalURL')}
        name="portalUrl"
        value={form.portalUrl ?? ''}
        onChange={change}
      />
      <TextField
        label={t('credentials.username')}
        name="userName"
        value={form.userName ?? ''}
        onChange={change}
      />
      <FieldRow label={t('credentials.password')} htmlFor={passwordId}>
        <PasswordInput id={passwordId} placeholder="" value={form.password ?? ''} formChange={change} />
      </FieldRow>
    </ModalPopupV2>
  );
}
