/*
 * Lists the tasks of one calendar day in a side dialog, with one table for each status. The
 * grouping is done by the caller; this code draws the groups in the order of the map and adds the
 * colours. A press on a task's number passes its id to openTask, and the caller decides what
 * happens to the dialog.
 */
import { startOfDay } from 'date-fns';
import { useTranslation } from 'react-i18next';
import { localDateFormat, toLocalDate } from '@/core/format/dates';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { PlainTable } from '@/core/controls/display/PlainTable';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import './TaskDetailsModal.css';

interface Props {
  isOpen: boolean;
  onClose: () => void;
  date: Date;
  /** By status name. */
  groupedTasks: ReadonlyMap<string, readonly TaskListEntry[]>;
  /**
   * Called with the id alone; this component doesn't close itself afterwards.
   */
  openTask: (taskId: number) => void;
}

/**
 * Compares whole days: a task due today at 09:00 still gives 0 at 17:00 and is amber. Earlier days
 * are red, later ones green. The difference is in milliseconds, but only its sign counts, so a day
 * of 23 or 25 hours does no harm.
 */
function dueColour(due: Date): string {
  const days = startOfDay(due).getTime() - startOfDay(new Date()).getTime();
  if (days === 0) return '#F59E0B';
  return days < 0 ? '#EF4444' : '#10B981';
}

function DueDate({ targetDate }: TaskListEntry) {
  // Without a usable date a dash is shown, and dueColour is not called.
  const due = toLocalDate(targetDate);
  return due ? <StatusColourPill color={dueColour(due)} label={localDateFormat(due)} /> : '-';
}

/**
 * An assignee without a name appears by id, so 'Meera, 2' is possible; an empty list gives a dash.
 */
const assigneesOf = ({ taskAssignees = [] }: TaskListEntry) =>
  taskAssignees.map(({ assigneeName, assigneeId }) => assigneeName || assigneeId).join(', ') || '-';

/** All tasks of one day of the calendar. */
export function TaskDetailsModal({ isOpen, onClose, date, groupedTasks, openTask }: Props) {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  // Comes after the hooks, because React needs the same hooks to run at each render, open or
  // closed.
  if (!isOpen) return null;

  // Number() lets a status id that arrives as text match: '8' finds the entry with id 8. A missing
  // id becomes NaN, which equals nothing, so the pill turns grey, as it does for a status without
  // a colour.
  const colourOf = ({ statusId }: TaskListEntry) =>
    statusList.find(({ id }) => id === Number(statusId))?.colorCode || '#6B7280';
  // The order must follow that of the cells in the rows below, since nothing else ties a header to
  // its column.
  const headers = [
    t('columnDefs.taskID'),
    t('columnDefs.title'),
    t('columnDefs.status'),
    t('taskForm.project'),
    t('columnDefs.assignee'),
    t('columnDefs.dueDate'),
  ];
  // Tasks without an id get no row, as the button would have nothing to open. The status name
  // serves as heading and React key, which works because the keys of a map are unique.
  return (
    <SideModal
      title={`${t('common.tasksDueOn')} ${localDateFormat(date)}`}
      onClose={onClose}
      onOkClick={onClose}
    >
      {[...groupedTasks].map(([status, tasks]) => (
        <section key={status} className="day-tasks">
          <h3>{status}</h3>
          <PlainTable headers={headers}>
            {tasks.map(
              (task) =>
                task.id && (
                  <tr key={task.id}>
                    <td className="is-short">
                      <button type="button" className="link-button" onClick={() => openTask(task.id)}>
                        #{task.id}
                      </button>
                    </td>
                    <td>{task.title}</td>
                    <td className="is-short">
                      <StatusColourPill color={colourOf(task)} label={task.status} />
                    </td>
                    <td>{task.projectName}</td>
                    <td>{assigneesOf(task)}</td>
                    <td className="is-short">
                      <DueDate {...task} />
                    </td>
                  </tr>
                ),
            )}
          </PlainTable>
        </section>
      ))}
    </SideModal>
  );
}
