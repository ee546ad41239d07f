/*
 * Replaces the password of one stored log-in. The form holds the new password alone; portal and
 * user name are drawn as plain text, to show which log-in is meant. On saving, the typed value is
 * laid over the newest known state of the record, so the other fields go back unchanged.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { PasswordField } from '@/core/records/PasswordField';
import { draftsOf } from '@/core/records/draftsOf';
import { RecordDialog } from '@/core/records/RecordDialog';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { ClientCredential } from '@/core/types/client';
import { changeCredential } from './changeCredential';

/** Without a name: nothing of a password is written down. */
const drafts = draftsOf<{ password: string }>();

interface Props {
  credential: ClientCredential;
  onClose: () => void;
}

/** Changes the password of a log-in and nothing else of it. */
export function PasswordDialog({ credential, onClose }: Props) {
  const { t } = useTranslation();
  // Gives a way to change but none to add, as the log-in exists already.
  const form = useRecordForm({
    start: { password: '' },
    drafts,
    source: credential.id,
    // The form starts empty, so saving it untouched gives a warning and doesn't blank the stored
    // password.
    check: ({ password }) =>
      password
        ? undefined
        : { field: 'password', text: t('credentials.passwordRequiredToast'), isWarning: true },
    // The typed password is spread last and wins. If the user name has become 'new' meanwhile and
    // 'x1' is typed, 'new' and 'x1' are sent. The record from the props serves when no newer one
    // is passed.
    change: (id, lay) =>
      changeCredential(credential.clientId)(id, (newest = credential) => ({ ...newest, ...lay() })),
    isSaved: replySucceeded,
    savedText: t('credentials.passwordUpdateSuccessToast'),
    failedText: t('credentials.updateErrorToast'),
    toastsReasons: true,
    onSaved: onClose,
  });
  return (
    <RecordDialog title={t('credentials.updatePassword')} form={form} onClose={onClose} isSmall>
      <FieldRow label={t('credentials.portal')}>{credential.name || credential.portalUrl}</FieldRow>
      <FieldRow label={t('credentials.username')}>{credential.userName}</FieldRow>
      <PasswordField
        form={form}
        label={t('credentials.newPassword')}
        revealTitle={t('credentials.showPassword')}
      />
    </RecordDialog>
  );
}
