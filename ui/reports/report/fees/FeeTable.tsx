import { useCallback, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { toggled } from '@/core/state/toggled';
import { useLinesInSight } from '@/core/hooks/useLinesInSight';
import { SheetTable } from '@/core/sheet/frame/SheetTable';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import { SheetHeading } from '@/core/sheet/table/SheetHeading';
import type { TaskFeeReportRow } from '@/core/types/taskFee';
import { useTaskLookups } from '@/tasks/door';
import { FeeRow } from './FeeRow';
import type { PaymentModeNames } from './feeState';
import { receiptsHeight } from './ReceiptTable';
import '../panels/ReportTable.css';
import './FeeTable.css';

interface Props {
  fees: readonly TaskFeeReportRow[];
  /** Without fees there is nothing to show; before that nothing is known. */
  isRead: boolean;
  modes: PaymentModeNames;
  onOpenTask: (taskId: number) => void;
}

const ROW_HEIGHT = 38;
/** Places of the columns that hold amounts. */
const figures = new Set([5, 6, 8]);
const layout = { around: 380, headings: 40, spare: 8 };

const Gap = ({ height }: { height: number }) =>
  height > 0 && (
    <tr className="sheet-gap" aria-hidden style={{ height }}>
      <td colSpan={10} />
    </tr>
  );

/** The fees, each to be unfolded into its receipts. */
export function FeeTable({ fees, isRead, modes, onOpenTask }: Props) {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const scroller = useRef<HTMLDivElement>(null);
  /** By place, whatever fee stands there. */
  const [expanded, setExpanded] = useState<ReadonlySet<number>>(new Set());
  const toggle = useCallback((place: number) => setExpanded((old) => toggled(old, place)), []);
  const colours = useMemo(
    () => new Map(statusList.map(({ name, colorCode }) => [name, colorCode])),
    [statusList],
  );
  const tops = useMemo(() => {
    let top = 0;
    const starts = fees.map((fee, place) => {
      const own = top;
      top += ROW_HEIGHT + (expanded.has(place) ? receiptsHeight(fee) : 0);
      return own;
    });
    return [...starts, top];
  }, [fees, expanded]);
  const { first, end } = useLinesInSight(scroller, tops, fees, layout);

  const headings = [
    t('common.task'),
    t('columnDefs.clientName'),
    t('columnDefs.contactPerson'),
    t('columnDefs.assignee'),
    t('tasks.status'),
    t('common.totalAmount'),
    t('common.amountReceived'),
    t('common.paymentReceivedDate'),
    t('common.pendingAmount'),
    '',
  ];
  return (
    <div className="report-table">
      <SheetTable
        scroller={scroller}
        className="fee-table"
        head={
          <thead>
            <tr>
              {headings.map((label, place) => (
                <SheetHeading
                  key={place}
                  label={label}
                  className={figures.has(place) ? 'is-figure' : undefined}
                />
              ))}
            </tr>
          </thead>
        }
      >
        {isRead && !fees.length && (
          <EmptyRow columnCount={headings.length} text={t('records.noReportRows')} />
        )}
        <Gap height={tops[first] ?? 0} />
        {fees.slice(first, end).map((fee, at) => (
          <FeeRow
            key={first + at}
            fee={fee}
            place={first + at}
            statusColor={colours.get(fee.taskStatus ?? '')}
            isExpanded={expanded.has(first + at)}
            modes={modes}
            onToggle={toggle}
            onOpenTask={onOpenTask}
          />
        ))}
        <Gap height={(tops.at(-1) ?? 0) - (tops[end] ?? 0)} />
      </SheetTable>
    </div>
  );
}
