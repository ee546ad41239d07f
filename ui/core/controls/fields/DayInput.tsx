import { useId, useRef, useState, type ChangeEvent, type ComponentProps, type KeyboardEvent } from 'react';
import { flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { addDays, format } from 'date-fns';
import CalendarDays from 'lucide-react/icons/calendar-days';
import { localDateFormat, toLocalDate } from '@/core/format/dates';
import { isWholeDay, readDay } from '@/core/format/readDay';
import './DayInput.css';

type Passed = Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange' | 'ref' | 'min' | 'max'>;

interface DayInputProps extends Passed {
  /** "YYYY-MM-DD", or empty. */
  value?: string | null;
  /** The event's target holds the name, the id and the day as "YYYY-MM-DD", empty when there is none. */
  onChange?: (event: ChangeEvent<HTMLInputElement>) => void;
  min?: string;
  max?: string;
  /** A filter holds whatever stands in its field: it is given what is no day as well, and leaves out nothing by it. */
  isFilter?: boolean;
}

/**
 * A day, typed or picked, written day first in every language: the browser's own date field follows its
 * user's system, and 12/11 would be another day for the colleague beside.
 */
export function DayInput({
  value,
  onChange,
  min,
  max,
  isFilter = false,
  onFocus,
  onBlur,
  onKeyDown,
  style,
  ...input
}: DayInputProps) {
  const { t } = useTranslation();
  const whyId = useId();
  const day = value?.split(/(?<=\d)T/)[0] ?? '';
  const [draft, setDraft] = useState<string>();
  /** The day that held when a text was left that is none; another one takes the text's place. */
  const [heldDay, setHeldDay] = useState<string>();
  const calendar = useRef<HTMLInputElement>(null);
  const isPressed = useRef(false);
  const { name = '', id = '' } = input;
  const isReadOnly = input.readOnly ?? !onChange;
  const typed = heldDay === undefined || heldDay === day ? draft : undefined;

  const give = (next: string) => {
    if (next !== day) onChange?.({ target: { name, id, value: next } } as ChangeEvent<HTMLInputElement>);
  };
  const within = (next: string | undefined) =>
    next && (!min || next >= min) && (!max || next <= max) ? next : undefined;
  const type = (text: string | undefined) => {
    setDraft(text);
    setHeldDay(undefined);
  };

  /** What is no day stays to be mended. */
  const settle = () => {
    if (typed === undefined) return;
    const read = typed.trim() ? within(readDay(typed)) : '';
    if (read === undefined) {
      setHeldDay(isFilter ? typed : day);
      return isFilter && give(typed);
    }
    type(undefined);
    give(read);
  };

  /** Before anyone else hears of the key: Enter saves the row or the form with what was typed. */
  const settleOnEnter = (event: KeyboardEvent<HTMLInputElement>) => {
    if (event.key === 'Enter' && !isReadOnly && !event.nativeEvent.isComposing) flushSync(settle);
  };

  const followKeys = (event: KeyboardEvent<HTMLInputElement>) => {
    onKeyDown?.(event);
    if (event.defaultPrevented || isReadOnly) return;
    const step = { ArrowUp: 1, ArrowDown: -1 }[event.key];
    if (!step) return;
    event.preventDefault();
    if (event.altKey) return calendar.current?.showPicker?.();
    const from = toLocalDate(readDay(typed ?? '') ?? day) ?? new Date();
    const next = within(format(addDays(from, step), 'yyyy-MM-dd'));
    if (!next) return;
    type(undefined);
    give(next);
  };

  const whyWrong = () => {
    const read = readDay(typed ?? '');
    if (!read) return t('records.noDay');
    return min && read < min
      ? t('records.dayTooEarly', { day: localDateFormat(min) })
      : t('records.dayTooLate', { day: localDateFormat(max) });
  };
  const isWrong = typed !== undefined && heldDay !== undefined;
  return (
    <span className="day-input" style={style}>
      <input
        placeholder="dd/mm/yyyy"
        autoComplete="off"
        inputMode="numeric"
        {...input}
        readOnly={isReadOnly}
        {...(isWrong && { 'aria-invalid': true, 'aria-describedby': whyId })}
        value={typed ?? localDateFormat(day)}
        onChange={({ target }) => {
          type(target.value);
          const isAtEnd = target.selectionStart === target.value.length;
          const read = isAtEnd && isWholeDay(target.value) && within(readDay(target.value));
          if (read) give(read);
        }}
        onPointerDown={() => {
          isPressed.current = true;
        }}
        // As Tab does, whatever else brought the keyboard here; a press with the mouse names its own place.
        onFocus={(event) => {
          if (!isPressed.current) event.target.select();
          onFocus?.(event);
        }}
        onBlur={(event) => {
          isPressed.current = false;
          settle();
          onBlur?.(event);
        }}
        onKeyDownCapture={settleOnEnter}
        onKeyDown={followKeys}
      />
      {isWrong && (
        <span id={whyId} className="day-input-why">
          {whyWrong()}
        </span>
      )}
      {!isReadOnly && !input.disabled && (
        <>
          <button
            type="button"
            className="day-input-open"
            tabIndex={-1}
            aria-hidden
            onClick={() => calendar.current?.showPicker?.()}
          >
            <CalendarDays size={14} strokeWidth={1.7} />
          </button>
          <input
            ref={calendar}
            type="date"
            className="day-input-calendar"
            tabIndex={-1}
            aria-hidden
            min={min}
            max={max ?? '9999-12-31'}
            value={readDay(day) ?? ''}
            onChange={({ target }) => {
              type(undefined);
              give(target.value);
            }}
          />
        </>
      )}
    </span>
  );
}
