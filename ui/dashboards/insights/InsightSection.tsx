/*
 * Picks the performers for the personal and the firm-wide view, then leaves the drawing to
 * InsightFigures. The breakdown by team is passed on for the firm-wide view only.
 */
import { getUserId } from '@/core/session/loginStore';
import type { ProgressionSection, TeamBreakdownEntry } from '@/core/types/weeklyProgression';
import { InsightFigures } from './InsightFigures';

interface Props {
  section: ProgressionSection;
  mode: 'mine' | 'all';
  teamBreakdown: readonly TeamBreakdownEntry[];
}

/** The user's own figures, or those of the whole firm. */
export function InsightSection({ section, mode, teamBreakdown }: Props) {
  const everybody = section.insights?.topPerformers ?? [];
  // Ids are compared as strings below, so 7 and "7" count as the same user.
  const isMine = mode === 'mine';
  return (
    <InsightFigures
      section={section}
      mode={mode}
      performers={
        isMine ? everybody.filter(({ assigneeId }) => String(assigneeId) === String(getUserId())) : everybody
      }
      teamBreakdown={isMine ? undefined : teamBreakdown}
    />
  );
}
