/*
 * Shows the subtotal, tax, discount and total as they stand on the invoice, with a field for what
 * was received. Nothing is kept here: a typed amount goes through `receive`, and the changed
 * invoice goes up by `setInvoice` and comes back as a prop. Only the division of the tax is worked
 * out on the spot.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { NumberField } from '@/core/controls/fields/NumberField';
import { useFieldFault, type FieldFault } from '@/core/controls/fields/useFieldFault';
import { formatRupees } from '@/core/money/rupeeText';
import { splitGst } from '@/core/money/splitGst';
import type { Invoice } from '@/core/types/invoice';
import { receive } from '@/core/rules/invoiceLines';

interface Props {
  invoice: Invoice;
  setInvoice: (invoice: Invoice) => void;
  /** What was received is more than the total. */
  fault?: FieldFault;
  companyStateId?: number | null;
  clientStateId?: number | null;
}

/** What the lines add up to, with the tax as the two states share it. */
export function InvoiceSummary({ invoice, setInvoice, fault, companyStateId, clientStateId }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // The second id must stay the same as that of the `dd` drawn below while there is a fault.
  useFieldFault(fault, id, `${id}why`);
  const split = splitGst(invoice.tax, companyStateId, clientStateId);
  // The halves can add up to more than the tax, as each is rounded up: a tax of 0.05 within one
  // state gives 0.03 twice. The row after them therefore shows the invoice's own tax, not their
  // sum.
  const taxRows: [label: string, amount: number][] =
    'sgst' in split
      ? [
          [t('invoice.sgst'), split.sgst],
          [t('invoice.cgst'), split.cgst],
          [t('invoice.totalTax'), invoice.tax],
        ]
      : [[t('invoice.tax'), invoice.tax]];
  return (
    <dl className="invoice-summary">
      {[[t('invoice.subtotal'), invoice.amount] as const, ...taxRows].map(([label, amount]) => (
        <div key={label}>
          <dt>{label}</dt>
          <dd>{formatRupees(amount)}</dd>
        </div>
      ))}
      <div>
        <dt>{t('invoice.discount')}</dt>
        <dd>-{formatRupees(invoice.discount)}</dd>
      </div>
      <div className="invoice-summary-total">
        <dt>{t('invoice.total')}</dt>
        <dd>{formatRupees(invoice.totalAmount)}</dd>
      </div>
      <div className="invoice-summary-received">
        <dt>
          <label htmlFor={id}>{t('invoice.receivedAmount', 'Received Amount')}</label>
        </dt>
        <dd>
          <NumberField
            id={id}
            min={0}
            value={invoice.receivedAmount ?? 0}
            onChange={(amount) => setInvoice(receive(invoice, amount))}
          />
        </dd>
        {fault && (
          <dd id={`${id}why`} className="labelled-field-why">
            {fault.why}
          </dd>
        )}
      </div>
    </dl>
  );
}
