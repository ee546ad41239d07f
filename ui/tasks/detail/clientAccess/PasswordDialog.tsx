import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import type { ClientCredential } from '@/core/types/client';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { PasswordInput } from '@/core/controls/fields/PasswordInput';

/** Without a name: nothing of a password is written down. */
const drafts = draftsOf<{ password: string }>();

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
  const draft = useStartedDraft(drafts, credential.id, () => ({ password: '' }));
  const { password } = draft.value;
  return (
    <ModalPopupV2
      title={t('credentials.updatePassword')}
      isLoading={isSaving}
      onOkClick={() => onSave(password)}
      onCancelClick={draft.closeWith(onClose)}
    >
      <FieldRow label={t('credentials.portal')}>{credential.name || credential.portalUrl}</FieldRow>
      <FieldRow label={t('credentials.username')}>{credential.userName}</FieldRow>
      <FieldRow label={t('credentials.newPassword')} htmlFor={id}>
        <PasswordInput
          id={id}
          placeholder=""
          revealTitle={t('credentials.showPassword')}
          value={password}
          formChange={draft.change}
        />
      </FieldRow>
    </ModalPopupV2>
  );
}
