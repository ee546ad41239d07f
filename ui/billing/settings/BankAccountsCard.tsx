/*
 * Lists the bank accounts of a billing company and lets the user add, edit, delete or make one the
 * default. opened holds the account whose form is shown, useDraft holds what is typed into it, and
 * the form reads from and writes to that draft. Saving, deleting and setting the default share one
 * runner and end in store, which reports the outcome and, on success, has the owner read the
 * accounts again. The list itself comes from the accounts prop, so a change appears only after
 * that reading.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft } from '@/core/records/useDraft';
import { BankAccountForm } from './BankAccountForm';
import { accountName } from '@/core/rules/billingCompany';
import type { InvoiceBankAccount } from '@/core/types/billingEntity';
import {
  createBankAccount,
  deleteBankAccount,
  setDefaultBankAccount,
  updateBankAccount,
} from './invoiceSettingsService';
import './BankAccountsCard.css';

interface Props {
  /** The billing company; 0 while it isn't saved. */
  invoiceSettingsId: number;
  accounts: readonly InvoiceBankAccount[];
  /** Reads the accounts again. */
  onChanged: () => Promise<unknown>;
}

/**
 * The id 0 marks an account that isn't stored yet, and invoiceSettingsId ties the form to the
 * company it was opened for.
 */
const emptyAccount = (invoiceSettingsId: number): InvoiceBankAccount => ({
  id: 0,
  invoiceSettingsId,
  label: '',
  bankName: '',
  bankAccountNumber: '',
  bankIFSCCode: '',
  bankswiftCode: '',
  bankAccountHolder: '',
  upiId: '',
  isDefault: false,
});

/**
 * Shows at most the last four characters: 123456789 becomes •••• 6789, while 1234 has nothing to
 * hide and stays whole.
 */
const masked = (number: string) => (number.length > 4 ? `•••• ${number.slice(-4)}` : number);

/**
 * Empty parts are dropped before joining, so no separator is left dangling. A missing number
 * becomes an empty string first, since masked needs a string.
 */
const details = (account: InvoiceBankAccount) =>
  [
    account.bankName,
    account.bankAccountHolder,
    masked(account.bankAccountNumber ?? ''),
    account.bankIFSCCode,
    account.upiId,
  ]
    .filter(Boolean)
    .join(' · ');

const drafts = draftsOf<InvoiceBankAccount>(undefined, {
  labels: {
    label: 'invoiceSettings.accountLabel',
    bankName: 'invoiceSettings.bankName',
    bankAccountHolder: 'invoiceSettings.accountHolder',
    bankAccountNumber: 'invoiceSettings.accountNumber',
    bankIFSCCode: 'invoiceSettings.ifscCode',
    bankswiftCode: 'invoiceSettings.swiftCode',
    upiId: 'invoiceSettings.upiId',
  },
});

