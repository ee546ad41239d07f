export interface InvoiceItem {
  /** Given by the server. */
  id?: number;
  invoiceId: number;
  /** What is sold; a line without it is blank. */
  item: string;
  hsnCode: string;
  qty: number;
  unit: string;
  /** The price of one, before discount and tax. */
  amount: number;
  /** Rupees off the line, not a percentage. */
  discount: number;
  taxPercentage: number;
  tax: number;
  /** With tax. */
  totalAmount: number;
}

/** One of the firm's own tax invoices. */
export interface Invoice {
  id: number;
  invoiceNumber: string;
  clientId: number;
  clientName?: string | null;
  /** "YYYY-MM-DD"; the server answers with a date and time. */
  invoiceDate: string;
  address: string;
  /** The client's state, which is the place of supply. */
  stateId: number;
  /** The billing company. */
  invoiceSettingsId?: number | null;
  bankAccountId?: number | null;
  /** Of a billing company that was deleted since; lists of billing companies lack it. */
  billingName?: string | null;
  /** Before discounts and tax. */
  amount: number;
  discount: number;
  tax: number;
  totalAmount: number;
  /** What the client has already paid, as the user entered it. */
  receivedAmount: number;
  /** Kept by the server. */
  paidAmount: number;
  /** 1 draft, 2 pending, 3 paid, 4 overdue. */
  status: number;
  /** Lists of invoices may come without the lines. */
  invoiceItems: InvoiceItem[];
}
