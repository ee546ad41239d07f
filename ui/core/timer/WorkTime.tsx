/*
 * Reads the minutes logged by the user and shows them as hours and minutes beside the fixed eight
 * hours.
 */
import { useTranslation } from 'react-i18next';
import { getMyWorkTime } from '../api/reportService';
import { formatMinutesToTime } from '../format/durations';
import { useLatestRead } from '../hooks/useLatestRead';
import { useToday } from '../hooks/useToday';
import './TaskTimer.css';

/**
 * An empty reply becomes undefined instead of an error.
 */
const readMinutes = async () => (await getMyWorkTime())?.data;

/** The time logged today against a working day of eight hours. */
export function WorkTime() {
  const { t } = useTranslation();
  const { data } = useLatestRead(useToday(), readMinutes);
  // Until a number has arrived, or if something else comes, zero minutes are shown.
  const time = formatMinutesToTime(typeof data === 'number' ? data : 0);
  return (
    <button type="button" className="timer-pill" title={t('buttons.workTime', { time })}>
      {time} / 08:00 hrs
    </button>
  );
}
