import { stateColors } from '../parts/activityStates';
import './people.css';

const colorOf = (score: number) =>
  score >= 70 ? stateColors.Working : score >= 40 ? stateColors.Idle : 'var(--colour-danger)';

export const ScorePill = ({ score }: { score: number | null }) =>
  score === null ? (
    <span className="activity-small">–</span>
  ) : (
    <span className="activity-score" style={{ '--accent': colorOf(score) } as object}>
      {Math.round(score)}
    </span>
  );
