/*
 * Turns the leads of a call list into table rows and chooses the text shown when there are none.
 * Row state arrives as collections keyed by lead id and is broken down here into plain values for
 * each row, so a change to one lead leaves the props of the others equal and their memoised rows
 * untouched. Scroller, choice and bands pass straight through to `SheetRows`.
 */
import { memo, useMemo, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import { SheetRows } from '@/core/sheet/table/SheetRows';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { leadStatusOptions, quickUpdateOptions } from '../statusPills';
import { callColumns } from './callColumns';
import { CallSheetRow, type RowCallbacks } from './CallSheetRow';
import type { CallGroup } from './groupCallRows';
import { useFocusAfterChange, type RowStates } from './useRowActions';

/** The same stands in the styles. */
const ROW_HEIGHT = 52;

interface Props extends RowStates {
  scroller: RefObject<HTMLDivElement | null>;
  choice: object;
  rows: readonly LeadCallRow[];
  bands?: readonly CallGroup[];
  showOwner: boolean;
  leadStatuses: readonly CrmStatus[];
  isLookup: boolean;
  /** Given when the list could not be read. */
  onRetry?: () => unknown;
  callbacks: Required<RowCallbacks>;
  canLend: boolean;
}

const idOf = ({ leadId }: LeadCallRow) => leadId;
const pillOf = (leadId: number) => `[data-lead="${leadId}"] .sheet-status`;

/** The rows; while the search is typed they wait for their turn. */
export const CallSheetRows = memo(function CallSheetRows({
  rows,
  showOwner,
  leadStatuses,
  isLookup,
  onRetry,
  busyLeads,
  epochs,
  highlighted,
  callbacks,
  canLend,
  ...sheet
}: Props) {
  const { t } = useTranslation();
  useFocusAfterChange(busyLeads, pillOf);
  // Both option lists are shared by all rows and memoised, because a new array on each render
  // would redraw every row.
  const callStatuses = useMemo(() => quickUpdateOptions(t), [t]);
  const stages = useMemo(() => leadStatusOptions(leadStatuses), [leadStatuses]);
  // The extra one is the cell with the row's buttons: 10 columns without the owner make 11, and 11
  // with it make 12.
  const columnCount = callColumns(showOwner).length + 1;
  // A failed read wins over the other texts, so an error is not shown as an empty list; `onRetry`
  // being present is the only sign of it.
  const emptyText = onRetry
    ? 'leadCalls.errors.Generic'
    : isLookup
      ? 'leadCalls.search.empty'
      : 'leadCalls.emptyList';
  // A lead without an entry in `epochs` counts as 0. Leaving out `onTemporaryAssign` when
  // `canLend` is false is what removes the lend button from the source cell.
  return (
    <SheetRows
      {...sheet}
      rows={rows}
      keyOf={idOf}
      columnCount={columnCount}
      rowHeight={ROW_HEIGHT}
      empty={<EmptyRow columnCount={columnCount} text={t(emptyText)} onRetry={onRetry} />}
      renderRow={(row) => (
        <CallSheetRow
          {...callbacks}
          onTemporaryAssign={canLend ? callbacks.onTemporaryAssign : undefined}
          row={row}
          statusEpoch={epochs.get(row.leadId) ?? 0}
          isHighlighted={highlighted.has(row.leadId)}
          isBusy={busyLeads.has(row.leadId)}
          quickUpdateOptions={callStatuses}
          leadStatusOptions={stages}
          showOwner={showOwner}
          t={t}
        />
      )}
    />
  );
});
