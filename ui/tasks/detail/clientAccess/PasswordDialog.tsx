import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import type { ClientCredential } from '@/core/types/client';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { PasswordInput } from '@/core/controls/fields/PasswordInput';

interface Props {
  credential: ClientCredential;
  onSave: (newPassword: string) => void;
  onClose: () => void;
  isSaving?: boolean;
}

/** Changes the password of a log-in and nothing else of it. */
export function PasswordDialog({ credential, onSave, onClose, isSaving }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const [newPassword, setNewPassword] = useState('');
  const close = useAskBeforeClose(newPassword !== '', onClose);
  return (
    <ModalPopupV2
      title={t('credentials.updatePassword')}
      isLoading={isSaving}
      onOkClick={() => onSave(newPassword)}
      onCancelClick={close}
    >
      <FieldRow label={t('credentials.portal')}>{credential.name || credential.portalUrl}</FieldRow>
      <FieldRow label={t('credentials.username')}>{credential.userName}</FieldRow>
      <FieldRow label={t('credentials.newPassword')} htmlFor={id}>
        <PasswordInput
          id={id}
          placeholder=""
          revealTitle={t('credentials.showPassword')}
          value={newPassword}
          formChange={(event) => setNewPassword(event.target.value)}
        />
      </FieldRow>
    </ModalPopupV2>
  );
}
