import { memo } from 'react';
import { AccessInlineAnchor } from '@/core/access/accessElements';
import { ExpandCollapseIcon } from '@/core/controls/buttons/ExpandCollapseIcon';
import { localDateFormat } from '@/core/format/dates';
import { StatusColourPill, TaskStatusPill } from '@/core/controls/display/StatusPills';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { TaskFeeReportRow } from '@/core/types/taskFee';
import { appRoutes } from '@/core/tables/appRoutes';
import { figuresOf, paymentState, type PaymentModeNames } from './feeState';
import { ReceiptTable, receiptsHeight } from './ReceiptTable';

interface Props {
  fee: TaskFeeReportRow;
  place: number;
  statusColor?: string;
  isExpanded: boolean;
  modes: PaymentModeNames;
  onToggle: (place: number) => void;
  onOpenTask: (taskId: number) => void;
}

const view = [permissions.view];

/** One fee, and its receipts when it is unfolded. */
export const FeeRow = memo(function FeeRow({
  fee,
  place,
  statusColor,
  isExpanded,
  modes,
  onToggle,
  onOpenTask,
}: Props) {
  const { total, received, pending, assignees, status, lastReceipt } = figuresOf(fee);
  const toggle = () => onToggle(place);
  return (
    <>
      <tr className={isExpanded ? 'sheet-row fee-row is-expanded' : 'sheet-row fee-row'} onClick={toggle}>
        <td title={fee.task}>
          <AccessInlineAnchor
            featureCode={features.Task}
            permission={view}
            href={`#${appRoutes.TaskPage}/${fee.taskId}`}
            onClick={(event) => {
              event.preventDefault();
              event.stopPropagation();
              if (fee.taskId) onOpenTask(fee.taskId);
            }}
          >
            #{fee.taskId}
          </AccessInlineAnchor>{' '}
          {fee.task}
        </td>
        <td title={fee.clientName}>
          <span className="fee-client">{fee.clientName || '—'}</span>
        </td>
        <td title={fee.contactPersonName}>{fee.contactPersonName || '—'}</td>
        <td title={assignees}>{assignees}</td>
        <td>
          <TaskStatusPill status={status} statusColor={statusColor} />
        </td>
        <td className="is-figure">{convertToCurrencyString(total)}</td>
        <td className="is-figure">{convertToCurrencyString(received)}</td>
        <td>{localDateFormat(lastReceipt) || '—'}</td>
        <td className="is-figure">
          <StatusColourPill
            color={paymentState(total, received).color}
            label={convertToCurrencyString(pending)}
          />
        </td>
        <td className="fee-chevron">
          <ExpandCollapseIcon isExpanded={isExpanded} onClick={toggle} />
        </td>
      </tr>
      {isExpanded && (
        <tr className="fee-details">
          <td colSpan={10} style={{ height: receiptsHeight(fee) }}>
            <ReceiptTable fee={fee} modes={modes} />
          </td>
        </tr>
      )}
    </>
  );
});
