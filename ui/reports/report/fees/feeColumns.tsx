/*
 * Describes each column of the fee report for the page and for the file side by side. On the page
 * a row is a whole fee, so its cells work with the sum and the latest date of all receipts. In the
 * file a row is a FeeLine for one receipt, so the `file` functions read `payment`, which is
 * undefined for a fee without receipts. What a fee's state is called and how it is coloured comes
 * from paymentState in both.
 */
import type { TFunction } from 'i18next';
import { AccessInlineAnchor } from '@/core/access/accessElements';
import { StatusColourPill, TaskStatusPill } from '@/core/controls/display/StatusPills';
import { localDateFormat } from '@/core/format/dates';
import { subtractMoney, type Amount } from '@/core/money/paise';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { ReportColumn } from '../panels/ReportColumn';
import {
  lastReceiptOf,
  modeOf,
  paymentState,
  receivedOf,
  type FeeLine,
  type PaymentModeNames,
} from './feeState';

/**
 * One array for all rows, rather than a new one each time a cell is drawn.
 */
const view = [permissions.view];

/** Ours, and made of a number alone: spreadsheets run it and show two decimals. */
const amountCell = (amount: Amount) => ({ asIs: `"=TEXT(${Number(amount) || 0},""0.00"")"` });

/**
 * Empty names are dropped: 'A', '' and 'B' give "A, B". If none are left the joined text is empty,
 * and the creator takes their place, then the dash.
 */
const assigneesOf = ({ assigneeNames, createdBy }: FeeLine) =>
  assigneeNames?.filter(Boolean).join(', ') || createdBy || '—';
const statusOf = ({ taskStatus }: FeeLine) => taskStatus || '—';

/** The file has a line for each receipt. */
export const feeColumns = (
  t: TFunction,
  openTask: (taskId: number) => void,
  colours: ReadonlyMap<string, string | null | undefined>,
  modes: PaymentModeNames,
): ReportColumn<FeeLine>[] => [
  {
    heading: t('common.task'),
    cell: ({ taskId, task }) => (
      <span className="fee-task" title={task}>
        <AccessInlineAnchor
          featureCode={features.Task}
          permission={view}
          href={`#${appRoutes.TaskPage}/${taskId}`}
          onClick={(event) => {
            // The task opens through openTask, so the browser must not follow the href as well.
            event.preventDefault();
            // Without this the click would go on to the row in FeeRow and fold or unfold the
            // receipts.
            event.stopPropagation();
            if (taskId) openTask(taskId);
          }}
        >
          #{taskId}
        </AccessInlineAnchor>{' '}
        {task}
      </span>
    ),
    file: { 'Task ID': ({ taskId }) => String(taskId), 'Task Name': ({ task }) => task },
  },
  {
    heading: t('columnDefs.clientName'),
    className: 'is-client',
    cell: ({ clientName }) => (
      <span className="fee-client clamped" title={clientName}>
        {clientName || '—'}
      </span>
    ),
    file: { 'Client Name': ({ clientName }) => clientName },
  },
  {
    heading: t('columnDefs.contactPerson'),
    className: 'is-contact',
    cell: ({ contactPersonName }) => contactPersonName || '—',
    file: { 'Contact Person': ({ contactPersonName }) => contactPersonName },
  },
  {
    heading: t('columnDefs.assignee'),
    className: 'is-assignee',
    cell: assigneesOf,
    file: { Assignee: assigneesOf },
  },
  {
    heading: t('tasks.status'),
    className: 'is-status',
    // A fee without a status looks for a colour under '', while its text is the dash.
    cell: (fee) => <TaskStatusPill status={statusOf(fee)} statusColor={colours.get(fee.taskStatus ?? '')} />,
    file: { 'Task Status': statusOf },
  },
  {
    heading: t('common.totalAmount'),
    isFigure: true,
    // A missing fee is shown as an amount of 0, just as amountCell writes it to the file.
    cell: ({ feesAmount }) => convertToCurrencyString(feesAmount || 0),
    file: {
      'Fee Description': ({ description }) => description,
      'Total Amount': ({ feesAmount }) => amountCell(feesAmount),
    },
  },
  {
    heading: t('common.amountReceived'),
    isFigure: true,
    // The page shows the sum of all receipts, each line of the file the amount of its own receipt.
    cell: (fee) => convertToCurrencyString(receivedOf(fee)),
    file: { 'Amount Received': ({ payment }) => amountCell(payment?.amount) },
  },
  {
    heading: t('common.paymentReceivedDate'),
    className: 'is-date',
    // Without a dated receipt lastReceiptOf gives '', which becomes a dash here and stays empty in
    // the file.
    cell: (fee) => lastReceiptOf(fee) || '—',
    file: {
      'Payment Date': ({ payment, paymentDate }) =>
        localDateFormat(payment ? payment.paymentDate : paymentDate),
      'Payment Received Date': lastReceiptOf,
    },
  },
  {
    heading: t('common.pendingAmount'),
    isFigure: true,
    className: 'is-pending',
    cell: (fee) => {
      const received = receivedOf(fee);
      // Too much received leaves 0 pending, not a negative amount: for a fee of 1000 and receipts
      // of 1200 the difference of -200 becomes 0.
      const pending = Math.max(0, subtractMoney(fee.feesAmount, received));
      // Judged by the sum. A fee of 1000 paid as 600 and 400 has the colour of Fully Paid here,
      // while both its lines in the file say Partially Paid.
      const { color } = paymentState(fee.feesAmount, received);
      return <StatusColourPill color={color} label={convertToCurrencyString(pending)} />;
    },
    file: {
      'Payment Status': ({ feesAmount, payment }) => paymentState(feesAmount, payment?.amount).label,
      'Mode of Payment': ({ payment }) => payment && modeOf(payment, modes),
      'Payment Description': ({ payment }) => payment?.description,
    },
  },
];
