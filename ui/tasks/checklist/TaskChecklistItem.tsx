import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { saveTaskChecklistItem } from './checklistService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { replySucceeded } from '@/core/api/replyBodies';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';

const drafts = draftsOf<{ title: string }>('checklistLines');

interface Props {
  taskId: number;
  /** How many lines the task shows. */
  length: number;
  /** True when the lines have to be read again. */
  closeModal: (refresh: boolean) => void;
}

/** Adds one line to a task's checklist. */
export function TaskChecklistItem({ taskId, length, closeModal }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const draft = useStartedDraft(drafts, `task ${taskId}`, () => ({ title: '' }));
  const { busy, run } = useOneAtATime();

  const save = async () => {
    const add = ({ title }: { title: string }, requestId: string) => {
      const line = {
        id: 0,
        taskId,
        title,
        description: '',
        checked: false,
        actionedBy: '',
        order: length + 1,
      };
      return saveTaskChecklistItem(line, requestId);
    };
    const reply = await draft.save({ add }, replySucceeded);
    if (succeeded(reply?.data)) {
      showSuccessToast(t('checklistTemplate.addItemSuccessToast'));
      closeModal(true);
    } else {
      showErrorMessages(reply?.data?.errorMessage, t('checklistTemplate.faileErrorToast'));
    }
  };

  return (
    <ModalPopupV2
      title={t('checklist.taskChecklistItem')}
      isLoading={busy}
      onOkClick={() => void run(save)}
      onCancelClick={draft.closeWith(() => closeModal(false))}
    >
      <FieldRow label={t('checklist.checklistItem')} htmlFor={id}>
        <textarea
          id={id}
          className="form-control"
          rows={4}
          placeholder={t('checklist.placeHolder')}
          name="title"
          value={draft.value.title}
          onChange={draft.change}
        />
      </FieldRow>
    </ModalPopupV2>
  );
}
