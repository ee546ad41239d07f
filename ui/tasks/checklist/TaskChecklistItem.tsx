import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { saveTaskChecklistItem } from './checklistService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';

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
  const [title, setTitle] = useState('');
  const { busy, run } = useOneAtATime();
  const close = useAskBeforeClose(title.trim() !== '', () => closeModal(false));

  const save = async () => {
    const reply = await saveTaskChecklistItem({
      id: 0,
      taskId,
      title,
      description: '',
      checked: false,
      actionedBy: '',
      order: length + 1,
    });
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
      onCancelClick={close}
    >
      <FieldRow label={t('checklist.checklistItem')} htmlFor={id}>
        <textarea
          id={id}
          className="form-control"
          rows={4}
          placeholder={t('checklist.placeHolder')}
          value={title}
          onChange={({ target }) => setTitle(target.value)}
        />
      </FieldRow>
    </ModalPopupV2>
  );
}
