import { useId, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { formatToDateString } from '../format/dates';
import { DateField } from '../widgets/DateField';
import { InputText } from '../widgets/InputText';
import './TimeSheetForm.css';

export interface TimeSheetFormState {
  hours: number | string;
  minutes: number | string;
  description: string;
  startDate?: string;
  /** The day of the work, year-month-day. */
  selectedDate?: string;
}

interface Props {
  timeSheet: TimeSheetFormState;
  /** The input's name is the field to set. */
  formChange: (event: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => void;
}

export function TimeSheetForm({ timeSheet, formChange }: Props) {
  const { t } = useTranslation();
  const id = useId();
  return (
    <div className="time-sheet-form">
      <DateField
        id={`${id}-date`}
        label={t('myTimeSheet.date')}
        name="selectedDate"
        value={formatToDateString(timeSheet.selectedDate || new Date())}
        onChange={formChange}
      />
      <div className="time-sheet-form-time" role="group" aria-labelledby={`${id}-time`}>
        <span id={`${id}-time`}>{t('checklist.timeSpend')} (HH:MM)</span>
        <InputText
          type="number"
          name="hours"
          placeHolder="hours"
          className="form-control"
          value={timeSheet.hours}
          onChange={formChange}
        />
        <InputText
          type="number"
          name="minutes"
          placeHolder="mins"
          className="form-control"
          value={timeSheet.minutes}
          onChange={formChange}
        />
      </div>
      <div>
        <label className="form-label" htmlFor={`${id}-notes`}>
          {t('leaveCalender.notes')}
        </label>
        <textarea
          id={`${id}-notes`}
          className="form-control"
          rows={4}
          name="description"
          placeholder={t('timeSheet.placeHolder')}
          value={timeSheet.description ?? ''}
          onChange={formChange}
        />
      </div>
    </div>
  );
}
