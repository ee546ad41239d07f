/*
 * Lays out the weekly figures of one scope: tiles, doughnut, stat cards, chart, table and the
 * dialog of tasks behind a tile. A click on a tile goes through open to the hook, which loads the
 * tasks and sets opened; the dialog stays mounted as long as opened is set. The performers come
 * from the caller, already narrowed to the scope, and not from the section.
 */
import { useTranslation } from 'react-i18next';
import type {
  PerformerStats,
  ProgressionSection,
  TeamBreakdownEntry,
  WeeklyMetric,
  WeeklyScope,
} from '@/core/types/weeklyProgression';
import { TasksDialog } from '../shared/TasksDialog';
import { InsightStatCards } from './InsightStatCards';
import { MemberBreakdownChart, type InsightMode } from './MemberBreakdownChart';
import { OnTimeDoughnut } from './OnTimeDoughnut';
import { TopPerformersTable } from './TopPerformersTable';
import { useWeeklyTaskModal } from './useWeeklyTaskModal';
import { EMPTY_INSIGHTS, EMPTY_SUMMARY } from './weeklyFigures';
import { WeeklyKpiTiles } from './WeeklyKpiTiles';

interface Props {
  section: ProgressionSection;
  mode: InsightMode;
  /** Whose figures the charts and the table show. */
  performers: readonly PerformerStats[];
  teamId?: number;
  teamBreakdown?: readonly TeamBreakdownEntry[];
}

/**
 * The screen says "mine" where the request says "my"; the other two names agree.
 */
const scopes: Record<InsightMode, WeeklyScope> = { mine: 'my', team: 'team', all: 'all' };

/** All figures of one scope. */
export function InsightFigures({ section, mode, performers, teamId, teamBreakdown }: Props) {
  const { t } = useTranslation();
  const { opened, openTasks, closeModal } = useWeeklyTaskModal();
  // A section may lack its insights or its summary. Zero figures stand in, so that the cards below
  // can be drawn without checks of their own.
  const insights = section.insights ?? EMPTY_INSIGHTS;
  // The teamId is set for the team scope alone; the other callers leave it undefined.
  const open = (metric: WeeklyMetric) => void openTasks(scopes[mode], metric, teamId);
  return (
    <>
      <WeeklyKpiTiles summary={section.summary ?? EMPTY_SUMMARY} onTileClick={open} />
      <div className="insight-row">
        <OnTimeDoughnut {...insights} />
        <InsightStatCards {...insights} />
      </div>
      <MemberBreakdownChart mode={mode} topPerformers={performers} teamBreakdown={teamBreakdown} />
      {performers.length > 0 && mode !== 'mine' && <TopPerformersTable data={performers} />}
      {opened && (
        <TasksDialog
          title={opened.title}
          tasks={opened.tasks}
          failure={opened.failed ? t('records.tasksNotLoaded') : undefined}
          onClose={closeModal}
        />
      )}
    </>
  );
}
