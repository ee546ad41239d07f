/*
 * Shows one line of a task's checklist with its number and a button that switches its tick. It
 * keeps no state of its own: a click patches the line on the server, and the parent's new read
 * then brings the changed item back as a prop.
 */
import Check from 'lucide-react/icons/check';
import { useTranslation } from 'react-i18next';
import { patchTaskChecklistItem } from './checklistService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { localDateTimeFormat } from '@/core/format/dates';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { TaskChecklistEntry } from '@/core/types/checklist';

interface Props {
  item: TaskChecklistEntry;
  /** Its number, from 1. */
  index: number;
  /** Reads the task's lines again. */
  fetchChecklist: () => void;
}

/** One step, to be ticked when it is done. The tick shows once the server has taken it. */
export function ChecklistItem({ item, index, fetchChecklist }: Props) {
  const { t } = useTranslation();
  const { id, title, checked, order, actionedBy, actionedOn } = item;

  const toggle = async () => {
    // Sends the state that is wanted, the opposite of the one shown, rather than a request to
    // switch; the order goes along unchanged.
    const body = (await patchTaskChecklistItem(id, !checked, order))?.data;
    if (succeeded(body)) showSuccessToast(t('checklistTemplate.itemUpdateSuccessToast'));
    // It may be ticked all the same.
    else if (body?.isInDoubt) showErrorMessages(body.errorMessage);
    else return;
    // Reached after a success and when the outcome is in doubt, where only a new read can tell
    // which state the server holds. Any other failure returns before this, and the line stays as
    // it was shown.
    fetchChecklist();
  };

  return (
    <li
      className={`task-checklist-step${checked ? ' done' : ''}`}
      title={
        checked
          ? t('buttons.stepDone', { name: actionedBy ?? '', time: localDateTimeFormat(actionedOn) })
          : t('buttons.stepPending')
      }
    >
      <span className="task-checklist-bubble">
        {index}
        {checked && <Check size={10} strokeWidth={3} aria-hidden />}
      </span>
      <div className="task-checklist-card">
        <span className="task-checklist-title">{title}</span>
        <button
          type="button"
          className="task-checklist-tick"
          aria-pressed={checked}
          aria-label={title}
          title={checked ? t('buttons.undoStep') : t('buttons.markStepDone')}
          onClick={() => void toggle()}
        >
          <Check size={14} strokeWidth={2.25} aria-hidden />
        </button>
      </div>
    </li>
  );
}
