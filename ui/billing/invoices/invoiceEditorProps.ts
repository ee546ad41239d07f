import type { Client } from '@/core/types/client';

/** What a host learns of an invoice that was saved. */
export interface SavedInvoiceSummary {
  invoiceId: number;
  invoiceNumber: string;
  clientId: number;
  totalAmount: number;
  paidAmount: number;
  invoiceDate: string;
}

/** What `InvoiceContainer` is given; its host draws it only while it is open. */
export interface InvoiceEditorProps {
  /** The invoice to edit; a new one without it. */
  id?: number;
  /** The task that a new invoice charges. */
  taskId?: number;
  onClose: () => void;
  /** Called with the invoice's day as soon as the server has it. */
  onStored?: (day: string) => void;
  /** Without them the dialog offers the firm's clients. */
  clients?: Client[];
  defaultClientId?: number;
  defaultBillingEntityId?: number;
  /** After each save; an edit calls `onInvoiceUpdated` next. Hosts that make a fee of it give this one for new invoices only. */
  onInvoiceSaved?: (saved: SavedInvoiceSummary) => unknown;
  onInvoiceUpdated?: (saved: SavedInvoiceSummary) => unknown;
}
