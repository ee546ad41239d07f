/*
 * Names a state in the user's language beside a dot; text and colour come from activityStates, so
 * they match the tiles.
 */
import { useTranslation } from 'react-i18next';
import type { ActivityState } from '@/core/types/activityReport';
import { stateColors, stateKey } from './activityStates';
import './activityParts.css';

export function StateBadge({ state }: { state: ActivityState }) {
  const { t } = useTranslation();
  return (
    <span className="activity-state">
      <span className="activity-dot" style={{ backgroundColor: stateColors[state] }} />
      {t(stateKey(state))}
    </span>
  );
}
