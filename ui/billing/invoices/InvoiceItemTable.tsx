/*
 * Edits the lines of an invoice in a table and keeps no copy of them: an input passes its change
 * through changeLine, a delete button through removeLine, and the resulting invoice goes to
 * setInvoice. A line is known by its index, which ties together its row key, its input ids and its
 * handlers. The last line has no delete button until it has a name, as it is the blank one to
 * write on.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { NumberField } from '@/core/controls/fields/NumberField';
import { FaultText } from '@/core/controls/fields/FaultText';
import { useFieldFault } from '@/core/controls/fields/useFieldFault';
import type { FaultyCell } from './checkInvoice';
import type { Invoice } from '@/core/types/invoice';
import { changeLine, hasName, removeLine, type LineChange } from '@/core/rules/invoiceLines';
import type { ShownFault } from './useInvoiceSave';

interface Props {
  invoice: Invoice;
  setInvoice: (invoice: Invoice) => void;
  fault?: ShownFault;
}

/**
 * Pairs of line field and column title. Head and body both run through this list, so its order is
 * the order of the columns in both. The const assertion keeps the field names literal, which lets
 * line[field] be typed as a number.
 */
const numbers = [
  ['qty', 'QTY'],
  ['amount', 'PRICE'],
  ['taxPercentage', 'TAX%'],
  ['discount', 'DISC'],
  ['totalAmount', 'TOTAL'],
] as const;

/** The lines of an invoice, the last one blank to write on. */
export function InvoiceItemTable({ invoice, setInvoice, fault }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const cellId = ({ field, line }: FaultyCell) => `${id}${field}${line}`;
  // Links the fault to the input with the cell's id and to the text under the table. The "why" id
  // must stay the same as the one given to FaultText.
  useFieldFault(fault, fault?.cell ? cellId(fault.cell) : '', `${id}why`);
  const lines = invoice.invoiceItems;
  // The computed key in the number cells makes a change of one field, for example { qty: 3 }; what
  // follows from it for the rest of the line is left to changeLine.
  const change = (place: number, part: LineChange) => setInvoice(changeLine(invoice, place, part));
  return (
    <>
      <div className="invoice-items-scroll">
        <table className="invoice-items">
          <thead>
            <tr>
              <th scope="col">ITEM</th>
              <th scope="col" className="invoice-items-hsn">
                HSN
              </th>
              {numbers.map(([field, title]) => (
                <th key={field} scope="col" className={`invoice-items-${field}`}>
                  {title}
                </th>
              ))}
              <td className="invoice-items-remove" />
            </tr>
          </thead>
          <tbody>
            {lines.map((line, i) => (
              <tr key={i}>
                <td>
                  <input
                    className="form-control"
                    id={cellId({ field: 'item', line: i })}
                    aria-label={`ITEM ${i + 1}`}
                    placeholder={t('invoice.itemplaceHolder')}
                    value={line.item}
                    onChange={({ target }) => change(i, { item: target.value })}
                  />
                </td>
                <td>
                  <input
                    className="form-control"
                    aria-label={`HSN ${i + 1}`}
                    placeholder="HSN"
                    value={line.hsnCode}
                    onChange={({ target }) => change(i, { hsnCode: target.value })}
                  />
                </td>
                {numbers.map(([field, title]) => (
                  <td key={field}>
                    <NumberField
                      id={cellId({ field, line: i })}
                      ariaLabel={`${title} ${i + 1}`}
                      value={line[field]}
                      onChange={(number) => change(i, { [field]: number })}
                    />
                  </td>
                ))}
                <td>
                  {(i < lines.length - 1 || hasName(line)) && (
                    <DeleteIconButton
                      title={t('actionLegend.delete')}
                      ariaLabel={`${t('actionLegend.delete')} ${line.item || i + 1}`}
                      onClick={() => setInvoice(removeLine(invoice, i))}
                    />
                  )}
                </td>
              </tr>
            ))}
          </tbody>
        </table>
      </div>
      <FaultText id={`${id}why`} fault={fault} />
    </>
  );
}
