/*
 * Shows the invoice form in a side dialog and ties together the draft, the lookups and the save.
 * The draft holds the invoice and the billing companies, and edits flow back into it through its
 * own functions; pressing OK hands the whole draft to the save. The form appears only once the
 * draft counts as read, and until then a spinner or a retry takes its place.
 */
import { useEffect, useId } from 'react';
import { useTranslation } from 'react-i18next';
import { useMay } from '@/core/access/useMay';
import { getCompany } from '@/core/company/companyService';
import { recordOf } from '@/core/http/promised';
import { DialogTypes, SideModal } from '@/core/controls/dialogs/SideModal';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { Fields } from '@/core/controls/fields/Fields';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { useClientsWith } from '@/core/clients/useClientsWith';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { INDIA, lookups, statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { accountName, defaultAccount } from '@/core/rules/billingCompany';
import type { InvoiceBankAccount } from '@/core/types/billingEntity';
import { validateInvoice } from './checkInvoice';
import type { InvoiceEditorProps } from './invoiceEditorProps';
import { InvoiceForm } from './InvoiceForm';
import { InvoicePrintService } from './InvoicePrintService';
import { useInvoiceDraft } from './useInvoiceDraft';
import { useInvoiceSave } from './useInvoiceSave';
import './InvoiceContainer.css';

const edit = [permissions.edit];
const writeFee = [permissions.create, permissions.edit];

/**
 * Joins the account's name and the last four characters of its number, leaving out whichever is
 * missing. The name Bank with the number 123456 gives Bank · 3456, and without a number just Bank.
 */
const accountLabel = (account: InvoiceBankAccount) =>
  [accountName(account), account.bankAccountNumber?.slice(-4)].filter(Boolean).join(' · ');

/** The dialog in which one of the firm's own invoices is made or changed. */
export function InvoiceContainer(props: InvoiceEditorProps) {
  const { id, clients: given } = props;
  const { t } = useTranslation();
  // A prefix unique to this instance, so that each label finds its own dropdown even if two
  // dialogs are on the page.
  const fieldId = useId();
  const isEdit = Boolean(id);
  const may = useMay();
  // An existing invoice can be changed with either right, the one on invoices or the one on task
  // payments. A new invoice does not become read-only here.
  const isReadOnly =
    isEdit &&
    !may({ feature: features.Invoice, permissions: edit }) &&
    !may({ feature: features.TaskPayments, permissions: writeFee });
  const draft = useInvoiceDraft(props);
  const { invoice, entity, entities } = draft;
  // The save receives offerAnew from the draft, so the draft hook has to run first.
  const { save, isSaving, fault } = useInvoiceSave(isEdit, props, draft.offerAnew);

  // Clients given by the host take precedence. The hook is still called then, only without a
  // lookup, because React needs the same hooks on every render.
  const firm = useLookup(given ? undefined : lookups.clients);
  const clients = useClientsWith(invoice.clientId, given ?? firm.list);
  const company = useLatestRead('company', async () => (await recordOf(getCompany()))?.data);
  // The states depend on the company's country, so no list is named while the company loads. If
  // the company has no country or could not be read, India is taken.
  const states = useLookup(company.loading ? undefined : statesOf(company.data?.countryId || INDIA));

  // A failed read counts only when no list is known. If both lists are missing, the clients are
  // named first, so one toast appears rather than two.
  const missing =
    firm.failed && !firm.isKnown
      ? 'loadClientsErrorToast'
      : states.failed && !states.isKnown
        ? 'loadStateErrorToast'
        : undefined;
  // Runs when the missing list changes, not on each render, which would repeat the toast with
  // every keystroke.
  useEffect(() => {
    if (missing) showErrorToast(t(`invoiceContainer.${missing}`));
  }, [missing, t]);

  // A deleted account stays in the list while the invoice still refers to it; otherwise the
  // dropdown would lack its current value.
  const accounts = (entity?.bankAccounts ?? []).filter(
    (account) => !account.isDeleted || account.id === invoice.bankAccountId,
  );
  return (
    <SideModal
      title={isEdit ? t('buttons.editInvoice') : t('invoices.createInvoice')}
      dialogType={DialogTypes.XXL}
      isLoading={isSaving}
      onClose={() => {
        // Closing by the user gives the draft up before the host is told. An unmount for another
        // reason, such as the end of the session, does not come through here.
        draft.discard();
        props.onClose();
      }}
      // What was never read must not be stored over the invoice.
      onOkClick={
        isReadOnly
          ? undefined
          : () => (draft.isRead ? save(draft) : showErrorToast(t('invoiceContainer.loadInvoiceErrorToast')))
      }
    >
      {!draft.isRead ? (
        draft.failed ? (
          <ReadFailed
            text={t('invoiceContainer.loadInvoiceErrorToast')}
            retry={() => void draft.readInvoice()}
          />
        ) : (
          <LoadingSpinner variant="inline" />
        )
      ) : (
        <div className="invoice-editor">
          <div className="invoice-seller">
            {entities.length > 1 && (
              <LabelledField label={t('invoices.billingCompany')} htmlFor={`${fieldId}company`}>
                <BasicDropdownV2
                  id={`${fieldId}company`}
                  data={entities.map((one) => ({ value: one.id, label: one.billingName ?? '' }))}
                  currentValue={entity?.id}
                  disabled={isEdit}
                  onValueChange={({ target }) => draft.chooseEntity(Number(target.value))}
                />
              </LabelledField>
            )}
            {accounts.length > 1 && (
              <LabelledField label={t('invoices.bankAccount')} htmlFor={`${fieldId}account`}>
                <BasicDropdownV2
                  id={`${fieldId}account`}
                  data={accounts.map((account) => ({ value: account.id, label: accountLabel(account) }))}
                  disabled={isReadOnly}
                  currentValue={invoice.bankAccountId || defaultAccount(accounts)?.id}
                  onValueChange={({ target }) => draft.change({ bankAccountId: Number(target.value) })}
                />
              </LabelledField>
            )}
            <span className="invoice-print">
              <InvoicePrintService invoice={invoice} clients={clients} />
            </span>
          </div>
          <Fields isReadOnly={isReadOnly}>
            <InvoiceForm
              invoice={invoice}
              setInvoice={(edited) => draft.type(() => edited)}
              fault={fault?.key === validateInvoice(invoice)?.text ? fault : undefined}
              clients={clients}
              states={states.list}
              companyStateId={entity?.stateId || company.data?.stateId}
            />
          </Fields>
        </div>
      )}
    </SideModal>
  );
}
