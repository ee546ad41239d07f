/*
 * Onboards one client to one package in a side dialog. The package is read in full and turned into
 * an onboarding with beginOnboarding, and that becomes the start of a draft which the form below
 * edits through draft.type. Pressing OK runs send, which checks the draft, asks for confirmation,
 * saves through the draft and closes the dialog only when the reply counts as saved. The order
 * matters: nothing is asked or sent before the client, the package and a starting status are
 * known.
 */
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
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft } from '@/core/records/useDraft';
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import type { ServicePackage } from '@/core/types/servicePackage';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { getPackage, saveServicePackageClient } from '../servicePackageService';
import { asRequest, beginOnboarding, type Onboarding } from './onboardingRecord';
import { ServicePackageClientCofigure } from './ServicePackageClientCofigure';

/**
 * Made once for the module, so it outlives any single opening of the dialog. Each package has its
 * own entry, for example "package 12" for the package with id 12.
 */
const begunOnboardings = draftsOf<Onboarding>('onboardings', { keepsStart: true });

interface Props {
  chosen: ServicePackage;
  onClose: () => void;
}

/** Gives a package to a client: what is listed becomes tasks. */
export function OnboardingDialog({ chosen, onClose }: Props) {
  const { t } = useTranslation();
  const { statusList, readMissing } = useTaskLookups();
  const { busy, run } = useOneAtATime();
  // A reply without data gives undefined and not an empty onboarding, so the form can't be drawn
  // from a package that wasn't read.
  const { data, failed, reload } = useLatestRead(chosen.id, async () => {
    const found = (await getPackage(chosen.id ?? 0))?.data;
    return found && beginOnboarding(found);
  });
  const draft = useDraft(begunOnboardings, `package ${chosen.id}`, data);
  const onboarding = draft.value;

  const send = async () => {
    // OK is wired up even while the spinner or the failed read shows, so there may be no
    // onboarding yet.
    if (!onboarding) return showErrorToast(t('automation.packageNotRead'));
    const { servicePackageId = 0, clientId, clientName, tasks } = onboarding;
    // Written as a negated "greater than 0" so that a missing client is caught too:
    // Number(undefined) is NaN, and NaN > 0 is false.
    if (!(servicePackageId > 0 && Number(clientId) > 0))
      return showWarningToast('Please choose a client and service package');
    // Tasks start in the status New, or in the first listed one if New isn't there. An empty list
    // leaves this undefined, which matters only when there are tasks: without them asRequest has
    // nothing to put a status on.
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
      // Builds the request from the value that the draft hands over, not from the onboarding of
      // this drawing. The status was picked before the question was asked.
      const add = (entered: Onboarding, requestId: string) =>
        saveServicePackageClient(asRequest(entered, first?.id), requestId);
      const reply = await draft.save({ add }, replySaved);
      // A refused save returns before onClose, so the dialog stays open with what was entered.
      if (!replySaved(reply))
        return showErrorMessages(reply?.data?.errorMessage, 'Failed to assign the Service package');
      showSuccessToast('Service assigned and tasks createds.');
      onClose();
    });
  };
  return (
    <SideModal
      title={t('servicePackage.onboardClient')}
      isLoading={busy}
      onOkClick={() => void send()}
      onClose={draft.closeWith(onClose)}
    >
      <div className="record-form">
        {onboarding ? (
          <ServicePackageClientCofigure
            servicePackage={chosen}
            packageClient={onboarding}
            setPackageClient={draft.type}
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
