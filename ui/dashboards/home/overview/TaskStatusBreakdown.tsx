/*
 * Splits up to three scopes of tasks by status and shows them as pies or tiles, as the user
 * switches. Each ready-made bar is paired with its task list into the inputs both views share, and
 * scopes without segments are dropped. Clicks in the views and in the pie legend all end in
 * `open`, which forwards the picked tasks and a title to the parent.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { tasksOf, type StatusSegment } from '../../shared/buildBar';
import { PieChart, type ScopeInputs } from './PieChart';
import { StatusTiles } from './StatusTiles';
import './TaskStatusBreakdown.css';

interface Props {
  /** The tasks are read: without any there is nothing to split. */
  isKnown?: boolean;
  myBar: readonly StatusSegment[];
  teamBar?: readonly StatusSegment[];
  allBar?: readonly StatusSegment[];
  showTeam?: boolean;
  showAll?: boolean;
  myTasks?: readonly TaskListEntry[];
  teamTasks?: readonly TaskListEntry[];
  allTasks?: readonly TaskListEntry[];
  onSegmentClick?: (tasks: TaskListEntry[], title: string) => void;
}

/**
 * One shared list for the defaults, so an omitted prop keeps the same reference between renders;
 * `never[]` fits both segments and tasks.
 */
const none: never[] = [];
const views = ['pie', 'tiles'] as const;

/** The user's own tasks and the widest scope, each split by status. */
export function TaskStatusBreakdown({
  isKnown = false,
  myBar,
  teamBar = none,
  allBar = none,
  showTeam = false,
  showAll = false,
  myTasks = none,
  teamTasks = none,
  allTasks = none,
  onSegmentClick,
}: Props) {
  const { t } = useTranslation();
  const [view, setView] = useState<(typeof views)[number]>('tiles');
  const isPie = view === 'pie';
  // The total is the length of the task list, not the sum of the segment counts, so a bar and its
  // list must describe the same tasks.
  const scope = (
    segments: readonly StatusSegment[],
    tasks: readonly TaskListEntry[],
    scopeLabel: string,
  ) => ({
    segments,
    tasks,
    total: tasks.length,
    scopeLabel,
  });
  // The order here is the order on screen and also decides which scope's segment the legend takes
  // first.
  const scopes: ScopeInputs[] = [
    scope(myBar, myTasks, t('countTile.myTasks')),
    ...(showTeam ? [scope(teamBar, teamTasks, t('countTile.teamTasks'))] : []),
    ...(showAll ? [scope(allBar, allTasks, t('countTile.allTasks'))] : []),
  ].filter(({ segments }) => segments.length > 0);
  // One entry per `mid`, in order of first appearance: own segments 1 and 3 followed by team
  // segments 1 and 2 give 1, 3, 2, with the label and colour of 1 taken from the own bar.
  const legend = new Map<number, StatusSegment>();
  for (const segment of scopes.flatMap(({ segments }) => segments))
    if (!legend.has(segment.mid)) legend.set(segment.mid, segment);
  // A legend entry belongs to no single scope, so its click lists tasks from the broadest one
  // shown.
  const widest = showAll ? allTasks : showTeam ? teamTasks : myTasks;
  // The views require a click handler while the parent's is optional; without one, a click does
  // nothing.
  const open = (tasks: TaskListEntry[], title: string) => onSegmentClick?.(tasks, title);

  // While `isKnown` is false the normal card is drawn, so nobody is told there are no tasks before
  // they are read. With no scopes left, `some` is false and the empty text appears as well.
  if (isKnown && !scopes.some(({ total }) => total))
    return (
      <section className="card status-breakdown">
        <header className="dash-card-head">
          <h2>{t('dashBoardv2.taskStatusBreakdown')}</h2>
        </header>
        <p className="empty-state">{t('records.noOpenTasks')}</p>
      </section>
    );
  return (
    <section className="card status-breakdown">
      <header className="dash-card-head">
        <h2>{t('dashBoardv2.taskStatusBreakdown')}</h2>
        <div className="dash-switch" role="group" aria-label={t('dashBoardv2.taskStatusBreakdown')}>
          {views.map((name) => (
            <button key={name} type="button" aria-pressed={view === name} onClick={() => setView(name)}>
              {t(name === 'pie' ? 'dashBoardv2.viewPie' : 'dashBoardv2.viewTiles')}
            </button>
          ))}
        </div>
      </header>
      <p className="status-hint">
        {t(isPie ? 'dashBoardv2.distributionbystage' : 'dashBoardv2.distributionTilesHint')}
      </p>
      <div className={isPie ? 'status-scopes status-scopes-pie' : 'status-scopes'}>
        {scopes.map((inputs) =>
          isPie ? (
            <PieChart key={inputs.scopeLabel} {...inputs} label={t('invoice.total')} onSliceClick={open} />
          ) : (
            <StatusTiles key={inputs.scopeLabel} {...inputs} onTileClick={open} />
          ),
        )}
      </div>
      {isPie && (
        <ul className="status-legend">
          {[...legend.values()].map((segment) => (
            <li key={segment.mid}>
              <button
                type="button"
                disabled={!onSegmentClick}
                title={onSegmentClick && t('buttons.viewTasksOf', { status: segment.label })}
                onClick={() => open(tasksOf(widest, segment), segment.label)}
              >
                <span className="status-swatch" style={{ backgroundColor: segment.color }} />
                {segment.label}
              </button>
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}
