/*
 * Finds the section of the selected team and shows its figures, or a short note when there is
 * none. The key remounts the figures for another team, which resets the chart kind and closes an
 * open dialog.
 */
import { useTranslation } from 'react-i18next';
import type { TeamProgression } from '@/core/types/weeklyProgression';
import { InsightFigures } from './InsightFigures';

interface Props {
  teamProgression: readonly TeamProgression[];
  selectedTeamId?: number;
}

export function TeamInsightSection({ teamProgression, selectedTeamId }: Props) {
  const { t } = useTranslation();
  const section = teamProgression.find(({ teamId }) => teamId === selectedTeamId);
  if (!section) return <p className="card insight-empty">{t('insights.noData')}</p>;
  return (
    <InsightFigures
      key={selectedTeamId}
      section={section}
      mode="team"
      performers={section.insights?.topPerformers ?? []}
      teamId={selectedTeamId}
    />
  );
}
