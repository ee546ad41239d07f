/*
 * Shows one status change as a card: who made it, when, and the old and new status as coloured
 * pills. It looks up nothing itself but asks two functions from its parent to turn ids into names
 * and colours. Because of memo, a card renders again only when the entry or one of these functions
 * is a new one, so the parent should keep them stable.
 */
import { memo } from 'react';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import type { TaskStatusHistoryEntry } from '@/core/types/taskHistory';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { stampOf } from './historyStamps';
import './StatusHistoryItem.css';

export interface StatusMeta {
  label: string;
  color: string;
}

interface Props {
  entry: TaskStatusHistoryEntry;
  getUserName: (userId: number) => string;
  /**
   * Id and name may both be missing, yet an answer is always due, as it is spread straight into
   * the pill.
   */
  getStatusMeta: (statusId?: number | null, recordedName?: string | null) => StatusMeta;
}

/** One change of the task's status. */
export const StatusHistoryItem = memo(function StatusHistoryItem({
  entry,
  getUserName,
  getStatusMeta,
}: Props) {
  const name = getUserName(entry.changedById);
  return (
    <article className="status-history-item">
      <header className="status-history-head">
        <UserHeadShot name={name} />
        <span>
          <span className="status-history-name">{name}</span>
          {entry.changedDate && <span className="status-history-date"> on {stampOf(entry.changedDate)}</span>}
        </span>
      </header>
      <div className="status-history-change">
        Status changed:
        <StatusColourPill {...getStatusMeta(entry.fromStatusId, entry.fromStatusName)} />
        →
        <StatusColourPill {...getStatusMeta(entry.toStatusId, entry.toStatusName)} />
      </div>
    </article>
  );
});
