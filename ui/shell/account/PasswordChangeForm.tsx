/*
 * Lets a signed-in user replace their password by giving the current one and the new one twice.
 * The form only collects the entries and moves the focus; changePassword checks them, sends them
 * and reports the outcome in toasts. The button and the Enter key share one save function, and
 * useOneAtATime supplies the busy flag that turns the button's label into the saving text.
 */
import type { KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useFormFields } from '@/core/hooks/useFormFields';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { getUserName } from '@/core/session/loginStore';
import { ButtonV2 } from '@/core/controls/buttons/ButtonV2';
import { PasswordInput } from '@/core/controls/fields/PasswordInput';
import { TextField } from '@/core/controls/fields/TextField';
import { changePassword } from './changePassword';
import { focusFirstEmpty } from './focusFirstEmpty';
import './PasswordChangeForm.css';

export function PasswordChangeForm() {
  const { t } = useTranslation();
  const { form, change } = useFormFields({ currentPassword: '', newPassword: '', confirmPassword: '' });
  const saving = useOneAtATime();
  // The focus moves at once, without waiting for the request. When all three entries are filled
  // focusFirstEmpty finds nothing, so after a mismatch the focus stays where it was.
  const save = () => {
    void saving.run(() => changePassword(form));
    focusFirstEmpty(form, ['currentPassword', 'newPassword', 'confirmPassword']);
  };
  // Listens on the whole section, so one handler covers the three inputs. The target check leaves
  // out buttons, since Enter on a focused button already clicks it and would save twice.
  const saveOnEnter = ({ key, target, nativeEvent }: KeyboardEvent) =>
    key === 'Enter' && !nativeEvent.isComposing && target instanceof HTMLInputElement && save();
  return (
    <section className="card password-change-form" onKeyDown={saveOnEnter}>
      <h1>{t('userPanel.changePassword')}</h1>
      <TextField
        type="password"
        id="currentPassword"
        name="currentPassword"
        autoFocus
        label={t('password.currentPassword')}
        placeHolder={t('password.enterCurrentPassword')}
        autoComplete="current-password"
        value={form.currentPassword}
        onChange={change}
      />
      <FieldRow label={t('password.newPassword')} htmlFor="newPassword">
        <PasswordInput
          id="newPassword"
          name="newPassword"
          placeholder={t('password.enterNewPassword')}
          showStrengthIndicator
          username={getUserName()}
          value={form.newPassword}
          formChange={change}
        />
      </FieldRow>
      <TextField
        type="password"
        id="confirmPassword"
        name="confirmPassword"
        label={t('password.confirmPassword')}
        placeHolder={t('password.enterConfirmPassword')}
        autoComplete="new-password"
        value={form.confirmPassword}
        onChange={change}
      />
      <ButtonV2
        type="primary"
        label={saving.busy ? t('common.saving') : t('userPanel.changePassword')}
        widthClass="w-auto"
        onClick={save}
      />
    </section>
  );
}
