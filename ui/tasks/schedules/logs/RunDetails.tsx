/*
 * Shows the details of one run in a box beside its row, with its counts, its outcome and a button
 * to delete the tasks it made. The parent decides whether the box exists; this code places it and
 * asks to be closed. It can be closed by its own button, Escape, a click outside, a move of the
 * row or a deletion. Most of these go through one close function, which also takes care of the
 * focus.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useRef, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton } from '@/core/access/accessButtons';
import { localDateFormat, localDateTimeFormat } from '@/core/format/dates';
import { standBeside } from '@/core/controls/standBeside';
import { useCloseWhenMoved } from '@/core/hooks/useCloseWhenMoved';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { TaskScheduleRunLog } from '@/core/types/taskSchedule';
import { DeletedChip, OutcomeChip } from './OutcomeChip';
import { areAllTasksDeleted, getDurationSeconds, getOutcome, hasDeletedTasks } from './runOutcome';
import { useDeleteRunTasks } from './useDeleteRunTasks';

interface Props {
  run: TaskScheduleRunLog;
  /**
   * The button of the opened row: the box is placed beside it, and focus goes back to it.
   */
  row: RefObject<HTMLButtonElement | null>;
  onClose: () => void;
  onDeleted: () => void;
}

/** The height assumed when they are placed. */
const POPOVER_EST_HEIGHT = 320;
const deletion = [permissions.delete];

/**
 * Says nothing for a success and gives a plain note for a run still going. Failed and partial runs
 * get a title, and the error message if there is one.
 */
function Alert({ run }: { run: TaskScheduleRunLog }) {
  const { t } = useTranslation();
  const outcome = getOutcome(run);
  if (outcome === 'success') return null;
  if (outcome === 'running') return <p className="run-alert run-running">{t('scheduler.runningNote')}</p>;
  const title = t(outcome === 'failed' ? 'scheduler.alertFailedTitle' : 'scheduler.alertPartialTitle');
  return (
    <div className={`run-alert run-${outcome}`}>
      <strong>{title}</strong>
      {run.errorMessage && <p>{run.errorMessage}</p>}
    </div>
  );
}

/** What one run did, beside its row. */
export function RunDetails({ run, row, onClose, onDeleted }: Props) {
  const { t } = useTranslation();
  const box = useRef<HTMLDivElement>(null);
  // The focus must move before onClose, since the box is gone afterwards and focus inside it would
  // be lost. Focus that is already elsewhere on the page is left there.
  const close = () => {
    if (box.current?.contains(document.activeElement)) row.current?.focus();
    onClose();
  };
  // Closes first, so that focus is back on the row before the parent is told to read the runs
  // again.
  const remove = useDeleteRunTasks(run, () => {
    close();
    onDeleted();
  });

  // A layout effect runs before the browser paints, so the box isn't seen first in the wrong
  // place.
  useLayoutEffect(
    () => standBeside(box.current, row.current, { edge: 24, least: POPOVER_EST_HEIGHT }),
    [row],
  );
  useCloseWhenMoved(row, close);
  // A row has its own way to close them, and a question about them is still about them.
  useOnClickOutside(box, ({ target }) => {
    // Calls onClose and not close, so that focus isn't pulled back to the row after a click
    // elsewhere. Without the exception for rows, a click on the open row could close the box here
    // and open it again by its own toggle.
    if (!(target as Element).closest('.run-row, .kv-alert')) onClose();
  });
  // An effect event sees the close function of the latest render, so the listener below can be
  // added once and needn't be replaced on each render.
  const leaveByEscape = useEffectEvent(({ key, target }: KeyboardEvent) => {
    // Escape in an alert is meant for the alert, so the box stays. The optional call is there
    // because a key event's target can be the document, which has no closest method.
    if (key === 'Escape' && !(target as Element).closest?.('.kv-alert')) close();
  });
  // Adding and removing must use the same function, hence the constant.
  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => leaveByEscape(event);
    document.addEventListener('keydown', onKeyDown);
    return () => document.removeEventListener('keydown', onKeyDown);
  }, []);

  const areAllDeleted = areAllTasksDeleted(run);
  // Undefined leaves the duration out below, while 0 seconds is still shown.
  const seconds = getDurationSeconds(run);
  // The order matters: the delete button is put on the entry with index 1, the count of created
  // tasks. An entry added before it would move the button to the wrong count.
  const facts = [
    [run.clientCount, t('scheduler.clientCount')],
    [run.taskCreatedCount, t('scheduler.taskCreatedCount')],
    [run.skippedCount, t('scheduler.skippedCount')],
    [run.failedCount, t('scheduler.failedCount')],
  ] as const;
  return (
    <div ref={box} className="run-details" role="dialog" aria-label={t('scheduler.runDetails')}>
      <button
        type="button"
        className="icon-button run-details-close"
        aria-label={t('common.close')}
        onClick={close}
      >
        ×
      </button>
      <div className="run-details-chips">
        <OutcomeChip run={run} />
        <DeletedChip run={run} />
      </div>
      <h3>{run.taskTitle}</h3>
      <p className="run-details-when">{localDateTimeFormat(run.startedAt) || localDateFormat(run.runDate)}</p>
      <dl className="run-facts">
        {facts.map(([count, label], i) => (
          <div key={label}>
            <dd>
              {count}
              {i === 1 && count > 0 && (
                <AccessDeleteIconButton
                  featureCode={features.Task}
                  permission={deletion}
                  hasLegacyPermission={isAdmin()}
                  title={t(
                    areAllDeleted ? 'scheduler.allTasksDeletedTooltip' : 'scheduler.deleteTasksTooltip',
                  )}
                  ariaLabel={t('scheduler.deleteTasksTooltip')}
                  disabled={areAllDeleted}
                  onClick={remove}
                />
              )}
            </dd>
            <dt>{label}</dt>
          </div>
        ))}
      </dl>
      <Alert run={run} />
      <footer className="run-details-foot">
        <span>
          {t('scheduler.runIdLabel')} <strong>#{run.id}</strong>
        </span>
        <span>
          {t('scheduler.startedByLabel')} {run.createdBy || t('scheduler.system')}
        </span>
        {seconds !== undefined && (
          <span>
            {t('scheduler.tookLabel')} {t('scheduler.durationSec', { value: seconds })}
          </span>
        )}
        {/* Of tasks that went one by one it isn't known. */}
        {hasDeletedTasks(run) && (run.deletedBy || run.deletedDate) && (
          <span>
            {t('scheduler.deletedByLabel')} {run.deletedBy || t('scheduler.system')}
            {run.deletedDate && ` · ${localDateTimeFormat(run.deletedDate)}`}
          </span>
        )}
      </footer>
    </div>
  );
}
