/*
 * Lists one page of runs as rows that open and close. A click on a row stores the id of its run,
 * and the details are then rendered inside the same list item. A single ref follows the opened
 * row, so that the details can place themselves beside it. Reading and paging are left to the
 * parent, which is told through onDeleted when tasks are gone.
 */
import { ChevronRight } from 'lucide-react';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { localDateFormat, localDateTimeFormat } from '@/core/format/dates';
import type { TaskScheduleRunLog } from '@/core/types/taskSchedule';
import { DeletedChip, OutcomeChip } from './OutcomeChip';
import { RunDetails } from './RunDetails';
import { getOutcome } from './runOutcome';

interface Props {
  runs: readonly TaskScheduleRunLog[];
  /**
   * Only marks the list as busy; the rows stay in place and can still be opened.
   */
  isReading: boolean;
  onDeleted: () => void;
}

/**
 * Shows created tasks against clients, as text and as a bar coloured by the outcome's class.
 */
function TaskCount({ run }: { run: TaskScheduleRunLog }) {
  const { t } = useTranslation();
  const { taskCreatedCount: created, clientCount: total } = run;
  // 3 tasks for 8 clients are 37.5, rounded to 38 percent. Without clients the share is 0, which
  // avoids a division by zero. 5 tasks for 4 clients give 125, so the bar's width is capped at 100
  // while the text keeps the real numbers.
  const share = total ? Math.round((created / total) * 100) : 0;
  return (
    <span className="run-count">
      {t('scheduler.countOf', { created, total })}
      <span className={`run-bar run-${getOutcome(run)}`}>
        <span style={{ width: `${Math.min(100, share)}%` }} />
      </span>
    </span>
  );
}

/** One page of runs; a row opens the details beside it. */
export function RunList({ runs, isReading, onDeleted }: Props) {
  const { t } = useTranslation();
  // Holds the id and not the run, so that after another reading the details show the new data. An
  // id that isn't among the runs opens nothing.
  const [openedId, setOpened] = useState<number>();
  // Shared by the rows, but attached only to the open one.
  const openedRow = useRef<HTMLButtonElement>(null);
  return (
    <div className="run-list card" aria-busy={isReading}>
      <div className="run-line run-list-head">
        <span>{t('scheduler.colResult')}</span>
        <span>{t('scheduler.colScheduler')}</span>
        <span />
        <span>{t('scheduler.colRanAt')}</span>
        <span>{t('scheduler.taskCreatedCount')}</span>
        <span />
      </div>
      {runs.length === 0 && <p className="empty-state">{t('scheduler.noRunLogs')}</p>}
      <ul>
        {runs.map((run) => {
          // As a single id is stored, opening a row closes the one that was open before.
          const isOpen = run.id === openedId;
          return (
            <li key={run.id}>
              <button
                ref={isOpen ? openedRow : undefined}
                type="button"
                className={`run-line run-row ${isOpen ? 'is-open' : ''}`}
                aria-expanded={isOpen}
                onClick={() => setOpened(isOpen ? undefined : run.id)}
              >
                <OutcomeChip run={run} />
                <span className="run-two">
                  <strong title={run.taskTitle}>{run.taskTitle}</strong>
                  <small>{run.createdBy || t('scheduler.system')}</small>
                </span>
                <span>
                  <DeletedChip run={run} />
                </span>
                <span className="run-two">
                  <span>{localDateFormat(run.runDate)}</span>
                  <small>{localDateTimeFormat(run.startedAt) || '--'}</small>
                </span>
                <TaskCount run={run} />
                <ChevronRight size={16} strokeWidth={1.5} aria-hidden />
              </button>
              {isOpen && (
                <RunDetails
                  run={run}
                  row={openedRow}
                  onClose={() => setOpened(undefined)}
                  onDeleted={onDeleted}
                />
              )}
            </li>
          );
        })}
      </ul>
    </div>
  );
}
