/*
 * Lays out the day, the time spent and the notes of a time entry. It keeps no state: values come
 * in through timeSheet, and a change goes to formChange, which tells the fields apart by the
 * input's name. The names must therefore match the keys of TimeSheetFormState. The ids are built
 * on useId, so labels stay with their own inputs when two forms are on the page.
 */
import { useId, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { formatToDateString } from '../format/dates';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { DateField } from '@/core/controls/fields/DateField';
import { InputText } from '@/core/controls/fields/InputText';
import './TimeSheetForm.css';

export interface TimeSheetFormState {
  /**
   * A number when prefilled, but an input's event carries text, so a typed figure can arrive as a
   * string.
   */
  hours: number | string;
  minutes: number | string;
  description: string;
  /**
   * Comes along with a prefill; the date field shows selectedDate instead.
   */
  startDate?: string;
  /** The day of the work, year-month-day. */
  selectedDate?: string;
}

interface Props {
  timeSheet: TimeSheetFormState;
  /** The input's name is the field to set. */
  formChange: (event: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => void;
}

/** A 0 that nobody typed would stay beside the figure that is typed next: a click and "2" made 20 hours. */
const unlessZero = (value: number | string) => (value === 0 ? '' : value);

/**
 * A prefill of 0 hours and 2 minutes shows a blank and a 2, while a typed "0" is text and stays
 * visible. Without a selectedDate the date field shows today, though the state itself isn't
 * changed by that.
 */
export function TimeSheetForm({ timeSheet, formChange }: Props) {
  const { t } = useTranslation();
  const id = useId();
  return (
    <div>
      <DateField
        id={`${id}-date`}
        label={t('myTimeSheet.date')}
        name="selectedDate"
        value={formatToDateString(timeSheet.selectedDate || new Date())}
        onChange={formChange}
      />
      <FieldRow label={`${t('checklist.timeSpend')} (HH:MM)`} htmlFor={`${id}-hours`}>
        <div className="time-sheet-form-time">
          <InputText
            id={`${id}-hours`}
            type="number"
            name="hours"
            placeHolder="hours"
            className="form-control"
            value={unlessZero(timeSheet.hours)}
            onChange={formChange}
          />
          <InputText
            type="number"
            name="minutes"
            aria-label={t('spoken.minutes')}
            placeHolder="mins"
            className="form-control"
            value={unlessZero(timeSheet.minutes)}
            onChange={formChange}
          />
        </div>
      </FieldRow>
      <LabelledField
        className="time-sheet-form-notes"
        label={t('leaveCalender.notes')}
        htmlFor={`${id}-notes`}
      >
        <textarea
          id={`${id}-notes`}
          className="form-control"
          rows={4}
          name="description"
          placeholder={t('timeSheet.placeHolder')}
          value={timeSheet.description ?? ''}
          onChange={formChange}
        />
      </LabelledField>
    </div>
  );
}
