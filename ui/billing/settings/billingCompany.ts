import type { BillingEntity, InvoiceBankAccount, SellerDetails } from './billingEntity';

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

/** What the settings tab edits and sends: the seller's fields are the company's own values, not those in effect. */
export type SettingsForm = Omit<BillingEntity, 'overrides'>;

export const emptySettings: SettingsForm = {
  id: 0,
  invoiceNoPrefix: '',
  invoiceNoPostfix: '',
  startingNumber: 0,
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

export const newBillingSettings: SettingsForm = { ...emptySettings, startingNumber: 1 };

export function toForm({ overrides, ...entity }: BillingEntity): SettingsForm {
  const own: SellerDetails = overrides ?? {};
  return {
    ...entity,
    billingName: own.billingName ?? '',
    registrationNumber: own.registrationNumber ?? '',
    address: own.address ?? '',
    stateId: own.stateId ?? null,
    countryId: own.countryId ?? null,
    email: own.email ?? '',
    phone: own.phone ?? '',
  };
}
