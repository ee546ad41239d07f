/*
 * Edits the payment terms of a billing company as rich text and passes each change on through
 * `change`. The editor is keyed by the form's id, so React builds a new one when another company's
 * form is shown.
 */
import { useTranslation } from 'react-i18next';
import { RichEditor } from '@/core/richText/RichEditor';
import type { SettingsFieldsProps } from './settingsFields';
import { SettingsSection } from './SettingsSection';

export function TermsSection({ form, change, ...section }: SettingsFieldsProps) {
  const { t } = useTranslation();
  return (
    <SettingsSection
      {...section}
      part="terms"
      title={t('invoiceSettings.termsAndNotes')}
      hint={t('invoiceSettings.termsHint')}
    >
      <span className="form-label">{t('invoiceSettings.paymentTerms')}</span>
      {/* Another company's terms begin a history of their own. */}
      <RichEditor
        key={form.id}
        label={t('invoiceSettings.paymentTerms')}
        content={form.terms ?? ''}
        onChange={({ target }) => change({ terms: target.value })}
      />
    </SettingsSection>
  );
}
