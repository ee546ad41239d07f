/*
 * Draws one risk with its author, date, impact and text, and a menu whose single entry asks the
 * parent to remove it.
 */
import { useMemo } from 'react';
import { localDateFormat, toInstant } from '@/core/format/dates';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import type { TaskRiskEntry } from '@/core/types/taskRiskEntry';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { getImpactColor, impactLabel } from './riskImpacts';

interface Props {
  risk: TaskRiskEntry;
  /**
   * The card neither asks for confirmation nor hides itself; it goes when the parent drops the
   * risk from its list.
   */
  onRemove: () => void;
}

/**
 * Each part copes with a missing value: no author shows "N/A", no text shows a placeholder, and an
 * absent date or impact is left out.
 */
export function RiskCard({ risk: { risk, impact, createdBy, createdDate }, onRemove }: Props) {
  const menu = useMemo(() => [{ label: 'Remove', onClick: onRemove }], [onRemove]);
  return (
    <article className="task-risk">
      <header className="task-risk-head">
        <UserHeadShot name={createdBy} />
        <span className="task-risk-author">
          <strong>{createdBy || 'N/A'}</strong>
          {createdDate && ` on ${localDateFormat(toInstant(createdDate))}`}
        </span>
        {impact && <StatusColourPill color={getImpactColor(impact)} label={impactLabel(impact)} />}
        <MoreMenuPopout items={menu} />
      </header>
      <p className="task-risk-text">{risk || 'No risk specified'}</p>
    </article>
  );
}
