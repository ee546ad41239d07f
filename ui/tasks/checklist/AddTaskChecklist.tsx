/*
 * Renders the dialog that fills a task's checklist from a stored template or from one entered in
 * it. Both ways end in apply, which turns the items into lines, sends them and closes the dialog.
 * An entered template is stored first and applied only if it is marked for use. Before lines are
 * sent, isUpToDate has to agree; the whole save goes through run, whose busy state the dialog
 * shows.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { saveChecklistTemplate, saveTaskChecklist } from './checklistService';
import { replySucceeded } from '@/core/api/replyBodies';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import type { ChecklistTemplateItem } from '@/core/types/checklist';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { entriesOf } from './checklistEntries';
import { newTemplate, TaskChecklistContainer, type NewTemplate } from './TaskChecklistContainer';
import { TemplateChoice } from './TemplateChoice';
import { useTemplateChoice } from './useTemplateChoice';
import './AddTaskChecklist.css';

const begunChecklists = draftsOf<NewTemplate>('taskChecklists');

interface Props {
  taskId: number;
  /** True when the task's present lines give way to the new ones. */
  isReplace?: boolean;
  /** Whether the user knows the present lines as they are by now; tells him when he doesn't. */
  isUpToDate: () => Promise<boolean>;
  closeModal: () => void;
}

/** Gives a task the lines of a stored template, or of one that is entered here and stored. */
export function AddTaskChecklist({ taskId, isReplace = false, isUpToDate, closeModal }: Props) {
  const { t } = useTranslation();
  // The key names the task, so a template begun for task 5 stays apart from one begun for task 6.
  const draft = useStartedDraft(begunChecklists, `task ${taskId}`, () => newTemplate);
  const { value: template, type: setTemplate } = draft;
  // A draft that already holds changes opens the dialog on the entry form, where the user finds
  // what was begun.
  const [isNew, setIsNew] = useState(draft.isChanged);
  const choice = useTemplateChoice();
  const { busy, run } = useOneAtATime();

  const openNew = () => {
    setIsNew(true);
    // Going back to the stored templates then starts with none chosen. The entered draft is left
    // as it is.
    choice.choose(undefined);
  };

  const apply = async (items: readonly ChecklistTemplateItem[]) => {
    // Whatever comes of it, the dialog closes and shows the lines.
    const request = { taskId, isReplace, checklistItems: entriesOf(taskId, items) };
    const reply = await saveTaskChecklist(request);
    if (succeeded(reply?.data)) showSuccessToast(t('checklistTemplate.addSuccessToast'));
    else showErrorMessages(reply?.data?.errorMessage, t('checklistTemplate.addErrorToast'));
    closeModal();
  };

  const saveNew = async () => {
    const { name, items, isUsed } = template;
    // Asked before anything is stored: if the task's lines have changed, neither the template nor
    // the lines are sent. A template that isn't to be used leaves the task's lines alone, so the
    // question is skipped.
    if (isUsed && !(await isUpToDate())) return;
    const add = (_: NewTemplate, requestId: string) =>
      saveChecklistTemplate({ id: 0, name, checklistTemplateItems: items }, requestId);
    const reply = await draft.save({ add }, replySucceeded);
    if (!succeeded(reply?.data)) {
      showErrorMessages(reply?.data?.errorMessage, t('checklistTemplate.saveErrorToast'));
      // The dialog stays open and the task keeps its lines, as apply is not reached.
      return;
    }
    showSuccessToast(t('checklistTemplate.createSuccessToast'));
    // On this path only apply closes the dialog, so a template that is stored without being used
    // leaves it open.
    if (isUsed) await apply(items);
  };

  // For a stored template there are three cases: with none chosen the user is warned, with one
  // whose items are undefined nothing happens and the dialog stays open, and otherwise its items
  // are applied.
  const save = async () => {
    if (isNew) await saveNew();
    else if (choice.id === undefined) showWarningToast(t('checklistTemplate.WarningToast'));
    // Lines of the task are replaced only by lines that have really been read.
    else if (choice.items && (await isUpToDate())) await apply(choice.items);
  };

  return (
    <ModalPopupV2
      title={t('checklist.taskChecklist')}
      isLoading={busy}
      onOkClick={() => void run(save)}
      onCancelClick={draft.closeWith(closeModal)}
    >
      <div className="add-task-checklist-modes">
        <CheckBox
          id="choose-template"
          label={t('checklist.chooseFromTemplates')}
          checked={!isNew}
          onChange={() => setIsNew(false)}
        />
        <CheckBox
          id="create-template"
          label={t('checklist.createNewTemplate')}
          checked={isNew}
          onChange={openNew}
        />
      </div>
      {isNew ? (
        <TaskChecklistContainer template={template} setTemplate={setTemplate} />
      ) : (
        <TemplateChoice choice={choice} />
      )}
    </ModalPopupV2>
  );
}