/** The accounts of one billing company. Each change is stored at once. */
export function BankAccountsCard({ invoiceSettingsId, accounts, onChanged }: Props) {
  const { t } = useTranslation();
  const [opened, setOpened] = useState<InvoiceBankAccount>();
  // Names the draft by what is open: account 7 gives 7, an account being added has the falsy id 0
  // and gives 'new', and a closed form gives 'none'.
  const draft = useDraft(drafts, opened ? opened.id || 'new' : 'none', opened);
  const { busy, run } = useOneAtATime();
  // Accounts belong to a stored company, so with id 0 the card shows a note in place of the list
  // and the add button.
  const isSaved = invoiceSettingsId > 0;
  // The form of one company must not be saved for another.
  const form = opened?.invoiceSettingsId === invoiceSettingsId ? draft.value : undefined;

  const open = (account: InvoiceBankAccount) => {
    // Declining keeps the current form with all that was typed.
    if (draft.isChanged && !window.confirm(t('invoiceSettings.discardUnsavedConfirm'))) return;
    // The draft at hand still belongs to the account that was open until now, so it is dropped
    // along with the switch to the next one.
    draft.discard();
    setOpened(account);
  };

  // Takes a request already under way, tells the user how it ended and resolves to whether it
  // succeeded. Errors are caught here, so callers need only test the result.
  const store = async (request: HttpReply<ApiEnvelope>, text: string) => {
    const failed = t('invoiceSettings.accountSaveFailed');
    try {
      const reply = (await request)?.data;
      if (!succeeded(reply)) {
        showErrorMessages(reply?.errorMessage, failed);
        return false;
      }
      showSuccessToast(text);
      // Awaited, so the runner stays busy and a saved form stays open until the owner's reading
      // has ended.
      await onChanged();
      return true;
    } catch (error) {
      logFailure('A bank account could not be changed:', error);
      showErrorToast(failed);
      return false;
    }
  };
  /** Another account may have been opened meanwhile. */
  const close = (id: number) => setOpened((old) => (old?.id === id ? undefined : old));
  // Sends the draft as an addition or a change and closes the form only on success, so a refused
  // save leaves the typed values in place. A new account has id 0 here, which matches the opened
  // one in close as well.
  const save = (account: InvoiceBankAccount) =>
    run(async () => {
      const { id } = account;
      const saving = draft.save({ add: createBankAccount, change: updateBankAccount }, replySucceeded);
      if (await store(saving, t('invoiceSettings.accountSaved'))) close(id);
    });
  const makeDefault = ({ id }: InvoiceBankAccount) =>
    run(() => store(setDefaultBankAccount(id), t('invoiceSettings.accountDefaultUpdated')));
  // Asks first; the request is created only behind the && and so never leaves when the user
  // declines. Afterwards the form closes only if it shows the deleted account.
  const remove = (account: InvoiceBankAccount) =>
    run(async () => {
      const isSure = window.confirm(
        t('invoiceSettings.deleteAccountConfirm', { name: accountName(account) }),
      );
      if (isSure && (await store(deleteBankAccount(account.id), t('invoiceSettings.accountDeleted'))))
        close(account.id);
    });

  // The add button hides while a form is shown, but the edit buttons stay, which is why open has
  // to ask about unsaved changes. The form is keyed by account id, so switching from one account
  // to another mounts it anew instead of reusing its inputs.
  return (
    <section className="card bank-accounts">
      <header>
        <div className="settings-section-about">
          <h2>{t('invoiceSettings.bankAccounts')}</h2>
          <p>{t('invoiceSettings.bankAccountsHint')}</p>
        </div>
        {isSaved && !form && (
          <button type="button" className="link-button" onClick={() => open(emptyAccount(invoiceSettingsId))}>
            + {t('invoiceSettings.addBankAccount')}
          </button>
        )}
      </header>
      {!isSaved && <p className="bank-accounts-note">{t('invoiceSettings.saveFirstForBank')}</p>}
      {isSaved && !accounts.length && !form && (
        <p className="bank-accounts-note">{t('invoiceSettings.noBankAccounts')}</p>
      )}
      {isSaved && accounts.length > 0 && (
        <ul>
          {accounts.map((account) => (
            <li key={account.id}>
              <div>
                <strong>{accountName(account)}</strong>
                {account.isDefault && (
                  <span className="company-badge">{t('invoiceSettings.defaultCompany')}</span>
                )}
                <p>{details(account)}</p>
              </div>
              <span className="bank-account-actions">
                {!account.isDefault && (
                  <button type="button" className="link-button" onClick={() => void makeDefault(account)}>
                    {t('invoiceSettings.makeDefault')}
                  </button>
                )}
                <button type="button" className="link-button" onClick={() => open(account)}>
                  {t('invoiceSettings.editAccount')}
                </button>
                <button type="button" className="link-button is-danger" onClick={() => void remove(account)}>
                  {t('invoiceSettings.deleteBillingCompany')}
                </button>
              </span>
            </li>
          ))}
        </ul>
      )}
      {form && (
        <BankAccountForm
          key={form.id}
          account={form}
          isSaving={busy}
          onChange={(next) => draft.type(() => next)}
          onSave={() => void save(form)}
          onDiscard={() => setOpened(undefined)}
        />
      )}
    </section>
  );
}
