import type { Invoice } from '@/core/types/invoice';
import type { BillingEntity, InvoiceBankAccount } from '@/core/types/billingEntity';
import type { TaskFee, TaskFeePayment } from '@/core/types/taskFee';
import type { Of } from '../store/owned';
import type { MakeTable } from '../store/Table';
import type { ZohoAccountRow, ZohoDocumentRow } from './zoho/records';

export type FeeRow = Omit<TaskFee, 'payments'> & {
  createdBy: number;
  companyId: number;
  /** Older fees have none. */
  createdDate?: string;
};
export type PaymentRow = TaskFeePayment;
/** With its lines, in the order in which they were sent. */
export type InvoiceRow = Omit<Of<Invoice>, 'billingName'>;

/** The seller's fields are the billing company's own values; the firm's record stands in for empty ones. */
export type BillingEntityRow = Of<
  Omit<BillingEntity, 'overrides' | 'bankAccounts' | 'logoUrl' | 'signatureUrl'>
> & {
  /** Ids of the stored pictures. */
  logoId?: string;
  signatureId?: string;
};
export type BankAccountRow = InvoiceBankAccount;

export const billingTables = (make: MakeTable) => ({
  fees: make<FeeRow>('taskId'),
  payments: make<PaymentRow>('taskFeeId'),
  invoices: make<InvoiceRow>('companyId'),
  zohoAccounts: make<ZohoAccountRow>('companyId'),
  zohoDocuments: make<ZohoDocumentRow>('companyId'),
  billingEntities: make<BillingEntityRow>('companyId'),
  bankAccounts: make<BankAccountRow>('invoiceSettingsId'),
});

declare module '../store/Database' {
  interface WholeTables extends ReturnType<typeof billingTables> {}
}
