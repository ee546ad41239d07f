import { useState } from 'react';
import { showErrorToast } from '@/core/feedback/toasts';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { TimeSheetModal } from '@/core/timer/TimeSheetModal';

/** How long a task may be open before its time has to be entered. */
const FREE_MS = 5 * 60_000;

/** Firms can ask for a time entry before a task is closed. `dialog` is to be drawn: it takes that entry. */
export function useCloseGuard(taskId: number | undefined, onTimeSaved: () => void) {
  const [openedAt] = useState(() => Date.now());
  const [isCaptured, setCaptured] = useState(false);
  const [isAsking, setAsking] = useState(false);

  const validateBeforeClose = async (): Promise<boolean> => {
    const isOwed =
      isFeatureFlagOn(featureFlags.EnforceTmesheetCapture) &&
      taskId !== undefined &&
      !isCaptured &&
      Date.now() - openedAt >= FREE_MS;
    if (isOwed) {
      showErrorToast('Please enter the time sheet');
      setAsking(true);
    }
    return !isOwed;
  };

  const dialog = isAsking && taskId !== undefined && (
    <TimeSheetModal
      selectedTaskId={taskId}
      closeModal={() => setAsking(false)}
      saveCallback={() => {
        setCaptured(true);
        onTimeSaved();
      }}
    />
  );
  return { validateBeforeClose, dialog };
}
