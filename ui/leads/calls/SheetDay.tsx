import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { utcToday } from './callDays';
import { DayInput } from './DayInput';
import './SheetDay.css';

interface Props {
  day: string;
  onChange: (day: string) => void;
  disabled?: boolean;
}

/** The day that a sheet shows, today at the latest. */
export function SheetDay({ day, onChange, disabled }: Props) {
  const { t } = useTranslation();
  const id = useId();
  return (
    <span className="sheet-day">
      <label htmlFor={id}>{t('leadCalls.history.date')}</label>
      <DayInput id={id} day={day} onChange={onChange} max={utcToday()} disabled={disabled} />
    </span>
  );
}
