import { memo, useMemo } from 'react';
import { CardGroup } from '@/core/board/CardGroup';
import { statusTitle } from '@/core/board/statusTitle';
import type { Lead } from '@/core/types/lead';
import { useBoardOfLeads } from './cardActions';
import { groupByStatus, type LeadGroups } from './groupLeads';
import { LeadsExportToExcel } from './LeadsExportToExcel';
import { LeadsGroupColumn } from './LeadsGroupColumn';
import { LeadsGroupColumnListView } from './LeadsGroupColumnListView';

interface Props {
  title: string;
  /** The title as it is read, if that differs. */
  name?: string;
  groupedLeads: readonly Lead[];
  /** How it starts. */
  collapseAll?: boolean;
  isListView?: boolean;
  isDrawnAtFirst?: boolean;
  selectedLeadIds: ReadonlySet<number>;
}

const CollapsedSummary = ({ groups }: { groups: LeadGroups }) => (
  <p className="board-group-summary">
    {[...groups].map(([status, leads]) => (
      <span key={status}>
        {statusTitle(status)} <b>{leads.length}</b>
      </span>
    ))}
  </p>
);

/** So many columns stand side by side at most. */
const firstRow = () => (window.innerWidth < 1400 ? 3 : 4);

/** One group of the board with a column for every board status, or as a table. */
export const LeadsGroup = memo(function LeadsGroup({
  title,
  name = title,
  groupedLeads,
  collapseAll = false,
  isListView = false,
  isDrawnAtFirst,
  selectedLeadIds,
}: Props) {
  const { statusList, users } = useBoardOfLeads();
  const groups = useMemo(() => groupByStatus(groupedLeads, statusList), [groupedLeads, statusList]);
  // Statuses of one name share a column, which stands for the first of them.
  const columns = statusList.filter(
    ({ name }, place) => statusList.findIndex((other) => other.name === name) === place,
  );
  return (
    <CardGroup
      name={name}
      isClosedAtFirst={collapseAll}
      isDrawnAtFirst={isDrawnAtFirst}
      summary={<CollapsedSummary groups={groups} />}
      actions={
        <LeadsExportToExcel leads={groupedLeads} title={title} users={users} statusList={statusList} />
      }
    >
      {isListView ? (
        <LeadsGroupColumnListView leads={groupedLeads} />
      ) : (
        <div className="board-group-columns">
          {columns.map(({ id, name, colorCode }, place) => (
            <LeadsGroupColumn
              key={id}
              status={name}
              statusId={id}
              statusColor={colorCode}
              leads={groups.get(name)}
              selectedLeadIds={selectedLeadIds}
              isDrawnAtFirst={isDrawnAtFirst && place < firstRow()}
            />
          ))}
        </div>
      )}
    </CardGroup>
  );
});
