/*
 * Draws the fields of one document request and hands each edit back to the parent as a complete
 * new request; no copy of the document is kept here. Text and date inputs go through `field` and
 * `setText`, while the dropdowns for type and organisation, the tick box and the item table call
 * `set` directly. A picked or newly added client goes through `chooseZohoClient` instead, which
 * builds the next request from the client and the states. A fault that comes in is shown at the
 * field whose key it carries.
 */
import { useId, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useAddFirstClient } from '@/core/addFirst/useAddFirst';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import type { Client } from '@/core/types/client';
import type { CountryState } from '@/core/types/country';
import type { ZohoOrganization } from '@/core/types/zohoConnection';
import {
  zohoDocumentTypes,
  type ZohoDocumentRequest,
  type ZohoDocumentType,
} from '@/core/rules/zohoDocument';
import { chooseZohoClient } from './zohoFormEdits';
import type { ShownZohoFault } from './useZohoSave';
import { ZohoItemTable } from './ZohoItemTable';
import '../invoices/InvoiceForm.css';
import './ZohoInvoiceForm.css';

interface Props {
  /**
   * Owned by the parent: an edit shows only after `setInvoice` has led to a new value here.
   */
  invoice: ZohoDocumentRequest;
  /**
   * Takes the whole request, not just the changed fields.
   */
  setInvoice: (invoice: ZohoDocumentRequest) => void;
  /** What still keeps the document from being created. */
  fault?: ShownZohoFault;
  clients: readonly Client[];
  /**
   * Not listed in the form: they are only handed to `chooseZohoClient` when a client is picked or
   * added.
   */
  states: readonly CountryState[];
  /**
   * The choice is drawn from two organisations up. With one or none there is no control for it, so
   * `organizationId` has to be right in the request already.
   */
  organizations?: readonly ZohoOrganization[];
}

/**
 * A client with code 'C7' and name 'Shop' reads 'C7 Shop'. Without a code the leading space is
 * trimmed away, and an empty name gives way to the id, as in 'Client 12'.
 */
const clientLabel = ({ id, code, name }: Client) => `${code ?? ''} ${name || `Client ${id}`}`.trim();

