/** A bank account of a billing company, printed on the invoices that name it. */
export interface InvoiceBankAccount {
  id: number;
  /** The billing company. */
  invoiceSettingsId: number;
  /** What the firm calls it; may be empty. */
  label: string;
  bankName: string;
  bankAccountNumber: string;
  bankIFSCCode: string;
  bankswiftCode: string;
  bankAccountHolder: string;
  upiId: string;
  isDefault: boolean;
  /** Only the invoices that name it still show it. */
  isDeleted?: boolean;
}

/** The seller as invoices name it; what is empty is taken from the firm's own record. */
export interface SellerDetails {
  billingName?: string | null;
  /** The GSTIN. */
  registrationNumber?: string | null;
  address?: string | null;
  stateId?: number | null;
  countryId?: number | null;
  email?: string | null;
  phone?: string | null;
  logoUrl?: string | null;
}

/** One identity under which the firm issues its own invoices. */
export interface BillingEntity extends SellerDetails {
  id: number;
  isDefault?: boolean;
  invoiceNoPrefix?: string | null;
  /** The running number of the next invoice; 0 counts as 1. */
  startingNumber?: number | null;
  invoiceNoPostfix?: string | null;
  /** HTML. */
  terms?: string | null;
  bankName?: string | null;
  bankAccountNumber?: string | null;
  bankIFSCCode?: string | null;
  bankswiftCode?: string | null;
  bankAccountHolder?: string | null;
  signatureUrl?: string | null;
  /** What was entered for this company itself. */
  overrides?: SellerDetails | null;
  bankAccounts?: InvoiceBankAccount[];
}
