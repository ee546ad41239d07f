/*
 * Draws an invoice as a controlled form: the invoice stays with the caller, and an edit hands a
 * changed copy to setInvoice, which has to come back as the invoice prop to be seen. The heading
 * fields, the item table and the summary share this one pair of value and setter. The fault is led
 * to its place, by key to a field or the summary, by cell to the table. The summary gets the
 * buyer's state from the invoice, or from the chosen client while the invoice names none.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { useAddFirstClient } from '@/core/addFirst/useAddFirst';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import type { Client } from '@/core/types/client';
import type { CountryState } from '@/core/types/country';
import type { Invoice } from '@/core/types/invoice';
import { InvoiceItemTable } from './InvoiceItemTable';
import { InvoiceSummary } from './InvoiceSummary';
import type { ShownFault } from './useInvoiceSave';
import './InvoiceForm.css';

interface Props {
  invoice: Invoice;
  setInvoice: (invoice: Invoice) => void;
  /** What still keeps the invoice from being saved. */
  fault?: ShownFault;
  clients: readonly Client[];
  states?: readonly CountryState[];
  /** The seller's state. */
  companyStateId?: number | null;
}

/**
 * A client without a name is listed by its id: id 7 without code or name gives "Client 7" after
 * two spaces.
 */
const clientLabel = ({ id, code, name }: Client) => `${code ?? ''}  ${name || `Client ${id}`}`;

/** The invoice's own fields, its lines and what they add up to. */
export function InvoiceForm({ invoice, setInvoice, fault, clients, states = [], companyStateId }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // Gives the fault back to the field whose key it carries and undefined to the others, so one
  // fault marks one field.
  const faultIf = (key: ShownFault['key']) => (fault?.key === key ? fault : undefined);
  // Spreads the invoice of the present render. Two calls within one handler would both start from
  // that same object, and the second would undo the first, so fields that change together belong
  // in one call.
  const set = (part: Partial<Invoice>) => setInvoice({ ...invoice, ...part });

  // Copies the client's data onto the invoice in a single set. A blank address or a state of 0 on
  // the client does not wipe what the invoice already has, whereas the name is replaced even by an
  // empty one.
  const takeClient = (client: Client) =>
    set({
      clientId: client.id,
      clientName: client.name ?? '',
      address: client.address || invoice.address || '',
      stateId: client.stateId || invoice.stateId || 0,
    });
  // The client that this hook hands back goes through the same takeClient as one picked from the
  // list, so both fill name, address and state alike.
  const firstClient = useAddFirstClient(takeClient);
  // With neither a stored name nor any clients to compare with, the extra choice below is left
  // out, so a bare "Client 7" does not show up while the list is still empty.
  const { clientId, clientName } = invoice;
  const choices = clients.map((client) => ({ value: client.id, label: clientLabel(client) }));
  // Clients that are no longer active stand in no list.
  if (clientId && (clientName || clients.length) && !clients.some((client) => client.id === clientId))
    choices.push({ value: clientId, label: clientName || `Client ${clientId}` });

  return (
    <div className="invoice-form">
      <section>
        <h3>{t('invoice.invoiceDetails')}</h3>
        <div className="invoice-form-grid">
          <LabelledField
            label={t('invoice.invoice')}
            htmlFor={`${id}number`}
            isRequired
            fault={faultIf('invoiceContainer.invoiceNumberErrorToast')}
          >
            <InputV2
              id={`${id}number`}
              placeHolder="Invoice Number"
              value={invoice.invoiceNumber}
              onChange={({ target }) => set({ invoiceNumber: target.value })}
            />
          </LabelledField>
          <LabelledField
            label={t('invoice.date')}
            htmlFor={`${id}date`}
            isRequired
            fault={faultIf('invoiceContainer.invoiceDateErrorToast')}
          >
            <DateInputV2
              id={`${id}date`}
              widthClass="100"
              value={invoice.invoiceDate}
              onChange={({ target }) => set({ invoiceDate: target.value })}
            />
          </LabelledField>
          <LabelledField
            label={t('invoice.client')}
            htmlFor={`${id}client`}
            isRequired
            fault={faultIf('invoiceContainer.selectClientErrorToast')}
          >
            <DropdownV2
              id={`${id}client`}
              data={firstClient.orAdd(choices)}
              currentValue={clientId}
              onValueChange={({ value }) => {
                // The dropdown can also offer a choice that is missing from clients, such as the
                // invoice's inactive client. Picking that one finds nothing here and leaves the
                // invoice as it is.
                const client = clients.find((one) => one.id === value);
                if (client) takeClient(client);
              }}
            />
          </LabelledField>
          <LabelledField
            label={t('invoice.state')}
            htmlFor={`${id}state`}
            isRequired
            fault={faultIf('invoiceContainer.selectStateErrorToast')}
          >
            <DropdownV2
              id={`${id}state`}
              data={states.map((state) => ({ value: state.id, label: state.name }))}
              currentValue={invoice.stateId}
              onValueChange={({ value }) => set({ stateId: Number(value) })}
            />
          </LabelledField>
          <LabelledField
            label={t('invoice.address')}
            htmlFor={`${id}address`}
            className="invoice-form-address"
          >
            <textarea
              id={`${id}address`}
              className="form-control"
              rows={2}
              placeholder={t('invoice.clientPlaceHolder')}
              value={invoice.address}
              onChange={({ target }) => set({ address: target.value })}
            />
          </LabelledField>
        </div>
      </section>
      <section>
        <h3>{t('invoice.invoiceItems')}</h3>
        <InvoiceItemTable invoice={invoice} setInvoice={setInvoice} fault={fault?.cell && fault} />
      </section>
      <InvoiceSummary
        invoice={invoice}
        setInvoice={setInvoice}
        fault={faultIf('invoiceContainer.receivedExceedsTotalErrorToast')}
        companyStateId={companyStateId}
        clientStateId={invoice.stateId || clients.find((one) => one.id === invoice.clientId)?.stateId}
      />
      {firstClient.dialog}
    </div>
  );
}
