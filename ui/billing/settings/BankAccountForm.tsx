/*
 * Renders the fields of one bank account with buttons to save or discard it. It holds no account
 * of its own: each edit sends onChange a full copy with one field replaced, and the owner must
 * pass that back as account for the typed text to stay. While isSaving is set, the fields are
 * inert and both buttons disabled, so nothing changes under a running save.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import type { InvoiceBankAccount } from '@/core/types/billingEntity';

interface Props {
  account: InvoiceBankAccount;
  isSaving: boolean;
  onChange: (account: InvoiceBankAccount) => void;
  onSave: () => void;
  onDiscard: () => void;
}

/**
 * Each row holds an account field, the last part of its label's translation key, and a class for
 * its look. as const keeps the names literal, so account[field] is type-checked.
 */
const fields = [
  ['label', 'accountLabel', 'is-wide'],
  ['bankName', 'bankName', 'is-wide'],
  ['bankAccountHolder', 'accountHolder', ''],
  ['bankAccountNumber', 'accountNumber', 'is-code'],
  ['bankIFSCCode', 'ifscCode', 'is-code'],
  ['bankswiftCode', 'swiftCode', 'is-code'],
  ['upiId', 'upiId', 'is-code'],
] as const;

export function BankAccountForm({ account, isSaving, onChange, onSave, onDiscard }: Props) {
  const { t } = useTranslation();
  // Prefixes the input ids, so that labels still find their own input when the form is mounted
  // twice.
  const id = useId();
  return (
    <div className="bank-account-form">
      <div className="settings-fields" inert={isSaving}>
        {fields.map(([field, label, look]) => (
          <LabelledField
            key={field}
            label={t(`invoiceSettings.${label}`)}
            htmlFor={`${id}${field}`}
            className={look}
          >
            <InputV2
              id={`${id}${field}`}
              autoFocus={field === 'label'}
              value={account[field] ?? ''}
              placeHolder={field === 'upiId' ? 'name@bank' : undefined}
              onChange={({ target }) => onChange({ ...account, [field]: target.value })}
            />
          </LabelledField>
        ))}
      </div>
      <p className="bank-account-buttons">
        <button type="button" className="button button-primary" disabled={isSaving} onClick={onSave}>
          {t(isSaving ? 'invoiceSettings.saving' : 'invoiceSettings.saveAccount')}
        </button>
        <button
          type="button"
          className="button button-outline-primary"
          disabled={isSaving}
          onClick={onDiscard}
        >
          {t('invoiceSettings.discard')}
        </button>
      </p>
    </div>
  );
}
