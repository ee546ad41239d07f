/*
 * Holds which places are unfolded and gives the fees to ReportTable, along with callbacks for the
 * height and the drawing of a row. A press in FeeRow comes back through toggle, which changes the
 * set and with it both callbacks' answers.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { toggled } from '@/core/state/toggled';
import type { TaskFeeReportRow } from '@/core/types/taskFee';
import type { TableColumn } from '../panels/ReportColumn';
import { ReportTable } from '../panels/ReportTable';
import { FeeRow } from './FeeRow';
import type { PaymentModeNames } from './feeState';
import { receiptsHeight } from './ReceiptTable';
import './FeeTable.css';

interface Props {
  columns: readonly TableColumn<TaskFeeReportRow>[];
  fees: readonly TaskFeeReportRow[];
  /** Without fees there is nothing to show; before that nothing is known. */
  isRead: boolean;
  modes: PaymentModeNames;
}

/**
 * Height of a folded row, to which the height of the receipts is added.
 */
const ROW_HEIGHT = 38;
/** The row itself draws what unfolds it. */
const chevron = { heading: '', className: 'fee-chevron', cell: () => null };

/** The fees, each to be unfolded into its receipts. */
export function FeeTable({ columns, fees, isRead, modes }: Props) {
  const { t } = useTranslation();
  /** By place, whatever fee stands there. */
  const [expanded, setExpanded] = useState<ReadonlySet<number>>(new Set());
  // Stays the same function for the table's whole life, so that the memo around FeeRow can skip
  // rows whose props are unchanged.
  const toggle = useCallback((place: number) => setExpanded((old) => toggled(old, place)), []);
  const heightAt = useCallback(
    (place: number) => {
      // Undefined for a folded row, and also for an unfolded place that a shorter list no longer
      // reaches. With two receipts the height is 38 + 24 + 34 * 3 = 164.
      const fee = expanded.has(place) ? fees[place] : undefined;
      return fee && ROW_HEIGHT + receiptsHeight(fee);
    },
    [fees, expanded],
  );
  return (
    <ReportTable
      className="fee-table"
      around={380}
      emptyText={isRead ? t('records.noReportRows') : undefined}
      columns={[...columns, chevron]}
      rows={fees}
      keyOf={({ id }) => id}
      heightAt={heightAt}
      renderRow={(fee, place) => (
        <FeeRow
          columns={columns}
          fee={fee}
          place={place}
          isExpanded={expanded.has(place)}
          modes={modes}
          onToggle={toggle}
        />
      )}
    />
  );
}
