/*
 * Shows the form for one billing company beside a sample invoice, with a selector above and a save
 * bar that appears only while something is unsaved. `useInvoiceSettings` holds the companies, the
 * form and the choice of company; the sections report edits through `change`, and the preview is
 * drawn from the same form, so it follows the typing. Empty form values fall back to the firm's
 * record for display only and are not written into the form. The sections also share `focus`,
 * which tells the preview which part to mark.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { useMay } from '@/core/access/useMay';
import { getCompany } from '@/core/company/companyService';
import { recordOf } from '@/core/http/promised';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { Fields } from '@/core/controls/fields/Fields';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { RecordHead } from '@/core/records/RecordHead';
import { getUserCompanyEmail, getUserCompanyName } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { ConnectedTools } from '../zoho/ConnectedTools';
import { BankAccountsCard } from './BankAccountsCard';
import { defaultAccount, nextInvoiceNumber } from '@/core/rules/billingCompany';
import { BillingCompanySelector } from './BillingCompanySelector';
import { companyEntries } from './companyEntries';
import { InvoicePreview, type PreviewPart } from './InvoicePreview';
import { NumberingSection } from './NumberingSection';
import { LogoSection, SignatureSection } from './PictureSections';
import { SellerSection } from './SellerSection';
import { decodeSignatureUrl } from './signatureAddress';
import { TermsSection } from './TermsSection';
import { useInvoiceSettings } from './useInvoiceSettings';
import './InvoiceSettings.css';

/**
 * Decides whether the fields as a whole are read-only; the save button below asks for `edit`
 * alone.
 */
const write = [permissions.create, permissions.edit];

