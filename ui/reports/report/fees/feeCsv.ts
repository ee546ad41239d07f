/*
 * Builds the lines of a CSV file from fees: the headings, then the lines that linesOf makes for
 * each fee. Texts pass through csvCell, while amounts are written as formulas by amountCell.
 */
import { csvCell } from '@/core/files/csv';
import { localDateFormat } from '@/core/format/dates';
import type { TaskFeeReportRow } from '@/core/types/taskFee';
import { figuresOf, modeOf, paymentState, type PaymentModeNames } from './feeState';

/**
 * Only position ties a value to its heading. The seven texts and the total fill the first eight of
 * these fourteen, and `line` adds the other six.
 */
const HEADERS = [
  'Task ID',
  'Task Name',
  'Client Name',
  'Contact Person',
  'Assignee',
  'Task Status',
  'Fee Description',
  'Total Amount',
  'Amount Received',
  'Payment Date',
  'Payment Received Date',
  'Payment Status',
  'Mode of Payment',
  'Payment Description',
];

/** Ours, and made of a number alone: spreadsheets run it and show two decimals. */
const amountCell = (amount: number) => `"=TEXT(${Number(amount) || 0},""0.00"")"`;

function linesOf(fee: TaskFeeReportRow, modes: PaymentModeNames): string[] {
  const { total, received, assignees, status, lastReceipt } = figuresOf(fee);
  const texts = [
    fee.taskId,
    fee.task,
    fee.clientName,
    fee.contactPersonName,
    assignees,
    status,
    fee.description,
  ];
  // Repeated on each line of a fee, so adding up the Total Amount column counts a fee with two
  // receipts twice.
  const first = [...texts.map(csvCell), amountCell(total)];
  const line = (amount: number, ...rest: (string | null | undefined)[]) =>
    [...first, amountCell(amount), ...rest.map(csvCell)].join(',');
  // Held against 0 received, the fee is Unpaid, even when its total is 0. The empty texts keep the
  // later columns in their places.
  if (!fee.payments?.length)
    return [line(received, localDateFormat(fee.paymentDate), '', paymentState(total, 0).label, '', '')];
  return fee.payments.map((payment) =>
    line(
      payment.amount,
      localDateFormat(payment.paymentDate),
      localDateFormat(lastReceipt),
      paymentState(total, payment.amount).label,
      modeOf(payment, modes),
      payment.description,
    ),
  );
}

/** A line for each receipt, or for the fee that has none. */
export const feeLines = (fees: readonly TaskFeeReportRow[], modes: PaymentModeNames): string[] => [
  HEADERS.join(','),
  ...fees.flatMap((fee) => linesOf(fee, modes)),
];
