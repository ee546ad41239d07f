/*
 * Shows a task summary as tiles, joined on wide screens by two pie charts and a due-age table. One
 * read supplies the own, team and review tasks for the tiles and charts, and dueTasks picks the
 * overdue and due-today ones out of the first two. Each tile carries the list it counts, and a
 * press opens that list in a dialog. A change made in the dialog, a retry or a new day reads the
 * summary again.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getTaskSummary } from '../dashboardService';
import { DialogTypes } from '@/core/controls/dialogs/SideModal';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useIsNarrow } from '@/core/hooks/useIsNarrow';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskDueAgeSummary } from '@/reports/door';
import { useTaskLookups } from '@/tasks/door';
import { readMasters } from '../shared/taskStages';
import { TasksDialog } from '../shared/TasksDialog';
import type { Tone } from '../shared/tokens';
import { DashboardTile } from './DashboardTile';
import { dueTasks } from './sortByDate';
import { TaskByStatusPieChart } from './TaskByStatusPieChart';
import '../shared/shared.css';
import './earlier.css';

/**
 * Holds the tasks rather than their number, so the dialog opens exactly what the tile counted.
 * Label and footer together are the React key; the label alone would not do, as 'My Task' occurs
 * twice.
 */
type Tile = [label: string, footer: string, tone: Tone, tasks: readonly TaskListEntry[]];

export function DashboardContainer() {
  const { t } = useTranslation();
  // The key is fixed because the request depends on nothing chosen here; a fresh read comes only
  // through reload.
  const summary = useLatestRead('summary', async () => (await getTaskSummary())?.data);
  useOnNewDay(summary.reload);
  const { statusList } = useTaskLookups();
  const isNarrow = useIsNarrow();
  // Undefined means no dialog. An empty list still opens one, since an array is truthy even
  // without entries.
  const [opened, setOpened] = useState<readonly TaskListEntry[]>();

  // The empty lists let the tiles and charts render before the first reply, with every count at 0.
  const { myTask = [], teamTask = [], reviewTask = [] } = summary.data ?? {};
  // Looks up a task's master status from the status list; dueTasks needs it for both groups.
  const masterOf = readMasters(statusList);
  const own = dueTasks(myTask, masterOf, true);
  const team = dueTasks(teamTask, masterOf, false);
  // The lists overlap: an overdue task of one's own is counted in its 'Overdue' tile and again in
  // 'My Task All', which takes the list unfiltered.
  const tiles: Tile[] = [
    ['My Task', 'Overdue', 'red', own.overdue],
    ['My Task', 'Due Today', 'amber', own.dueToday],
    ['Team Task', 'Overdue', 'red', team.overdue],
    ['Team Task', 'Due Today', 'amber', team.dueToday],
    ['My Task All', 'All tasks assigned to me', 'green', myTask],
    ['Pending Review', 'Ready for review', 'green', reviewTask],
  ];

  return (
    <div className="earlier">
      {summary.failed && <ReadFailed isCard text={t('records.tasksNotLoaded')} retry={summary.reload} />}
      <div className="earlier-top">
        <div className="earlier-pairs">
          {tiles.map(([label, footerLabel, tone, tasks]) => (
            <DashboardTile
              key={`${label} ${footerLabel}`}
              label={label}
              footerLabel={footerLabel}
              tone={tone}
              count={tasks.length}
              onClick={() => setOpened(tasks)}
            />
          ))}
        </div>
        {!isNarrow && (
          <>
            <section className="card earlier-card">
              <h2>My Task</h2>
              <TaskByStatusPieChart tasks={myTask} title="My Task Summary" statusOptions={statusList} />
            </section>
            <section className="card earlier-card">
              <h2>Team Task</h2>
              <TaskByStatusPieChart tasks={teamTask} title="Team Task Summary" statusOptions={statusList} />
            </section>
          </>
        )}
      </div>
      {!isNarrow && (
        <section className="card earlier-card">
          <TaskDueAgeSummary showExportButton={false} />
        </section>
      )}
      {opened && (
        <TasksDialog
          title="Tasks"
          tasks={opened}
          dialogType={DialogTypes.XL}
          hasOk
          onClose={() => setOpened(undefined)}
          onChanged={() => void summary.reload()}
        />
      )}
    </div>
  );
}
