/*
 * Draws one lead as a table row: the cells come from the shared column list, and one last cell
 * holds buttons that belong to the row itself. Everything the cells need is gathered into `shown`,
 * from which the row's own buttons take their callbacks too. The row is memoised, so a change in
 * the table redraws it only when one of its own props changes; a callback created anew on each
 * render would undo that.
 */
import { CirclePlus, History } from 'lucide-react';
import { memo, type ReactNode } from 'react';
import { withAccess } from '@/core/access/withAccess';
import { EditIconPlainButton } from '@/core/controls/buttons/EditIconPlainButton';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { cellsOf } from '@/core/sheet/columns/cellsOf';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { callColumns, type ShownCall } from './callColumns';

/** What can be done from a row; all of them stable. */
export interface RowCallbacks extends Pick<
  ShownCall,
  'onOpen' | 'onOpenLead' | 'onStatusChange' | 'onLeadStatusChange' | 'onTemporaryAssign'
> {
  onOpenHistory: (row: LeadCallRow) => void;
  onAddActivity: (row: LeadCallRow) => void;
}

interface Props extends ShownCall, RowCallbacks {
  row: LeadCallRow;
  isHighlighted: boolean;
  showOwner: boolean;
}

export const AccessRowEditButton = withAccess(EditIconPlainButton, {
  feature: features.LeadCalls,
  permissions: [permissions.edit],
});

/** One lead of a call list. */
export const CallSheetRow = memo(function CallSheetRow({ row, isHighlighted, showOwner, ...shown }: Props) {
  const { t, onOpenLead, onOpenHistory, onAddActivity } = shown;
  const marks = `${isHighlighted ? 'is-highlighted' : ''} ${row.isActionDue ? 'is-action-due' : ''}`;
  // `data-lead` is what `pillOf` in CallSheetRows selects by, so the two have to be renamed
  // together.
  return (
    <tr className={`sheet-row ${marks}`} data-lead={row.leadId}>
      {cellsOf(callColumns(showOwner), row, shown)}
      <td>
        <span className="sheet-actions" role="group" aria-label={row.companyName}>
          <AccessRowEditButton title={t('leadCalls.row.edit')} onClick={() => onOpenLead(row)} />
          <RowButton title={t('leadCalls.notes.viewHistory')} onClick={() => onOpenHistory(row)}>
            <History size={15} strokeWidth={1.6} aria-hidden />
          </RowButton>
          <RowButton title={t('leadCalls.row.addActivity')} onClick={() => onAddActivity(row)}>
            <CirclePlus size={15} strokeWidth={1.6} aria-hidden />
          </RowButton>
        </span>
      </td>
    </tr>
  );
});

/**
 * Declared below the row that uses it, which works because it is read only at render time. The
 * title doubles as the accessible name, since the icons inside are hidden from screen readers.
 */
const RowButton = ({ title, ...button }: { title: string; onClick: () => void; children: ReactNode }) => (
  <button type="button" className="sheet-action" title={title} aria-label={title} {...button} />
);
