/*
 * Edits the prefix, postfix and starting number of a company's invoices and shows the next two
 * numbers they lead to. Nothing is kept here: each edit goes out through `change`, and the new
 * `form` that comes back redraws the sample numbers.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { NumberField } from '@/core/controls/fields/NumberField';
import { nextInvoiceNumber } from '@/core/rules/billingCompany';
import type { SettingsFieldsProps } from './settingsFields';
import { SettingsSection } from './SettingsSection';

export function NumberingSection({ form, change, ...section }: SettingsFieldsProps) {
  const { t } = useTranslation();
  const id = useId();
  // The field's name serves both as the key to read and as the key of the change, so typing in the
  // prefix sends `{ invoiceNoPrefix: 'A-' }` and leaves the rest alone.
  const affix = (field: 'invoiceNoPrefix' | 'invoiceNoPostfix', label: string) => (
    <LabelledField label={label} htmlFor={`${id}${field}`} className="is-code">
      <InputV2
        id={`${id}${field}`}
        value={form[field] ?? ''}
        onChange={({ target }) => change({ [field]: target.value })}
      />
    </LabelledField>
  );
  // A starting number of 0 or none counts as 1: with the prefix 'A-' the line shows A-1 and then
  // A-2, while the field itself shows 0. With 8 it shows A-8 and A-9.
  return (
    <SettingsSection
      {...section}
      part="numbering"
      title={t('invoiceSettings.numbering')}
      hint={t('invoiceSettings.numberingHint')}
    >
      <div className="next-number">
        <span>{t('invoiceSettings.nextInvoiceNumber')}</span>
        <output>{nextInvoiceNumber(form)}</output>
        <span>{t('invoiceSettings.thenNext', { next: nextInvoiceNumber(form, 1) })}</span>
      </div>
      <div className="settings-fields is-three">
        {affix('invoiceNoPrefix', t('invoiceSettings.prefix'))}
        {affix('invoiceNoPostfix', t('invoiceSettings.postfix'))}
        <LabelledField label={t('invoiceSettings.startingNumber')} htmlFor={`${id}start`} className="is-code">
          <NumberField
            id={`${id}start`}
            min={0}
            value={form.startingNumber ?? 0}
            onChange={(startingNumber) => change({ startingNumber })}
          />
        </LabelledField>
      </div>
    </SettingsSection>
  );
}
