/*
 * Lets the user narrow down to a task by project and client, then shows the time booked on it and
 * opens the dialog for adding more. Two reads follow one another: the project and client decide
 * the task list, and the task decides the entries. All three choices live in one state object, so
 * that a change of one can reset another in the same update. Changing the project alone doesn't
 * drop the task, which is why adding checks the task against the list that was read.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAddFirstClient, useAddFirstProject } from '@/core/addFirst/useAddFirst';
import { getTimesheet } from '@/core/api/timesheetService';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { logFailure } from '@/core/log/logFailure';
import { useOnTimeLogged } from '@/core/timer/useOnTimeLogged';
import { TimeSheetModal } from '@/core/timer/TimeSheetModal';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { createDropdownOptions, readProjectTasks } from './timeSheetChoices';
import { TimeSheetEntries } from './TimeSheetEntries';
import { useRemoveTimeSheet } from './useRemoveTimeSheet';
import './TimeSheet.css';

/**
 * 0 stands for no choice and equals the value of the first option in each dropdown.
 */
const nothingChosen = { project: 0, client: 0, task: 0 };

/** The time booked on one task, found by its project and client. */
export function TimeSheet() {
  const { t } = useTranslation();
  const { projects, clients } = useTaskLookups();
  const [chosen, setChosen] = useState(nothingChosen);
  const [isAdding, setAdding] = useState(false);
  const { project, client, task } = chosen;

  // The key names both project and client because the result is filtered by both; without a
  // project it is null. A client value of 0 or -1 leaves the tasks of all clients in.
  const tasks = useLatestRead(project > 0 ? `${project} ${client}` : null, async () => {
    try {
      return await readProjectTasks(project, client);
    } catch (error) {
      // The error ends here with a log entry and a toast, so the hook gets undefined and not a
      // rejection.
      logFailure('Error fetching tasks:', error);
      showErrorToast(t('timeSheet.fetchErrorToast'));
      return undefined;
    }
  });
  // Keyed by the task alone, so the entries stay while the project or client changes around it.
  // Errors are not caught here and pass on to the hook.
  const entries = useLatestRead(task > 0 ? task : null, async () => {
    const list = (await getTimesheet(task))?.data;
    // An empty list is a proper answer and raises no toast; only a missing body does.
    if (!list) showErrorToast(t('timeSheet.fetchEntries'));
    return list;
  });
  // Time logged on another task doesn't change this list, so only the chosen task's id leads to a
  // new read.
  useOnTimeLogged((id) => id === task && void entries.reload());
  // Takes the removed entry out of the list already held, with no need to read it again.
  const removeTimeSheet = useRemoveTimeSheet((id) =>
    entries.setData((old) => old?.filter((entry) => entry.id !== id)),
  );

  const projectOptions = useMemo(() => createDropdownOptions(projects, 'Select Project'), [projects]);
  const clientOptions = useMemo(() => createDropdownOptions(clients, 'Select Clients'), [clients]);
  const taskOptions = useMemo(
    () =>
      createDropdownOptions(
        tasks.data ?? [],
        tasks.data || !tasks.loading ? 'Select Task' : t('common.loading'),
      ),
    [tasks.data, tasks.loading, t],
  );

  // The dropdown passes back its `name`, which must be a key of the chosen state, as the value is
  // stored under it.
  const handleDropdownChange = ({ value }: { value: number }, name?: string) =>
    setChosen((old) => {
      const next = { ...old, [name as keyof typeof old]: value };
      // Without a project there is no task list, so the task is cleared too. Going from project 1
      // to project 2 keeps a chosen task 11, and its entries stay on screen.
      return next.project > 0 ? next : { ...next, task: 0 };
    });
  // While the task list is still undefined the check fails as well, and the user gets the warning.
  const add = () => {
    // Time must not go to a task that is named nowhere on the screen.
    if (tasks.data?.some(({ id }) => id === task)) setAdding(true);
    else showWarningToast(t('timeSheet.alertWarning'));
  };

  // A project or client just created through the dropdown becomes the chosen one at once.
  const firstProject = useAddFirstProject(({ id }) => setChosen((old) => ({ ...old, project: id })));
  const firstClient = useAddFirstClient(({ id }) => setChosen((old) => ({ ...old, client: id })));

  // These names double as state keys and as parts of the element ids. `as const` keeps them
  // literal, so `chosen[name]` is typed.
  const selects = [
    {
      name: 'project',
      label: t('timeSheet.chooseAProject'),
      isRequired: true,
      options: firstProject.orAdd(projectOptions),
    },
    {
      name: 'client',
      label: t('timeSheet.chooseAClient'),
      isRequired: false,
      options: firstClient.orAdd(clientOptions),
    },
    { name: 'task', label: t('timeSheet.chooseATask'), isRequired: true, options: taskOptions },
  ] as const;
  // The order of the conditions below matters. Entries come before the spinner, so a reload
  // doesn't blank a filled table. A failed task read leaves out the closing notice, since its own
  // message already stands above. The notice then tells a task without entries from no task at
  // all.
  return (
    <div className="card time-sheet">
      <h2>{t('timeSheet.timeSheet')}</h2>
      <div className="time-sheet-choices">
        {selects.map(({ name, label, isRequired, options }) => (
          <LabelledField key={name} label={label} htmlFor={`${name}-dropdown`} isRequired={isRequired}>
            <DropdownV2
              id={`${name}-dropdown`}
              name={name}
              data={options}
              currentValue={chosen[name]}
              onValueChange={handleDropdownChange}
            />
          </LabelledField>
        ))}
      </div>
      <div className="time-sheet-add">
        <AddPlainButton id="add-timesheet" label={t('timeSheet.addTimesheet')} onClick={add} />
      </div>
      {tasks.failed && <ReadFailed retry={() => void tasks.reload()} />}
      {entries.failed ? (
        <ReadFailed retry={() => void entries.reload()} />
      ) : entries.data && entries.data.length > 0 ? (
        <TimeSheetEntries entries={entries.data} onRemove={removeTimeSheet} />
      ) : entries.loading ? (
        <LoadingSpinner variant="inline" />
      ) : tasks.failed ? null : (
        <p className={`notice ${task > 0 ? '' : 'is-warning'}`} role="status">
          {task > 0 ? 'No timesheet entries found for this task.' : t('timeSheet.alertWarning')}
        </p>
      )}
      {firstProject.dialog}
      {firstClient.dialog}
      {isAdding && (
        <TimeSheetModal
          selectedTaskId={task}
          closeModal={() => {
            setAdding(false);
            // What was sent without an answer may be stored.
            void entries.reload();
          }}
        />
      )}
    </div>
  );
}
