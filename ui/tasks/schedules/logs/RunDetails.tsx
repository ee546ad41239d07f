import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton } from '@/core/access/accessButtons';
import { localDateFormat, localDateTimeFormat } from '@/core/format/dates';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { TaskScheduleRunLog } from '@/core/types/taskSchedule';
import { DeletedChip, OutcomeChip } from './OutcomeChip';
import type { Place } from './placeDetails';
import { areAllTasksDeleted, getDurationSeconds, getOutcome, hasDeletedTasks } from './runOutcome';
import { useDeleteRunTasks } from './useDeleteRunTasks';

interface Props {
  run: TaskScheduleRunLog;
  place: Place;
  onClose: () => void;
  onDeleted: () => void;
}

const deletion = [permissions.delete];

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
export function RunDetails({ run, place, onClose, onDeleted }: Props) {
  const { t } = useTranslation();
  const box = useRef<HTMLDivElement>(null);
  const close = useRef(onClose);
  const remove = useDeleteRunTasks(run, () => {
    close.current();
    onDeleted();
  });
  useEffect(() => {
    close.current = () => {
      // The row stands right before the details.
      if (box.current?.contains(document.activeElement))
        (box.current.previousElementSibling as HTMLElement | null)?.focus();
      onClose();
    };
  });

  // A row has its own way to close them, and a question about them is still about them.
  useOnClickOutside(box, ({ target }) => {
    if (!(target as Element).closest('.run-row, .kv-alert')) onClose();
  });
  useEffect(() => {
    const onKey = ({ key, target }: KeyboardEvent) => {
      if (key === 'Escape' && !(target as Element).closest?.('.kv-alert')) close.current();
    };
    const onMove = ({ target }: Event) => {
      const isOwn =
        target instanceof Element && (box.current?.contains(target) || target.closest('.kv-alert'));
      if (!isOwn) close.current();
    };
    document.addEventListener('keydown', onKey);
    window.addEventListener('scroll', onMove, true);
    window.addEventListener('resize', onMove);
    return () => {
      document.removeEventListener('keydown', onKey);
      window.removeEventListener('scroll', onMove, true);
      window.removeEventListener('resize', onMove);
    };
  }, []);

  const areAllDeleted = areAllTasksDeleted(run);
  const seconds = getDurationSeconds(run);
  const facts = [
    [run.clientCount, t('scheduler.clientCount')],
    [run.taskCreatedCount, t('scheduler.taskCreatedCount')],
    [run.skippedCount, t('scheduler.skippedCount')],
    [run.failedCount, t('scheduler.failedCount')],
  ] as const;
  return (
    <div ref={box} className="run-details" style={place} role="dialog" aria-label={t('scheduler.runDetails')}>
      <button
        type="button"
        className="icon-button run-details-close"
        aria-label={t('common.close')}
        onClick={() => close.current()}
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
