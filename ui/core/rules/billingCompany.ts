import type { BillingEntity, InvoiceBankAccount } from '../types/billingEntity';

/** A billing company of which nothing has been entered: the firm's own details are in effect. */
export const emptyBillingCompany = {
  invoiceNoPrefix: '',
  invoiceNoPostfix: '',
  terms: '',
  bankName: '',
  bankAccountNumber: '',
  bankIFSCCode: '',
  bankswiftCode: '',
  bankAccountHolder: '',
  billingName: '',
  registrationNumber: '',
  address: '',
  stateId: null,
  countryId: null,
  email: '',
  phone: '',
};

type Numbering = Pick<BillingEntity, 'invoiceNoPrefix' | 'startingNumber' | 'invoiceNoPostfix'>;

export const invoiceNumberAt = ({ invoiceNoPrefix, invoiceNoPostfix }: Numbering, running: number): string =>
  `${invoiceNoPrefix ?? ''}${running}${invoiceNoPostfix ?? ''}`;

/** The number that the next invoice is offered; `later` asks for one of those after it. */
export const nextInvoiceNumber = (settings: Numbering, later = 0): string =>
  invoiceNumberAt(settings, (settings.startingNumber || 1) + later);

/** The PAN lies inside a GSTIN. */
export const panFromGstin = (gstin: string): string => (gstin.length === 15 ? gstin.slice(2, 12) : '');

/** The account that is printed when an invoice names none. */
export const defaultAccount = (accounts: InvoiceBankAccount[] = []): InvoiceBankAccount | undefined =>
  accounts.find((account) => account.isDefault) ?? accounts.find((account) => !account.isDeleted);

export const accountName = ({ label, bankName }: InvoiceBankAccount): string => label || bankName;
