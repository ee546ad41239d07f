import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { useDiscardWithTab } from '@/core/records/useDiscardWithTab';
import { draftsOf, useStartedDraft } from '@/core/records/useDraft';
import { createTaskRisk, deleteTaskRisk, getTaskRisks } from './taskRiskService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import type { TaskRiskText } from '@/core/types/taskRiskEntry';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { TabHeading } from '@/tasks/detail/tabParts/TabHeading';
import { TabReadState } from '@/tasks/detail/tabParts/TabReadState';
import { RiskAssessmentForm } from './RiskAssessmentForm';
import { RiskCard } from './RiskCard';
import './RiskAssessmentTab.css';

const emptyRisk: TaskRiskText = { risk: '', impact: '' };
const begunRisks = draftsOf<TaskRiskText>('risks');

/** A refusal names its HTTP status; without a reply there is none to name. */
const withStatus = (text: string, reply: { status: number } | undefined) =>
  reply ? `${text}: Status ${reply.status}` : text;

/** What stands in the way of a task. */
export function RiskAssessmentTab({ taskId }: { taskId: number }) {
  return <Risks key={taskId} taskId={taskId} />;
}

function Risks({ taskId }: { taskId: number }) {
  const { t } = useTranslation();
  const [isAdding, setAdding] = useState(false);
  const draft = useStartedDraft(begunRisks, `task ${taskId}`, () => emptyRisk);
  useDiscardWithTab(draft.discard);
  const entered = draft.value;
  const { busy, run } = useOneAtATime();
  const removal = useOneAtATime();
  const read = useLatestRead(taskId, async () => (await getTaskRisks(taskId))?.data);
  const { data: risks, failed, reload, setData } = read;

  useEffect(() => {
    if (failed) showErrorToast('Failed to fetch risks: no reply from the server');
  }, [failed]);

  const create = async () => {
    const reply = await draft.save(() => createTaskRisk(taskId, entered), replySucceeded);
    const stored = reply?.data?.model;
    if (!succeeded(reply?.data)) {
      showErrorToast(reply?.data?.error || withStatus('Failed to create risk', reply));
      return;
    }
    showSuccessToast('Risk created successfully');
    if (stored) setData((old = []) => [...old, stored]);
    else void reload();
    setAdding(false);
    draft.become(`task ${taskId}`, () => emptyRisk);
  };

  const remove = async (id: number) => {
    const reply = await deleteTaskRisk(id);
    if (reply?.status !== 200 || !succeeded(reply.data)) {
      showErrorToast(withStatus('Failed to remove risk', reply));
      return;
    }
    showSuccessToast('Risk removed successfully');
    setData((old = []) => old.filter((risk) => risk.id !== id));
  };

  return (
    <section>
      <TabHeading text={t('risk.riskChallenges')}>
        <AddPlainButton label={t('risk.addnew')} onClick={() => setAdding(true)} />
      </TabHeading>
      <TabReadState read={read} />
      {risks?.length === 0 && <p className="empty-state">{t('risk.desc')}</p>}
      {risks?.map((risk) => (
        <RiskCard
          key={risk.id}
          risk={risk}
          onRemove={() => void removal.run(() => remove(risk.id), risk.id)}
        />
      ))}
      {isAdding && (
        <ModalPopupV2
          title={t('risk.addNewRisk')}
          isLoading={busy}
          onOkClick={() => void run(create)}
          onCancelClick={() => setAdding(false)}
        >
          <RiskAssessmentForm riskData={entered} formChange={draft.change} />
        </ModalPopupV2>
      )}
    </section>
  );
}
