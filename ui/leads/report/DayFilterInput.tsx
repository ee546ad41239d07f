/*
 * Lets AG Grid's date filter use the app's own day field, turning the grid's `Date` into text and
 * the typed text back into a `Date`.
 */
import type { CustomDateProps } from 'ag-grid-react';
import { useTranslation } from 'react-i18next';
import { DayInput } from '@/core/controls/fields/DayInput';
import { formatToDateString, toLocalDate } from '@/core/format/dates';

/** The day of a grid's date filter, written day first as everywhere. */
export function DayFilterInput({ date, onDateChange }: CustomDateProps) {
  const { t } = useTranslation();
  // Text that gives no date is passed on as null, which the grid takes as no date chosen.
  return (
    <DayInput
      className="form-control report-day-filter"
      aria-label={t('leadActivityReport.detailActivityDate')}
      value={date ? formatToDateString(date) : ''}
      onChange={({ target }) => onDateChange(toLocalDate(target.value) ?? null)}
    />
  );
}
