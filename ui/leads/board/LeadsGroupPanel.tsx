/*
 * Splits the filtered leads into groups and draws a `LeadsGroup` for each, or a message when there
 * is nothing to show. Statuses and users come from the board's context, the rest from props.
 */
import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { Lead } from '@/core/types/lead';
import { useBoardOfLeads } from './cardActions';
import { groupLeads } from './groupLeads';
import type { GroupBy } from './leadFilters';
import { LeadsGroup } from './LeadsGroup';
import { translateActionDay } from './translateActionDay';

interface Props {
  /** Those that pass the filters. */
  leads: readonly Lead[];
  groupBy: GroupBy;
  collapseAll: boolean;
  isListView: boolean;
  selectedLeadIds: ReadonlySet<number>;
}

/** So many leads fill the first screen; the groups below them are drawn when the page comes near. */
const FIRST_SCREEN = 12;

export const LeadsGroupPanel = memo(function LeadsGroupPanel({
  leads,
  groupBy,
  collapseAll,
  ...view
}: Props) {
  const { t } = useTranslation();
  const { statusList, users } = useBoardOfLeads();
  const groups = useMemo(
    () => groupLeads(leads, groupBy, statusList, users),
    [leads, groupBy, statusList, users],
  );
  if (leads.length === 0) return <p className="card empty-state">{t('records.noLeadsShown')}</p>;
  if (statusList.length === 0) return <p className="card empty-state">{t('records.leadsNeedStatus')}</p>;
  // Reached when leads passed the filters but none has a status that stands on the board, since
  // `groupLeads` drops those.
  if (groups.length === 0)
    return (
      <section className="card empty-state">
        <h3>{t('records.noLead')}</h3>
      </section>
    );
  // Counts the leads in the groups before the current one. With groups of 5, 8 and 4 it reads 0, 5
  // and 13, so the first two are drawn at first and the third is not.
  let above = 0;
  return groups.map(({ title, leads: group }) => {
    const isDrawnAtFirst = above < FIRST_SCREEN;
    above += group.length;
    return (
      <LeadsGroup
        // All start anew when all open or close.
        key={`${title} ${collapseAll}`}
        title={title}
        name={groupBy === 'actionDay' ? translateActionDay(title, t) : title}
        groupedLeads={group}
        collapseAll={collapseAll}
        isDrawnAtFirst={isDrawnAtFirst}
        {...view}
      />
    );
  });
});
