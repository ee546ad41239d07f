import { Eye, Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { localDateFormat } from '@/core/format/dates';
import type { LeaveRequest } from '@/core/types/leave';
import { daysOfWeek, type MonthDay } from '../leaveDates';

interface Props {
  day: MonthDay;
  isToday: boolean;
  look: string;
  hint?: string;
  leave?: LeaveRequest;
  mayFile: boolean;
  name: string;
  /** The one button of the row that the Tab key reaches; the arrow keys go on from there. */
  isStop: boolean;
  onOpen: (leave: LeaveRequest) => void;
  onNew: (day: string) => void;
}

export function DayCell({ day, isToday, look, hint, leave, mayFile, name, isStop, onOpen, onNew }: Props) {
  const { t } = useTranslation();
  const what = leave ? t('common.viewDetails') : t('leaveCalender.newLeave');
  const [Icon, act] = leave ? [Eye, () => onOpen(leave)] : [Plus, () => onNew(day.day)];
  const classes = ['leave-day', look, day.isWeekend && 'is-weekend', isToday && 'is-today'];
  return (
    <td
      className={classes.filter(Boolean).join(' ')}
      title={hint}
      aria-current={isToday ? 'date' : undefined}
    >
      <span className="leave-day-name">{daysOfWeek[day.weekday]}</span>
      <span className="leave-day-number">{day.number}</span>
      {(leave || mayFile) && (
        <button
          type="button"
          className="leave-day-action"
          tabIndex={isStop ? 0 : -1}
          aria-label={`${what}: ${name}, ${localDateFormat(day.day)}`}
          onClick={act}
        >
          <Icon size={16} strokeWidth={1.8} aria-hidden />
        </button>
      )}
    </td>
  );
}
