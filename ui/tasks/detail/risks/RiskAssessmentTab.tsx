/*
 * Lists the risks of a task and lets the user add and remove them. The list is held by
 * useLatestRead: a removal edits it in place once the server agrees, while closing the dialog
 * reads it again. Read failures appear both as a toast and in the tab itself.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { deleteTaskRisk, getTaskRisks } from './taskRiskService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { RiskCard } from './RiskCard';
import { RiskDialog, withStatus } from './RiskDialog';
import './RiskAssessmentTab.css';

/** What stands in the way of a task. */
export function RiskAssessmentTab({ taskId }: { taskId: number }) {
  // The key gives each task its own instance, so an open dialog or a list from one task doesn't
  // carry over to the next.
  return <Risks key={taskId} taskId={taskId} />;
}

function Risks({ taskId }: { taskId: number }) {
  const { t } = useTranslation();
  const [isAdding, setAdding] = useState(false);
  const removal = useOneAtATime();
  const read = useLatestRead(taskId, async () => (await getTaskRisks(taskId))?.data);
  const { data: risks, failed, reload, setData } = read;

  // Runs when the failure flag changes, so further drawings in the same failed state don't repeat
  // the toast.
  useEffect(() => {
    if (failed) showErrorToast('Failed to fetch risks: no reply from the server');
  }, [failed]);

  const remove = async (id: number) => {
    const reply = await deleteTaskRisk(id);
    // Needs both status 200 and a body that reports success. A missing reply has no status and so
    // counts as a failure; the risk then stays in the list.
    if (reply?.status !== 200 || !succeeded(reply.data)) {
      showErrorToast(withStatus('Failed to remove risk', reply));
      return;
    }
    showSuccessToast('Risk removed successfully');
    // Takes the entry out of the latest list without another read. The default covers the case
    // that no list is held.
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
        <RiskDialog
          taskId={taskId}
          onClose={() => {
            setAdding(false);
            // What was sent without an answer may be stored.
            void reload();
          }}
        />
      )}
    </section>
  );
}