/** The document that both Zoho services take. */
export function ZohoInvoiceForm({ invoice, setInvoice, fault, clients, states, organizations = [] }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // A proforma disables the e-mail tick box and swaps the hint. `sendEmail` itself is left as it
  // was, so the tick is still there when the user goes back to an invoice.
  const isProforma = invoice.documentType === zohoDocumentTypes.proforma;
  // One fault is held at a time, so at most one of the organisation, client, date and items fields
  // gets it; the others get undefined.
  const faultIf = (key: ShownZohoFault['key']) => (fault?.key === key ? fault : undefined);
  // Spreads the change over the invoice of this render. Two calls in one event would both start
  // from the same invoice and the later would undo the earlier, so fields that change together
  // belong in one call.
  const set = (change: Partial<ZohoDocumentRequest>) => setInvoice({ ...invoice, ...change });
  // The input's `name` is the key that gets written, and the value is stored as text. An input
  // whose name is not a field of the request would add a stray key.
  const setText = ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
    set({ [target.name]: target.value });
  // The new client is passed as a list of its own, so the choice does not depend on `clients`
  // having been loaded again.
  const firstClient = useAddFirstClient((client) =>
    setInvoice(chooseZohoClient(invoice, client.id, [client], states)),
  );
  // The id must equal the `htmlFor` of the surrounding label, for example `${id}dueDate`, or a
  // click on the label no longer reaches the input. Typing `name` as a key of the request is what
  // keeps `setText` to known fields.
  const field = (name: keyof ZohoDocumentRequest) => ({ id: `${id}${name}`, name, onChange: setText });

  return (
    <div className="invoice-form zoho-form">
      <section>
        <h3>{t('zohoInvoice.documentDetails')}</h3>
        <div className="invoice-form-grid">
          {organizations.length > 1 && (
            <LabelledField
              label={t('zohoInvoice.organization')}
              htmlFor={`${id}organization`}
              fault={faultIf('selectOrganizationErrorToast')}
            >
              <DropdownV2
                id={`${id}organization`}
                data={organizations.map(({ organizationId, name }) => ({
                  value: organizationId,
                  label: name,
                }))}
                currentValue={invoice.organizationId}
                onValueChange={({ value }) => set({ organizationId: String(value) })}
              />
            </LabelledField>
          )}
          <LabelledField label={t('zohoInvoice.documentType')} htmlFor={`${id}type`}>
            <BasicDropdownV2
              id={`${id}type`}
              data={[
                { value: zohoDocumentTypes.invoice, label: t('zohoInvoice.documentTypeInvoice') },
                { value: zohoDocumentTypes.proforma, label: t('zohoInvoice.documentTypeProforma') },
              ]}
              currentValue={invoice.documentType}
              onValueChange={({ target }) => set({ documentType: target.value as ZohoDocumentType })}
            />
          </LabelledField>
          <LabelledField
            label={t('zohoInvoice.client')}
            htmlFor={`${id}client`}
            isRequired
            fault={faultIf('selectClientErrorToast')}
          >
            <DropdownV2
              id={`${id}client`}
              data={firstClient.orAdd(
                clients.map((client) => ({ value: client.id, label: clientLabel(client) })),
              )}
              currentValue={invoice.clientId}
              onValueChange={({ value }) =>
                setInvoice(chooseZohoClient(invoice, Number(value), clients, states))
              }
            />
          </LabelledField>
          <LabelledField
            label={t('zohoInvoice.date')}
            htmlFor={`${id}invoiceDate`}
            isRequired
            fault={faultIf('dateErrorToast')}
          >
            <DateInputV2 {...field('invoiceDate')} value={invoice.invoiceDate} widthClass="100" />
          </LabelledField>
          <LabelledField label={t('zohoInvoice.dueDate')} htmlFor={`${id}dueDate`}>
            <DateInputV2 {...field('dueDate')} value={invoice.dueDate} widthClass="100" />
          </LabelledField>
          <LabelledField label={t('zohoInvoice.number')} htmlFor={`${id}invoiceNumber`}>
            <InputV2
              {...field('invoiceNumber')}
              value={invoice.invoiceNumber}
              placeHolder={t('zohoInvoice.numberPlaceholder')}
            />
          </LabelledField>
          <LabelledField label={t('zohoInvoice.reference')} htmlFor={`${id}referenceNumber`}>
            <InputV2 {...field('referenceNumber')} value={invoice.referenceNumber} />
          </LabelledField>
          <LabelledField label={t('zohoInvoice.placeOfSupply')} htmlFor={`${id}placeOfSupply`}>
            <InputV2
              {...field('placeOfSupply')}
              value={invoice.placeOfSupply}
              placeHolder={t('zohoInvoice.placeOfSupplyPlaceholder')}
            />
          </LabelledField>
          <div className="zoho-form-tick">
            <CheckBox
              label={t('zohoInvoice.emailToClient')}
              checked={invoice.sendEmail}
              disabled={isProforma}
              onChange={({ target }) => set({ sendEmail: target.checked })}
            />
          </div>
        </div>
        <p className="zoho-form-hint">
          {isProforma ? t('zohoInvoice.proformaHint') : t('zohoInvoice.invoiceHint')}
        </p>
      </section>
      <section>
        <h3>{t('zohoInvoice.items')}</h3>
        <ZohoItemTable
          lines={invoice.items}
          setLines={(items) => set({ items })}
          fault={faultIf('itemsErrorToast')}
        />
      </section>
      <section className="zoho-form-notes">
        <LabelledField label={t('zohoInvoice.notes')} htmlFor={`${id}notes`}>
          <textarea {...field('notes')} className="form-control" rows={3} value={invoice.notes} />
        </LabelledField>
        <LabelledField label={t('zohoInvoice.terms')} htmlFor={`${id}terms`}>
          <textarea {...field('terms')} className="form-control" rows={3} value={invoice.terms} />
        </LabelledField>
      </section>
      {firstClient.dialog}
    </div>
  );
}
