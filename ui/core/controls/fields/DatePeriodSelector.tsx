import { isSameDay } from 'date-fns';
import { useMemo, useRef, useState, type KeyboardEvent, type SyntheticEvent } from 'react';
import { createPortal, flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { DateRangePicker, type DateRangePickerProps } from 'rsuite/DateRangePicker';
import { showErrorToast } from '@/core/feedback/toasts';
import { toLocalDate } from '@/core/format/dates';
import { readPeriod } from '@/core/format/readPeriod';
import type { DateRange } from '@/core/types/dateRange';
import { movePastCalendars } from './movePastCalendars';
import { periodShortcuts, wholeDays } from './periodShortcuts';
import { forgetWritten, typePeriod, writtenPeriod } from './typePeriod';
import 'rsuite/DateRangePicker/styles/index.css';
import './DatePeriodSelector.css';

/** An earlier year is one that was not typed to its end. */
const FIRST_YEAR = 1970;
/** Where it begins in the field's text. */
const SECOND_DAY = 'yyyy-MM-dd ~ '.length;

interface Props {
  dateRange?: DateRange | null;
  /** Called with null when the field is cleared. */
  onDateChange: (range: DateRange | null) => void;
  placeholder?: string;
  placement?: DateRangePickerProps['placement'];
  cleanable?: boolean;
}

const isEmptying = ({ key, target }: KeyboardEvent) =>
  (key === 'Backspace' || key === 'Delete') &&
  target instanceof HTMLInputElement &&
  target.selectionStart === 0 &&
  target.selectionEnd === target.value.length;

/** Asks for a period of days; a click on the same day twice takes that one day. */
export function DatePeriodSelector({
  dateRange,
  onDateChange,
  placeholder = 'Task Period',
  placement = 'bottomEnd',
  cleanable = true,
}: Props) {
  const start = dateRange?.[0]?.getTime();
  const end = dateRange?.[1]?.getTime();
  const given = `${start}-${end}`;
  const [today, setToday] = useState(() => new Date());
  /** A one-day period shown until the caller gives another one. */
  const [oneDay, setOneDay] = useState<{ range: DateRange; given: string }>();
  /** Typed figure by figure: on the way to a whole year the days are nobody's choice yet. */
  const [typed, setTyped] = useState<DateRange>();
  const [, settleField] = useState({});
  /** Typed in another way than the field's own, such as day first. */
  const [text, setText] = useState<string>();
  /** The field keeps what was typed last, and would count from it: after a refusal it begins anew. */
  const [beginnings, setBeginnings] = useState(0);
  const { t } = useTranslation();
  const firstClick = useRef<Date | null>(null);
  const field = useRef<HTMLDivElement>(null);
  const isRedrawn = useRef(false);
  /** Which of the two days were typed as one that their month hasn't: the field makes the next month's of them. */
  const noDays = useRef(new Set<0 | 1>());
  const picker = useRef<{ close?: () => void }>(null);

  if (oneDay && oneDay.given !== given) setOneDay(undefined);

  // Callers often build the pair anew at each drawing, which would undo a first click in the calendars.
  const shown = useMemo<DateRange | null>(
    () => oneDay?.range ?? (start && end ? [new Date(start), new Date(end)] : null),
    [oneDay, start, end],
  );
  const ranges = useMemo(() => periodShortcuts(today), [today]);

  const commit = (range: DateRange | null) => {
    firstClick.current = null;
    noDays.current.clear();
    setTyped(undefined);
    setOneDay(undefined);
    // The panel closes and must not take the keyboard with it.
    if (document.activeElement?.closest('.date-period-panel')) {
      field.current?.querySelector('input')?.focus();
    }
    onDateChange(range && wholeDays(range));
  };

  const isTyping = (event: SyntheticEvent | undefined) =>
    event?.type === 'keydown' && event.target instanceof HTMLInputElement;
  const followTyping = (range: DateRange, { target }: SyntheticEvent) => {
    const { value, selectionStart } = target as HTMLInputElement;
    const at = selectionStart ?? 0;
    const which = at < SECOND_DAY ? 0 : 1;
    const isDayOfMonth = at % SECOND_DAY === 'yyyy-MM-'.length;
    const month = Number(value.slice(at - 3, at - 1));
    if (isDayOfMonth && range[which].getMonth() + 1 !== month) noDays.current.add(which);
    else noDays.current.delete(which);
    setTyped(range);
  };
  /** Draws at once; that the focus moves within the field ends no entry. */
  const redraw = (change: () => void) => {
    isRedrawn.current = true;
    flushSync(change);
    isRedrawn.current = false;
  };
  const beginAnew = () => {
    forgetWritten();
    noDays.current.clear();
    const hadFocus = field.current?.contains(document.activeElement);
    redraw(() => {
      setTyped(undefined);
      setText(undefined);
      setBeginnings((old) => old + 1);
    });
    if (hadFocus) field.current?.querySelector('input')?.focus();
  };
  const settleText = (written: string) => {
    const days = readPeriod(written)?.flatMap((day) => toLocalDate(day) ?? []);
    beginAnew();
    if (days?.[0] && days[1]) commit([days[0], days[1]]);
    else if (written.trim()) showErrorToast(t('records.noPeriod'));
  };
  const refuse = () => {
    beginAnew();
    showErrorToast(t('records.noPeriod'));
  };
  const settleTyped = () => {
    if (isRedrawn.current) return;
    if (text !== undefined) return settleText(text);
    const hasWords = /\p{L}/u.test(writtenPeriod()) && !readPeriod(writtenPeriod());
    if (hasWords || noDays.current.size > 0) return refuse();
    if (!typed) return;
    // Two whole days mean themselves, whichever part of the field they were typed into.
    const days = readPeriod(writtenPeriod());
    if (days && days[0] !== days[1]) return settleText(writtenPeriod());
    if (typed.every((day) => day?.getFullYear() >= FIRST_YEAR)) return commit(typed);
    refuse();
  };

  const followClick = (day: Date) => {
    const first = firstClick.current;
    firstClick.current = first ? null : day;
    if (!first || !isSameDay(first, day)) return;
    const range = wholeDays([day, day]);
    setOneDay({ range, given });
    onDateChange(range);
    picker.current?.close?.();
  };

  return (
    <div
      ref={field}
      className="date-period-field"
      onPasteCapture={(event) => {
        if (text !== undefined) return;
        event.preventDefault();
        event.stopPropagation();
        settleText(event.clipboardData.getData('text'));
      }}
      onKeyDownCapture={(event) => {
        if (event.key === 'Enter') settleTyped();
        if (text !== undefined) {
          if (event.key === 'Escape') beginAnew();
          return;
        }
        if (cleanable && isEmptying(event)) {
          event.preventDefault();
          event.stopPropagation();
          beginAnew();
          return commit(null);
        }
        // On a busy computer the field has not settled the last figure yet, and would count from a day that is gone.
        if (isTyping(event)) flushSync(() => settleField({}));
        typePeriod(event, (begun) =>
          redraw(() => {
            setTyped(undefined);
            setText(begun);
          }),
        );
        movePastCalendars(event, () => picker.current?.close?.());
      }}
      onBlur={settleTyped}
      onPointerDown={forgetWritten}
    >
      <DateRangePicker
        key={beginnings}
        ref={picker as never}
        className="date-period-selector"
        // Pop-overs around the field take a press in the second class for one inside themselves.
        popupClassName="date-period-panel tsheet-select__menu-portal"
        block
        size="md"
        format="yyyy-MM-dd"
        character=" ~ "
        value={typed ?? shown}
        ranges={ranges}
        placeholder={placeholder}
        placement={placement}
        preventOverflow
        cleanable={cleanable}
        // The application may have stayed open over midnight.
        onOpen={() => setToday(new Date())}
        onChange={(range, event) => (range && isTyping(event) ? followTyping(range, event) : commit(range))}
        onSelect={followClick}
      />
      {text !== undefined &&
        createPortal(
          <input
            className="date-period-text"
            aria-label={placeholder}
            autoComplete="off"
            autoFocus
            value={text}
            onChange={({ target }) => setText(target.value)}
          />,
          field.current?.querySelector('.rs-input-group') ?? document.body,
        )}
    </div>
  );
}
