/*
 * Shows one icon button whose look, question, request and messages all follow from whether the
 * schedule is active. A press asks first, then sends the request, then shows a toast or the
 * reasons for the failure. The component keeps no copy of the active state: it calls onChanged
 * after a success, and the button turns over once the parent hands down a schedule with the new
 * state.
 */
import { useTranslation } from 'react-i18next';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { TaskSchedule } from '@/core/types/taskSchedule';
import { deleteTaskSchedules, reActivateTaskSchedules } from '../taskSchedulerService';

interface Props {
  schedule: TaskSchedule;
  onChanged: () => void;
}

/** Switches a schedule off, or on again. */
export function ScheduleSwitch({ schedule: { id = 0, isActive, taskTitle }, onChanged }: Props) {
  const { t } = useTranslation();
  const { run } = useOneAtATime();
  // Both cases are gathered here so that the steps below need no further test of isActive. A
  // schedule without isActive gets the second case, and only the first one sets a class for the
  // button.
  const step = isActive
    ? {
        look: 'delete-icon-button',
        label: 'Deactivate',
        path: legendIcons.deactivate.path,
        question: t('scheduler.delTitle'),
        yes: 'Yes',
        send: deleteTaskSchedules,
        done: 'Schedule deactivated',
        failed: t('scheduler.deleteErrorToast'),
      }
    : {
        label: 'Re-Activate',
        path: legendIcons.reActivate.path,
        question: t('scheduler.reActivateTitle'),
        yes: t('scheduler.confirmButtonText'),
        send: reActivateTaskSchedules,
        done: t('scheduler.reActivateSuccessToast'),
        failed: t('scheduler.reActivateErrorToast'),
      };
  const change = () =>
    run(async () => {
      const isSure = await confirmDialog({
        title: step.question,
        text: `“${taskTitle}”`,
        icon: 'warning',
        confirmText: step.yes,
      });
      if (!isSure) return;
      // No reply leaves the body undefined, which is read with ?. below, so that the failure text
      // of the step is still there to show.
      const body = (await step.send(id))?.data;
      if (!succeeded(body)) return showErrorMessages(body?.error, step.failed);
      showSuccessToast(step.done);
      // Reached only after a success; a refusal or a failed request leaves the parent's list as it
      // was.
      onChanged();
    });
  return (
    <IconButton className={step.look} title={step.label} onClick={() => void change()}>
      <svg width="18" height="18" viewBox="0 0 24 24" fill="currentColor" fillRule="evenodd" aria-hidden>
        <path d={step.path} />
      </svg>
    </IconButton>
  );
}