/** The firm's billing companies: numbering, seller, bank, pictures and terms of their invoices. */
export function InvoiceSettings() {
  const { t } = useTranslation();
  const settings = useInvoiceSettings();
  const isReadOnly = !useMay()({ feature: features.InvoiceSettings, permissions: write });
  // Until this read has answered, `company` is undefined, so each use of it below has to cope with
  // that.
  const { data: company } = useLatestRead('company', async () => (await recordOf(getCompany()))?.data);
  const { entities, form, active, isAdding, isDirty, isSaving } = settings;
  // The country decides which states can be found, so it takes the same fallback as the state
  // itself: the form's value first, then the firm's.
  const states = useLookup(statesOf(form.countryId || company?.countryId)).list;
  const [focus, setFocus] = useState<PreviewPart>();
  // A signature uploaded before any company is saved has no entity to belong to, so its address is
  // kept here for display.
  const [firstSignature, setFirstSignature] = useState<string>();

  // This return has to stay below the hooks, because React needs them called in the same order on
  // every render. Missing `entities` mean a read that failed or is still running; an empty list is
  // neither and goes on to the form.
  if (!entities)
    return settings.failed ? (
      <section>
        <RecordHead title={t('invoice.invoiceSettings')} />
        <ReadFailed isCard retry={() => void settings.reload()} />
      </section>
    ) : (
      <LoadingSpinner variant="page" />
    );

  const entries = companyEntries(t, entities, company, isAdding);
  // `companyEntries` puts the company being added last and never returns an empty list, which is
  // what both `!` rely on. With nothing saved, the single entry has id 0 and stands for the firm
  // itself.
  const entry = isAdding
    ? entries.at(-1)!
    : (entries.find(({ id }) => id === settings.activeId) ?? entries[0]!);
  // With no saved company and none being added, the form stands for the firm and counts as the
  // default. A company being added never does.
  const isDefault = !isAdding && (active ? Boolean(active.isDefault) : true);
  // Only the default company borrows the firm's GSTIN. Another company with an empty field gets
  // '', so the preview does not show a number that belongs to someone else.
  const gstin = form.registrationNumber || (isDefault && company?.registrationNumber) || '';
  const accounts = active?.bankAccounts ?? [];
  const logoUrl = active?.logoUrl || undefined;
  // A saved company shows its own signature, the firm without saved companies shows the one just
  // uploaded, and a company being added shows none.
  const signatureUrl = decodeSignatureUrl(
    active ? active.signatureUrl : !isAdding ? firstSignature : undefined,
  );
  // Every section needs the focus pair, but only those that edit the form get `edit` as well.
  const section = { focus, onFocus: setFocus };
  const edit = { form, change: settings.change, ...section };

  // An id of 0 tells the children that no saved company is meant. Adding is offered once a company
  // exists, and deleting only for a saved one that is not the default. Storing a logo sets
  // `logoUrl` and the same value in `overrides`, because `hasOwn` is read from the latter. A
  // signature stored for owner 0 goes to `firstSignature`, since there is no entity to change. In
  // the preview the address is put on one line: "12 Main Road", a line break and "Pune" become "12
  // Main Road, Pune".
  return (
    <div className="invoice-settings">
      <header className="invoice-settings-head">
        <div>
          <h1>{t('invoice.invoiceSettings')}</h1>
          <p>{t('invoiceSettings.pageDescription')}</p>
        </div>
        <div className="invoice-settings-company">
          <BillingCompanySelector
            companies={entries}
            activeCompanyId={isAdding ? 0 : settings.activeId}
            onSelect={({ id }) => settings.select(id)}
            onAdd={entities.length && !isReadOnly ? settings.add : undefined}
          />
          {active && !isDefault && !isReadOnly && (
            <button
              type="button"
              className="button button-outline-primary"
              disabled={isSaving}
              onClick={() => settings.remove(entry.name)}
            >
              {t('invoiceSettings.deleteBillingCompany')}
            </button>
          )}
        </div>
      </header>

      <div className="invoice-settings-columns">
        <Fields isReadOnly={isReadOnly} className="invoice-settings-form">
          <p className="invoice-settings-active">
            <span className="company-initials" aria-hidden>
              {entry.initials}
            </span>
            <strong>{entry.name}</strong> · {t('invoiceSettings.appliesToCompany')}
          </p>
          <NumberingSection {...edit} />
          {!isDefault && (
            <LogoSection
              {...section}
              activeId={settings.activeId}
              isAdding={isAdding}
              address={logoUrl}
              hasOwn={Boolean(active?.overrides?.logoUrl)}
              onStored={(owner, address) =>
                settings.setPicture(owner, (entity) => ({
                  logoUrl: address,
                  overrides: { ...entity.overrides, logoUrl: address },
                }))
              }
            />
          )}
          <SellerSection {...edit} company={company} isDefault={isDefault} gstin={gstin} />
          <div onFocus={() => setFocus('bank')}>
            <BankAccountsCard
              invoiceSettingsId={isAdding ? 0 : settings.activeId}
              accounts={accounts}
              onChanged={settings.reload}
            />
          </div>
          <SignatureSection
            {...section}
            activeId={settings.activeId}
            isAdding={isAdding}
            address={signatureUrl}
            hasOwn={Boolean(signatureUrl)}
            onStored={(owner, address) =>
              owner
                ? settings.setPicture(owner, () => ({ signatureUrl: address }))
                : setFirstSignature(address)
            }
          />
          <TermsSection {...edit} />
          <ConnectedTools />
        </Fields>
        <div className="invoice-settings-preview">
          <InvoicePreview
            focus={focus}
            name={form.billingName || company?.name || getUserCompanyName() || ''}
            address={(form.address || company?.address || '').replace(/\r?\n/g, ', ')}
            phone={form.phone || company?.phone || ''}
            email={form.email || company?.email || getUserCompanyEmail() || ''}
            gstin={gstin}
            state={states.find(({ id }) => id === (form.stateId || company?.stateId))}
            initials={entry.initials}
            nextNumber={nextInvoiceNumber(form)}
            terms={form.terms ?? ''}
            bank={defaultAccount(accounts)}
            logoUrl={logoUrl}
            signatureUrl={signatureUrl}
          />
        </div>
      </div>

      {isDirty && (
        <div className="invoice-settings-bar">
          <span className="invoice-settings-dot" aria-hidden />
          <p>{t('invoiceSettings.unsavedChanges', { company: entry.name })}</p>
          <button
            type="button"
            className="button button-outline-primary"
            disabled={isSaving}
            onClick={settings.discard}
          >
            {t('invoiceSettings.discard')}
          </button>
          <AccessInlineButton
            featureCode={features.InvoiceSettings}
            permission={[permissions.edit]}
            hasLegacyPermission
            className="button button-primary"
            disabled={isSaving}
            onClick={settings.save}
          >
            {t(isSaving ? 'invoiceSettings.saving' : 'invoiceSettings.saveChanges')}
          </AccessInlineButton>
        </div>
      )}
    </div>
  );
}
