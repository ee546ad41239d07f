import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { isSameRecord } from '@/core/records/isSameRecord';
import { useFormFields } from '@/core/hooks/useFormFields';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import type { ClientCredential } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { PasswordInput } from '@/core/controls/fields/PasswordInput';
import { TextField } from '@/core/controls/fields/TextField';

interface Props {
  /** The record to start from; without an id it is a new one. */
  credential: Unsaved<ClientCredential>;
  onSave: (credential: Unsaved<ClientCredential>) => void;
  onClose: () => void;
  isSaving?: boolean;
}

export function CredentialDialog({ credential, onSave, onClose, isSaving }: Props) {
  const { t } = useTranslation();
  const passwordId = useId();
  const { form, change } = useFormFields(credential);
  const [opened] = useState(credential);
  const close = useAskBeforeClose(!isSameRecord(form, opened), onClose);
  return (
    <ModalPopupV2
      title={credential.id ? 'Edit Credential' : t('credentials.addCredentials')}
      isLoading={isSaving}
      onOkClick={() => onSave(form)}
      onCancelClick={close}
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
