/*
 * Lists the first entries of a day as buttons and closes with one more button that passes on the
 * full list, not just the remainder. The caller draws it only for days that have entries.
 */
import { useTranslation } from 'react-i18next';
import type { CalendarActions, CalendarDay, CalendarEntry } from './calendarEntry';

interface Props<E extends CalendarEntry> extends CalendarActions<E> {
  day: CalendarDay<E>;
  maxEventsPerCell: number;
}

const MoreButton = ({ label, onClick }: { label: string; onClick: () => void }) => (
  <button type="button" className="calendar-more" onClick={onClick}>
    {label}
  </button>
);

/** The first entries of a day, and the way to all of them. */
export function CalendarEvents<E extends CalendarEntry>({
  day: { events, date },
  maxEventsPerCell,
  onEventClick,
  onMoreClick,
}: Props<E>) {
  const { t } = useTranslation();
  // With 5 entries and a limit of 3 this is 2, and the button reads "+2"; with 1 entry it is -2,
  // and the button offers the details instead.
  const hidden = events.length - maxEventsPerCell;
  return (
    <>
      {events.slice(0, maxEventsPerCell).map((entry) => (
        <button
          key={entry.id}
          type="button"
          className="calendar-event"
          style={{ color: entry.color }}
          title={entry.toolTip}
          onClick={() => onEventClick?.(entry)}
        >
          <span>{entry.title}</span>
        </button>
      ))}
      <MoreButton
        label={hidden > 0 ? `+${hidden} ${t('common.more')}` : t('common.viewDetails')}
        onClick={() => onMoreClick?.(events, date)}
      />
    </>
  );
}
