/*
 * Shows a score as a whole number in a coloured pill, or a dash without one.
 */
import { Pill } from '@/core/controls/display/Pill';
import { stateColors } from '../parts/activityStates';
import './people.css';

/**
 * Judged before rounding: 69.6 reads 70 but takes the middle colour.
 */
const colorOf = (score: number) =>
  score >= 70 ? stateColors.Working : score >= 40 ? stateColors.Idle : 'var(--colour-danger)';

export const ScorePill = ({ score }: { score: number | null | undefined }) =>
  score == null ? (
    <span className="activity-small">–</span>
  ) : (
    <Pill colour={colorOf(score)} label={Math.round(score)} />
  );
