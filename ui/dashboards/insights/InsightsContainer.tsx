/*
 * Loads the weekly progression and shows it in tabs for the user, a team and the whole firm.
 * InsightsContainer deals with loading and failure, so WeeklyInsightsView can count on data being
 * there. The view works out from the permission and the reply which tabs and teams to offer, and
 * it owns the chosen tab and team. The sections below get what they need as props.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getWeeklyProgression } from '../dashboardService';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import type { WeeklyProgression } from '@/core/types/weeklyProgression';
import { useTaskLookups } from '@/tasks/door';
import { TabStrip } from '../shared/TabStrip';
import { BetaBanner } from './BetaBanner';
import { InsightSection } from './InsightSection';
import type { InsightMode } from './MemberBreakdownChart';
import { TeamInsightSection } from './TeamInsightSection';
import { TeamMenu } from './TeamMenu';
import { weekText } from './weeklyFigures';
import '../shared/shared.css';
import './InsightsContainer.css';

export function InsightsContainer() {
  const { t } = useTranslation();
  // An empty reply turns into undefined here and ends in the same failure card as a failed read.
  const read = useLatestRead('weekly', async () => (await getWeeklyProgression())?.data);
  useOnNewDay(read.reload);
  // The spinner is for the first read. With data at hand, a reload leaves the figures on the page
  // instead of blanking it.
  if (read.loading && !read.data) return <LoadingSpinner variant="page" />;
  if (!read.data) {
    return <ReadFailed isCard text={t('records.weekNotLoaded')} retry={read.reload} />;
  }
  return <WeeklyInsightsView progression={read.data} />;
}

/** This week so far against the week before. */
function WeeklyInsightsView({ progression }: { progression: WeeklyProgression }) {
  const { t } = useTranslation();
  const { weekRange, permission, myProgression, allProgression } = progression;
  const team = progression.team ?? [];
  const teamProgression = progression.teamProgression ?? [];
  const teamBreakdown = progression.teamBreakdown ?? [];
  const { teams } = useTaskLookups();
  const [activeTab, setActiveTab] = useState<InsightMode>('mine');
  const [chosenTeam, setChosenTeam] = useState<number>();

  // Id 0 is never offered. From permission 3 upwards all other teams are, below that those whose
  // id the reply lists in team.
  const ownTeams = teams.filter(({ id }) => id !== 0 && (permission >= 3 || team.includes(id)));
  // Until the user picks a team, the first one offered is shown. Without any team this is
  // undefined.
  const selectedTeamId = chosenTeam ?? ownTeams[0]?.id;
  // A tab needs both the permission and something to show. Permission 2 with team figures gives
  // mine and team; permission 3 adds all if allProgression came along.
  const tabs: InsightMode[] = [
    'mine',
    ...(permission >= 2 && teamProgression.length > 0 ? (['team'] as const) : []),
    ...(permission >= 3 && allProgression ? (['all'] as const) : []),
  ];
  // On the team tab this yields myProgression, which is then not used, as TeamInsightSection is
  // drawn instead. Elsewhere the key on InsightSection remounts it on a change of tab, so the
  // chart kind and an open dialog don't carry over.
  const section = activeTab === 'all' ? allProgression : myProgression;

  return (
    <div className="insights">
      <BetaBanner />
      <header>
        <h1>{t('insights.title')}</h1>
        <p>
          {t('insights.weekLabel', { range: weekText(weekRange?.thisWeekStart, weekRange?.asOf) })}
          {'\u00a0·\u00a0'}
          {t('insights.lastWeekLabel', { range: weekText(weekRange?.lastWeekStart, weekRange?.lastWeekEnd) })}
        </p>
      </header>
      <div className="insight-tabs">
        <TabStrip
          tabs={tabs.map((key) => ({ key, label: t(`insights.tabs.${key}`) }))}
          active={activeTab}
          onChoose={setActiveTab}
        />
        {activeTab === 'team' && ownTeams.length > 0 && (
          <TeamMenu teams={ownTeams} selectedTeamId={selectedTeamId} onSelect={setChosenTeam} />
        )}
      </div>
      {activeTab === 'team' ? (
        <TeamInsightSection teamProgression={teamProgression} selectedTeamId={selectedTeamId} />
      ) : (
        section && (
          <InsightSection key={activeTab} section={section} mode={activeTab} teamBreakdown={teamBreakdown} />
        )
      )}
    </div>
  );
}
