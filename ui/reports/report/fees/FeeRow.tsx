/*
 * Draws a fee as one table row and, while it is unfolded, a second row with its receipts. It keeps
 * no state of its own: a press sends the row's place up through onToggle, and the parent answers
 * with a new isExpanded.
 */
import { memo } from 'react';
import { ExpandCollapseIcon } from '@/core/controls/buttons/ExpandCollapseIcon';
import type { TaskFeeReportRow } from '@/core/types/taskFee';
import { ReportCells } from '../panels/ReportTable';
import type { TableColumn } from '../panels/ReportColumn';
import type { PaymentModeNames } from './feeState';
import { ReceiptTable, receiptsHeight } from './ReceiptTable';

interface Props {
  /**
   * Without the chevron, whose cell is added here; the details therefore span one column more than
   * these.
   */
  columns: readonly TableColumn<TaskFeeReportRow>[];
  fee: TaskFeeReportRow;
  place: number;
  isExpanded: boolean;
  modes: PaymentModeNames;
  onToggle: (place: number) => void;
}

/** One fee, and its receipts when it is unfolded. */
export const FeeRow = memo(function FeeRow({ columns, fee, place, isExpanded, modes, onToggle }: Props) {
  // The row ignores a click whose detail is 2 or more, so a double click doesn't fold it back at
  // once.
  const toggle = () => onToggle(place);
  return (
    <>
      <tr
        className={isExpanded ? 'sheet-row fee-row is-expanded' : 'sheet-row fee-row'}
        onClick={({ detail }) => detail < 2 && toggle()}
      >
        <ReportCells columns={columns} row={fee} />
        <td className="fee-chevron">
          <ExpandCollapseIcon isExpanded={isExpanded} onClick={toggle} />
        </td>
      </tr>
      {isExpanded && (
        <tr className="fee-details">
          <td colSpan={columns.length + 1} style={{ height: receiptsHeight(fee) }}>
            <ReceiptTable fee={fee} modes={modes} />
          </td>
        </tr>
      )}
    </>
  );
});
