export type TaskFeeType = 'Payment' | 'Advance' | 'Invoice';

/** A receipt against a fee. Amounts are in rupees. */
export interface TaskFeePayment {
  id: number;
  taskFeeId: number;
  amount: number;
  description?: string | null;
  paymentDate: string;
  paymentModeId?: number | null;
  /** The name of the way of payment; only in the fee report. */
  paymentMode?: string | null;
}

/** A fee on a task. What it has received comes from its receipts, never from `paidAmount`. */
export interface TaskFee {
  id: number;
  taskId: number;
  clientId?: number | null;
  /** 0 for an advance. */
  feesAmount: number;
  /** Sent, never read: what was received together with the fee. */
  paidAmount?: number;
  description?: string | null;
  paymentDate?: string | null;
  type?: TaskFeeType;
  /** The own invoice that the fee mirrors. */
  invoiceId?: number | null;
  /** Sent only with a new fee: how the initial payment was made. */
  paymentModeId?: number | null;
  payments?: TaskFeePayment[];
}

/** A change of a fee: its id and the fields to store. */
export type TaskFeeChange = Pick<TaskFee, 'id'> & Partial<TaskFee>;

/** A fee as the fee report lists it. */
export interface TaskFeeReportRow extends TaskFee {
  /** The task's title. */
  task?: string;
  clientName?: string;
  contactPersonName?: string;
  assigneeNames?: string[];
  createdBy?: string;
  taskStatus?: string;
  isFullyPaid?: boolean;
}

export interface PaymentMode {
  id: number;
  mode: string;
}

/** The billing status of a task. */
export interface InvoiceStatus {
  id: number;
  name: string;
}
