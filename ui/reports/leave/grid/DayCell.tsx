import type { LeaveRequest } from '@/core/types/leave';
import type { MonthDay } from '@/core/rules/leaveDates';

interface Props {
  day: MonthDay;
  weekday?: string;
  look?: string;
  /** What the look stands for, to be read out. */
  state?: string;
  hint?: string;
  leave?: LeaveRequest;
  isToday: boolean;
  /** What its button does, to be read out; without a text there is none. */
  action?: string;
  /** The one button of the row that the Tab key reaches; the arrow keys go on from there. */
  isStop: boolean;
  onPress: () => void;
}

/** There are hundreds of these: the icons are drawn by the style sheet. */
export function DayCell({
  day,
  weekday,
  isToday,
  look = '',
  state,
  hint,
  leave,
  action,
  isStop,
  onPress,
}: Props) {
  const classes = `leave-day ${look} ${day.isWeekend ? 'is-weekend' : ''} ${isToday ? 'is-today' : ''}`;
  const text = (
    <>
      <span className="leave-day-name">{weekday}</span>
      {day.number}
    </>
  );
  return (
    <td className={classes} title={hint} aria-current={isToday ? 'date' : undefined}>
      {action ? (
        <button
          type="button"
          className={`leave-day-action drawn-icon ${leave ? 'is-open' : 'is-new'}`}
          tabIndex={isStop ? 0 : -1}
          aria-label={action}
          onClick={onPress}
        >
          {text}
        </button>
      ) : (
        <>
          {text}
          {state && <span className="visually-hidden">{state}</span>}
        </>
      )}
    </td>
  );
}
