/*
 * Shows a labelled date field and passes a chosen day on to its parent, which holds the value.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { DayInput } from '@/core/controls/fields/DayInput';
import { utcToday } from '@/core/rules/callDays';
import './SheetDay.css';

interface Props {
  day: string;
  /**
   * Not called for the empty text of a cleared field.
   */
  onChange: (day: string) => void;
  disabled?: boolean;
}

/** The day that a sheet shows, today at the latest; an emptied field keeps it. */
export function SheetDay({ day, onChange, disabled }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // The latest day is worked out at each render and by UTC, so around midnight it can differ from
  // the date on the user's own clock.
  return (
    <span className="sheet-day">
      <label htmlFor={id}>{t('leadCalls.history.date')}</label>
      <DayInput
        id={id}
        className="form-control"
        value={day}
        max={utcToday()}
        disabled={disabled}
        onChange={({ target }) => target.value && onChange(target.value)}
      />
    </span>
  );
}
