/*
 * Draws a sample tax invoice from the seller's settings, around one fixed item with fixed amounts.
 * It keeps no state, so each change of the props shows at once. mark gives the parts their classes
 * and highlights the one that equals focus. state decides on the tax rows, the buyer's GSTIN and
 * the place of supply, while bank decides on the account lines. Missing values are either left out
 * or replaced by a muted hint.
 */
import { useMemo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { wordsOfHtml } from '@/core/text/htmlToText';
import type { InvoiceBankAccount } from '@/core/types/billingEntity';
import type { CountryState } from '@/core/types/country';
import './InvoicePreview.css';

/**
 * The parts that can be highlighted. The logo lies inside the details box, yet each is marked only
 * for its own name.
 */
export type PreviewPart = 'numbering' | 'logo' | 'details' | 'bank' | 'signature' | 'terms';

interface Props {
  /** The part that is being edited. */
  focus?: PreviewPart;
  name: string;
  /**
   * A muted hint takes its place when empty; phone, email and gstin lose their whole line instead.
   */
  address: string;
  phone: string;
  email: string;
  gstin: string;
  /** The seller's, in which the sample's buyer is too. */
  state?: CountryState;
  /**
   * Stand in the logo's place while there is no logoUrl.
   */
  initials: string;
  /**
   * Printed as given; the numbering rules are applied by the owner.
   */
  nextNumber: string;
  /** HTML. */
  terms: string;
  /**
   * Without an account the bank box shows a hint.
   */
  bank?: InvoiceBankAccount;
  logoUrl?: string;
  signatureUrl?: string;
}

/** A sample invoice that follows the settings as they are typed. */
export function InvoicePreview({ focus, terms, bank, state, ...seller }: Props) {
  const { t } = useTranslation();
  // The terms are shown as plain text, and converted again only when they change, not while other
  // settings are typed. An empty result brings up the hint that there are no terms.
  const termsText = useMemo(() => wordsOfHtml(terms), [terms]);
  // Returns props to spread. An element's other classes have to be passed as className, because a
  // separate className attribute and the spread one would override each other. With focus 'logo',
  // mark('logo', 'preview-logo') yields preview-part, preview-logo and is-focused.
  const mark = (part: PreviewPart, className = '') => ({
    className: `preview-part ${className} ${focus === part ? 'is-focused' : ''}`,
  });
  // Buyer and seller share the state, so the tax of 180 on 1,000 is split into two halves of 90.
  // While no state is known, a single row carries the 180, and the total is the same either way.
  const taxes: [label: string, amount: string][] = state
    ? [
        [t('invoice.sgst'), '₹90.00'],
        [t('invoice.cgst'), '₹90.00'],
      ]
    : [[t('invoiceSettings.taxLabel'), '₹180.00']];
  // These are fixed texts, not sums: 1,000 + 180 = 1,180, and with 0 received the balance is 1,180
  // too. Changing one amount means changing the tax rows above and the item table below. The
  // labels also serve as React keys, so they must differ from each other.
  const totals: [label: string, amount: string][] = [
    [t('invoiceSettings.subTotal'), '₹1,000.00'],
    ...taxes,
    [t('invoiceSettings.totalLabel'), '₹1,180.00'],
    [t('invoiceSettings.received'), '₹0.00'],
    [t('invoiceSettings.balance'), '₹1,180.00'],
  ];
  // The labels are keys here as well. The empty list is never drawn, since the markup tests bank
  // itself before using it.
  const accountLines: [label: string, value: string][] = bank
    ? [
        [t('invoiceSettings.bankName'), bank.bankName],
        [t('invoiceSettings.accountNumber'), bank.bankAccountNumber],
        [t('invoiceSettings.ifscCode'), bank.bankIFSCCode],
        [t('invoiceSettings.accountHolder'), bank.bankAccountHolder],
      ]
    : [];
  // Sets hints and placeholders apart from values that come from the settings.
  const muted = (shown: ReactNode) => <span className="preview-muted">{shown}</span>;

  // The buyer's sample GSTIN starts with the seller's state code, so code 27 gives 27AAAAA0000A1Z5
  // and agrees with the place of supply. That place joins code and name with a hyphen and leaves
  // the hyphen out when one of them is empty.
  return (
    <aside className="invoice-preview">
      <header>
        <h2>{t('invoiceSettings.livePreview')}</h2>
        <span>{t('invoiceSettings.updatesAsYouType')}</span>
      </header>
      <div className="preview-page">
        <h3>{t('invoiceSettings.taxInvoice')}</h3>
        <div {...mark('details', 'preview-box preview-seller')}>
          <span {...mark('logo', 'preview-logo')}>
            {seller.logoUrl ? <img src={seller.logoUrl} alt="" /> : seller.initials}
          </span>
          <div>
            <strong>{seller.name}</strong>
            <p>{seller.address || muted(t('invoiceSettings.addressFromProfile'))}</p>
            {seller.phone && (
              <p>
                {t('invoiceSettings.phoneLabel')} {seller.phone}
              </p>
            )}
            {seller.email && (
              <p>
                {t('invoiceSettings.emailLabel')} {seller.email}
              </p>
            )}
            {seller.gstin && (
              <p>
                {t('invoiceSettings.gstin')}: {seller.gstin}
              </p>
            )}
          </div>
        </div>
        <div className="preview-box preview-halves">
          <div>
            <b>{t('invoiceSettings.billTo')}</b>
            <p>{t('invoiceSettings.clientName')}</p>
            <p>{muted(t('invoiceSettings.clientAddress'))}</p>
            {state && (
              <p>
                {t('invoiceSettings.gstin')}: {state.code}AAAAA0000A1Z5
              </p>
            )}
          </div>
          <div>
            <b>{t('invoiceSettings.invoiceDetails')}</b>
            <p {...mark('numbering')}>
              {t('invoiceSettings.invoiceNo')} <code>{seller.nextNumber}</code>
            </p>
            {state && (
              <p>
                {t('invoiceSettings.placeOfSupply')}: {[state.code, state.name].filter(Boolean).join('-')}
              </p>
            )}
          </div>
        </div>
        <table className="preview-items">
          <thead>
            <tr>
              <th>#</th>
              {(['itemName', 'hsn', 'qty', 'priceUnit', 'gstLabel', 'amountLabel'] as const).map((key) => (
                <th key={key}>{t(`invoiceSettings.${key}`)}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            <tr>
              <td>1</td>
              <td>{t('invoiceSettings.sampleItem')}</td>
              <td>998314</td>
              <td>1</td>
              <td>₹1,000.00</td>
              <td>₹180.00</td>
              <td>₹1,180.00</td>
            </tr>
            <tr>
              <td />
              <td>{t('invoiceSettings.totalLabel')}</td>
              <td />
              <td>1</td>
              <td />
              <td>₹180.00</td>
              <td>₹1,180.00</td>
            </tr>
          </tbody>
        </table>
        <div className="preview-box preview-halves">
          <div>
            <b>{t('invoiceSettings.amountInWords')}</b>
            <p>{t('invoiceSettings.sampleAmountInWords')}</p>
          </div>
          <dl>
            {totals.map(([label, amount]) => (
              <div key={label}>
                <dt>{label}</dt>
                <dd>{amount}</dd>
              </div>
            ))}
          </dl>
        </div>
        <div {...mark('terms', 'preview-box')}>
          <b>{t('invoiceSettings.termsAndConditions')}</b>
          <p>{termsText || muted(t('invoiceSettings.noTerms'))}</p>
        </div>
        <div className="preview-box preview-halves">
          <div {...mark('bank')}>
            <b>{t('invoiceSettings.bankDetailsLabel')}</b>
            {bank ? (
              accountLines.map(([label, value]) => (
                <p key={label}>
                  {label}: {value}
                </p>
              ))
            ) : (
              <p>{muted(t('invoiceSettings.noBankAccounts'))}</p>
            )}
          </div>
          <div {...mark('signature', 'preview-signature')}>
            <span>{t('invoiceSettings.forCompany', { name: seller.name })}</span>
            <span className="preview-signature-space">
              {seller.signatureUrl && <img src={seller.signatureUrl} alt="" />}
            </span>
            <b>{t('invoiceSettings.authorizedSignatory')}</b>
          </div>
        </div>
      </div>
    </aside>
  );
}
