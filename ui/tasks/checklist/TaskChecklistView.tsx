/*
 * Shows a task's checklist in order and opens the dialogs that add a line or apply a template. One
 * read feeds the heading, the lines and the dialogs, and it is run again after a tick, when a
 * dialog closes and before a template is applied. A template replaces the lines if there are any
 * and is added otherwise.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getTaskChecklist } from './checklistService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { looksSame } from '@/core/records/looksSame';
import { warnOfChangedMeanwhile } from '@/core/records/warnOfChangedMeanwhile';
import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { AddNewChecklist } from './AddNewChecklist';
import { AddTaskChecklist } from './AddTaskChecklist';
import { ChecklistItem } from './ChecklistItem';
import { inOrder } from './checklistEntries';
import { TaskChecklistItem } from './TaskChecklistItem';
import './TaskChecklistView.css';

/** The steps to be done for a task. */
export function TaskChecklistView({ taskId }: { taskId: number }) {
  // The key makes React build a new Checklist for another task, so a dialog left open for the old
  // one does not pass over to it.
  return <Checklist key={taskId} taskId={taskId} />;
}

function Checklist({ taskId }: { taskId: number }) {
  const { t } = useTranslation();
  // Undefined means that no dialog is open. As there is one value for both, the two can't be open
  // together.
  const [dialog, setDialog] = useState<'item' | 'template'>();
  const read = useLatestRead(taskId, async () => (await getTaskChecklist(taskId))?.data);
  // Undefined data and an empty list differ: the first hides the buttons for changes, the second
  // shows the text for an empty checklist.
  const { data, reload } = read;
  const lines = inOrder(data ?? []);
  // New lines follow or replace those that are there, so these have to be known.
  const canChange =
    data !== undefined &&
    (isAdmin() || isSupervisor() || isFeatureFlagOn(featureFlags.ChecklistTemplateForAll));

  /** Lines that a colleague has added since would be doubled or lost, and ticks with them. */
  const isUpToDate = async () => {
    // data is still what was rendered when this function was made, so it holds what the user saw
    // even after the reload. If none were shown and one line is read, the answer is false. Once
    // the tab has rendered that line, a further call compares with it and can agree.
    const newest = await reload();
    if (!newest) showErrorMessages(notSavedUnread().data.errorMessage);
    else if (!looksSame(newest, data)) warnOfChangedMeanwhile([t('checklist.checklist')]);
    return looksSame(newest, data);
  };

  const closeModal = () => {
    setDialog(undefined);
    // What was sent without an answer may be stored.
    void reload();
  };

  return (
    <section>
      <TabHeading text={t('checklist.checklist') + (data ? `(${lines.length})` : '')}>
        {canChange && (
          <AddPlainButton
            label={t(lines.length > 0 ? 'checklist.changeChecklist' : 'checklist.addChecklist')}
            onClick={() => setDialog('template')}
          />
        )}
      </TabHeading>
      <TabReadState read={read} />
      {data?.length === 0 && (
        <p className="task-checklist-empty">{t(canChange ? 'checklist.desc' : 'checklist.none')}</p>
      )}
      <ol className="task-checklist-steps">
        {lines.map((item, place) => (
          <ChecklistItem key={item.id} item={item} index={place + 1} fetchChecklist={reload} />
        ))}
        {canChange && <AddNewChecklist onClick={() => setDialog('item')} />}
      </ol>
      {dialog === 'item' && (
        <TaskChecklistItem taskId={taskId} length={lines.length} closeModal={closeModal} />
      )}
      {dialog === 'template' && (
        <AddTaskChecklist
          taskId={taskId}
          isReplace={lines.length > 0}
          isUpToDate={isUpToDate}
          closeModal={closeModal}
        />
      )}
    </section>
  );
}
