/*
 * Shows a client's tasks as a row of tiles, one for each snapshot key, under a heading with the
 * number of active tasks. The lists arrive already sorted and only their lengths are shown. A
 * press passes the key up, and the parent decides what to do with it. Until the counts are there,
 * dashes stand in and the tiles are disabled.
 */
import { CalendarClock, CircleCheck, CircleDot, Eye, Loader, Sun, ThumbsUp } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { toneClass, type Tone } from '../shared/tokens';
import { snapshotKeys, type Snapshot, type SnapshotKey } from './clientTasks';
import './TaskSnapshot.css';

interface Props {
  /** None while they are not known. */
  counts?: Snapshot;
  onFilterClick: (key: SnapshotKey) => void;
}

/**
 * The Record type makes the compiler ask for an entry when a snapshot key is added. The order on
 * screen comes from snapshotKeys, not from here, and each key also needs its text under
 * clientDashboard.taskStatus.
 */
const tiles: Record<SnapshotKey, { tone: Tone; Icon: typeof Sun }> = {
  new: { tone: 'grey', Icon: CircleDot },
  inProgress: { tone: 'blue', Icon: Loader },
  dueToday: { tone: 'amber', Icon: Sun },
  overdue: { tone: 'red', Icon: CalendarClock },
  reviewPending: { tone: 'purple', Icon: Eye },
  reviewCompleted: { tone: 'cyan', Icon: ThumbsUp },
  done: { tone: 'green', Icon: CircleCheck },
};

/** The client's work at a glance; each tile opens the tasks it counts. */
export function TaskSnapshot({ counts, onFilterClick }: Props) {
  // The tiles may add up to more than the heading: an overdue task in progress is in two tiles but
  // is one active task. A tile with 0 can still be pressed.
  const { t } = useTranslation();
  return (
    <section className="task-snapshot">
      <header>
        <h2>{t('clientDashboard.taskSnapshot')}</h2>
        <span>
          {counts?.activeCount ?? '–'} {t('clientDashboard.activeTasksForClient')}
        </span>
      </header>
      <div>
        {snapshotKeys.map((key) => {
          const { tone, Icon } = tiles[key];
          return (
            <button
              key={key}
              type="button"
              className={`card ${toneClass(tone)}`}
              title={t('clientDashboard.clickToFilter')}
              disabled={!counts}
              onClick={() => onFilterClick(key)}
            >
              <Icon size={16} aria-hidden />
              <span>{t(`clientDashboard.taskStatus.${key}`)}</span>
              <strong className={counts?.tasks[key].length ? undefined : 'none'}>
                {counts ? counts.tasks[key].length : '–'}
              </strong>
            </button>
          );
        })}
      </div>
    </section>
  );
}
