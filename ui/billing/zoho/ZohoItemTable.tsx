/*
 * Draws the document's lines as an editable table with a total for each line and one for all. The
 * component holds no lines itself: an edit or a removal builds a new list with the helpers of
 * `zohoFormEdits` and passes it to `setLines`, and the parent's next render brings it back. Rows
 * are keyed by position, so an input stays mounted, and keeps the keyboard, while its line object
 * is replaced.
 */
import { X } from 'lucide-react';
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { NumberField } from '@/core/controls/fields/NumberField';
import { FaultText } from '@/core/controls/fields/FaultText';
import { useFieldFault } from '@/core/controls/fields/useFieldFault';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { sumMoney } from '@/core/money/paise';
import { zohoLineTotal, type ZohoDocumentLine } from '@/core/rules/zohoDocument';
import { canRemoveZohoLine, changeZohoLine, removeZohoLine } from './zohoFormEdits';
import type { ShownZohoFault } from './useZohoSave';
import './ZohoItemTable.css';

interface Props {
  lines: ZohoDocumentLine[];
  /**
   * Gets the full list each time, including the lines that did not change.
   */
  setLines: (lines: ZohoDocumentLine[]) => void;
  fault?: ShownZohoFault;
}

/**
 * Sets the order on screen. Each pair is a field of the line and the end of its text key, which
 * serves both as the heading and as the spoken name of the cells. `as const` keeps the literal
 * names, so that `line[field]` and the text keys stay typed.
 */
const columns = [
  ['item', 'colItem'],
  ['description', 'colDescription'],
  ['hsnCode', 'colHsn'],
  ['qty', 'colQty'],
  ['unit', 'colUnit'],
  ['rate', 'colRate'],
  ['discount', 'colDiscount'],
  ['taxPercentage', 'colTax'],
] as const;

/** The columns that are as wide as those of the firm's own invoices. */
const widths: Partial<Record<keyof ZohoDocumentLine, string>> = {
  hsnCode: 'invoice-items-hsn',
  qty: 'invoice-items-qty',
  unit: 'zoho-items-unit',
  rate: 'invoice-items-amount',
  discount: 'invoice-items-discount',
  taxPercentage: 'invoice-items-taxPercentage',
};

/** The lines of a document, the last one empty to write on. */
export function ZohoItemTable({ lines, setLines, fault }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // With an `id` of 'x', the quantity of the third line is 'xqty2'. The inputs below and the fault
  // hook must both take their ids from here, or a fault would point at no cell.
  const cellId = (field: keyof ZohoDocumentLine, line: number) => `${id}${field}${line}`;
  // Gets the id of the cell to mend and that of the `FaultText` under the table. It runs without a
  // fault too, because hooks must be called in the same order on every render; the first line's
  // item cell then fills the argument.
  useFieldFault(fault, cellId(fault?.item.field ?? 'item', fault?.item.line ?? 0), `${id}why`);
  // Worked out afresh from the lines on each render, the empty last one included, so it cannot lag
  // behind an edit.
  const total = sumMoney(lines.map(zohoLineTotal));
  return (
    <>
      <div className="invoice-items-scroll">
        <table className="invoice-items zoho-items">
          <thead>
            <tr>
              {columns.map(([field, label]) => (
                <th key={field} scope="col" className={widths[field]}>
                  {t(`zohoInvoice.${label}`)}
                </th>
              ))}
              <th scope="col" className="invoice-items-totalAmount">
                {t('zohoInvoice.colTotal')}
              </th>
              <td className="invoice-items-remove" />
            </tr>
          </thead>
          <tbody>
            {lines.map((line, i) => (
              <tr key={i}>
                {columns.map(([field, label]) => {
                  // The type of the stored value picks the control: a number gets a `NumberField`,
                  // anything else a text input. A numeric field must therefore start as a number,
                  // not as undefined or an empty text.
                  const value = line[field];
                  // Counts from 1 for the listener: the line at index 0 is read with the number 1.
                  const ariaLabel = `${t(`zohoInvoice.${label}`)} ${i + 1}`;
                  return (
                    <td key={field}>
                      {typeof value === 'number' ? (
                        <NumberField
                          id={cellId(field, i)}
                          value={value}
                          ariaLabel={ariaLabel}
                          min={0}
                          onChange={(number) => setLines(changeZohoLine(lines, i, { [field]: number }))}
                        />
                      ) : (
                        <input
                          id={cellId(field, i)}
                          className="form-control"
                          aria-label={ariaLabel}
                          placeholder={field === 'item' ? t('zohoInvoice.itemPlaceholder') : undefined}
                          value={value}
                          onChange={({ target }) =>
                            setLines(changeZohoLine(lines, i, { [field]: target.value }))
                          }
                        />
                      )}
                    </td>
                  );
                })}
                <td className="zoho-items-total">{convertToCurrencyString(zohoLineTotal(line))}</td>
                <td>
                  {canRemoveZohoLine(lines, i) && (
                    <button
                      type="button"
                      className="icon-button"
                      title={t('zohoInvoice.removeItem')}
                      aria-label={`${t('zohoInvoice.removeItem')} ${line.item || i + 1}`}
                      onClick={() => setLines(removeZohoLine(lines, i))}
                    >
                      <X size={16} aria-hidden />
                    </button>
                  )}
                </td>
              </tr>
            ))}
          </tbody>
        </table>
      </div>
      <FaultText id={`${id}why`} fault={fault} />
      <div className="zoho-items-foot">
        <p className="zoho-form-hint">{t('zohoInvoice.taxRateHint')}</p>
        <p className="zoho-items-sum">
          {t('zohoInvoice.estimatedTotal')} <strong>{convertToCurrencyString(total)}</strong>
        </p>
      </div>
    </>
  );
}
