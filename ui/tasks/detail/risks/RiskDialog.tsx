/*
 * Lets the user add a risk to a task. The form edits a draft kept under the task's id, and OK
 * sends it through createTaskRisk by way of the draft's save. An accepted reply brings a toast and
 * closes the dialog, while a refusal leaves it open with the text still there.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import type { TaskRiskText } from '@/core/types/taskRiskEntry';
import { RiskAssessmentForm } from './RiskAssessmentForm';
import { createTaskRisk } from './taskRiskService';

const begunRisks = draftsOf<TaskRiskText>('risks');
const emptyRisk = (): TaskRiskText => ({ risk: '', impact: '' });

/** A refusal names its HTTP status; without a reply there is none to name. */
export const withStatus = (text: string, reply: { status: number } | undefined): string =>
  reply ? `${text}: Status ${reply.status}` : text;

interface Props {
  taskId: number;
  onClose: () => void;
}

export function RiskDialog({ taskId, onClose }: Props) {
  const { t } = useTranslation();
  // The key carries the task id, so text begun for task 12 ("task 12") does not turn up in the
  // dialog of task 13.
  const draft = useStartedDraft(begunRisks, `task ${taskId}`, emptyRisk);
  const { busy, run } = useOneAtATime();

  const create = async () => {
    const add = (risk: TaskRiskText, requestId: string) => createTaskRisk(taskId, risk, requestId);
    const reply = await draft.save({ add }, replySucceeded);
    // The server's own error text comes first. Without one, a reply with status 500 reads "Failed
    // to create risk: Status 500", and no reply at all gives the bare text.
    if (!replySucceeded(reply))
      return showErrorToast(reply?.data?.error || withStatus('Failed to create risk', reply));
    showSuccessToast('Risk created successfully');
    onClose();
  };

  return (
    <ModalPopupV2
      title={t('risk.addNewRisk')}
      isLoading={busy}
      onOkClick={() => void run(create)}
      onCancelClick={draft.closeWith(onClose)}
    >
      <RiskAssessmentForm riskData={draft.value} formChange={draft.change} />
    </ModalPopupV2>
  );
}
