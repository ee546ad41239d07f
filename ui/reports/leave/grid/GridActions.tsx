/*
 * Draws the buttons in the calendar's head and passes each press straight to the caller's
 * callback, keeping no state of its own. New leave and the calendar view are offered to everyone,
 * while the settings button depends on its callback being given and the requests button on a count
 * above zero.
 */
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { RequestIcon, SettingsIcon, TeamVIewIcon } from '@/core/controls/icons/icons';
import { PlusSvg } from './PlusSvg';

export interface GridActionsProps {
  /** How many requests wait for the user's decision. */
  requestCount: number;
  onNewLeaveRequestClick: () => void;
  onTeamViewClick: () => void;
  /** Missing for whom the settings don't admit. */
  onSettingsClick?: () => void;
  onRequestClick: () => void;
}

export function GridActions({
  requestCount,
  onNewLeaveRequestClick,
  onTeamViewClick,
  onSettingsClick,
  onRequestClick,
}: GridActionsProps) {
  const { t } = useTranslation();
  // A count of 2 gives the label "2 Requests". The test is "> 0" because React would draw a bare 0
  // as text.
  return (
    <>
      <Button label={t('leaveCalender.newLeave')} onClick={onNewLeaveRequestClick}>
        <PlusSvg />
      </Button>
      <Button type="outline-primary" label={t('leaveCalender.calendarView')} onClick={onTeamViewClick}>
        <TeamVIewIcon />
      </Button>
      {onSettingsClick && (
        <Button type="outline-primary" label={t('leaveCalender.settings')} onClick={onSettingsClick}>
          <SettingsIcon />
        </Button>
      )}
      {requestCount > 0 && (
        <Button
          type="outline-primary"
          label={`${requestCount} ${t('leaveCalender.requests')}`}
          onClick={onRequestClick}
        >
          <RequestIcon />
        </Button>
      )}
    </>
  );
}
