import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySaved } from '@/core/api/replyBodies';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { begunForms, useBegunForm, useToldOfChangesBack } from '@/core/records/useBegunForm';
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import type { ServicePackage } from '@/core/types/servicePackage';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { getPackage, saveServicePackageClient } from '../servicePackageService';
import { asRequest, beginOnboarding, type Onboarding } from './onboardingRecord';
import { ServicePackageClientCofigure } from './ServicePackageClientCofigure';

const begunOnboardings = begunForms<Onboarding>('onboardings');

interface Props {
  chosen: ServicePackage;
  onClose: () => void;
}

/** Gives a package to a client: what is listed becomes tasks. */
export function OnboardingDialog({ chosen, onClose }: Props) {
  const { t } = useTranslation();
  const { statusList, readMissing } = useTaskLookups();
  const [changed, setChanged] = useState<Onboarding>();
  const { busy, run } = useOneAtATime();
  const begun = useBegunForm(begunOnboardings, chosen.id);
  const { data, failed, reload } = useLatestRead(chosen.id, async () => {
    const found = (await getPackage(chosen.id ?? 0))?.data;
    return found && begun.over(beginOnboarding(found));
  });
  useToldOfChangesBack({ isBack: data?.isBack ?? false, isOverTheirs: data?.isOverTheirs });
  const onboarding = changed ?? data?.form;
  useEffect(() => {
    if (onboarding && data) begun.keep(onboarding, data.opened);
  });

  const send = async () => {
    if (!onboarding) return showErrorToast(t('automation.packageNotRead'));
    const { servicePackageId = 0, clientId, clientName, tasks } = onboarding;
    if (!(servicePackageId > 0 && Number(clientId) > 0))
      return showWarningToast('Please choose a client and service package');
    const first = statusList.find(({ masterId }) => masterId === taskMasterStatusEnum.New) ?? statusList[0];
    if (!first && tasks.length > 0) {
      readMissing?.();
      return showErrorToast(t('automation.needsStatus'));
    }
    const isSure = await confirmDialog({
      title: [
        'You are going to onboard',
        clientName,
        'to',
        chosen.title,
        'and it will generate the below listed tasks?',
      ].join(' '),
      icon: 'warning',
      confirmText: 'Proceed',
    });
    if (!isSure) return;
    await run(async () => {
      const reply = await begun.send(
        () => saveServicePackageClient(asRequest(onboarding, first?.id), chosen.title),
        replySaved,
      );
      if (!replySaved(reply))
        return showErrorMessages(reply?.data?.errorMessage, 'Failed to assign the Service package');
      showSuccessToast('Service assigned and tasks createds.');
      onClose();
    });
  };
  const close = useAskBeforeClose(changed !== undefined || data?.isBack === true, onClose);
  return (
    <SideModal
      title={t('servicePackage.onboardClient')}
      isLoading={busy}
      onOkClick={() => void send()}
      onClose={close}
    >
      <div className="record-form">
        {onboarding ? (
          <ServicePackageClientCofigure
            servicePackage={chosen}
            packageClient={onboarding}
            setPackageClient={(change) => setChanged((newest) => change(newest ?? onboarding))}
          />
        ) : failed ? (
          <ReadFailed retry={() => void reload()} />
        ) : (
          <LoadingSpinner variant="inline" />
        )}
      </div>
    </SideModal>
  );
}
