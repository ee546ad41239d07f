/*
 * Lists a client's tasks under a row of status buttons. The tasks are turned into rows first, and
 * both the counts on the buttons and the table are taken from those rows, so a count agrees with
 * the list its button opens. The chosen status is the only state kept here; a click on a row goes
 * up to the parent as a task id.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/door';
import { toRows } from './clientTasks';
import { ClientTaskTable } from './ClientTaskTable';
import './ClientTasksTab.css';

interface Props {
  allTasks: readonly TaskListEntry[];
  loading: boolean;
  onTaskClick: (taskId: number) => void;
}

export function ClientTasksTab({ allTasks, loading, onTaskClick }: Props) {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  // A status id, or undefined for all tasks, which is also how the tab starts.
  const [chosen, setChosen] = useState<number>();
  // With 'tasks', finished tasks whose target day has passed are marked overdue too.
  const rows = useMemo(() => toRows(allTasks, statusList, 'tasks'), [allTasks, statusList]);
  // Counts over all rows, not the filtered ones, so the numbers stay put whichever status is
  // chosen. A status that counts 0 gets no button.
  const countOf = (id: number) => rows.filter(({ statusId }) => statusId === id).length;
  return (
    <>
      <div className="client-filter">
        <button
          type="button"
          className={chosen === undefined ? 'all active' : 'all'}
          aria-pressed={chosen === undefined}
          onClick={() => setChosen(undefined)}
        >
          {t('clientDashboard.all')} ({loading && rows.length === 0 ? '–' : rows.length})
        </button>
        {statusList
          .map((status) => ({ ...status, count: countOf(status.id) }))
          .filter(({ count }) => count > 0)
          .map(({ id, name, colorCode, count }) => (
            <button
              key={id}
              type="button"
              aria-pressed={chosen === id}
              style={{ outlineColor: chosen === id ? colorCode || 'var(--colour-primary)' : 'transparent' }}
              onClick={() => setChosen(id)}
            >
              <StatusColourPill color={colorCode || undefined} label={`${name} (${count})`} />
            </button>
          ))}
      </div>
      <section className="card client-list">
        {loading ? (
          <p className="client-empty">{t('common.loading')}</p>
        ) : (
          <ClientTaskTable
            // Another choice is read from its top.
            key={chosen}
            tasks={chosen === undefined ? rows : rows.filter(({ statusId }) => statusId === chosen)}
            onTaskClick={onTaskClick}
          />
        )}
      </section>
    </>
  );
}
