/*
 * Renders three dependent selects for a financial year, monthly or quarterly filing, and one
 * period of that year. The choice lives with the caller: every change is only reported, and the
 * new values come back as props. Year and type together decide which periods are offered, but
 * changing them does not touch the chosen period. The caller therefore has to set one that belongs
 * to the new list.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { financialYearOptions, monthOptions, quarterOptions, type GstPeriodType } from './gstPeriod';

interface Props {
  /** Tells the selects of several selectors apart. */
  idPrefix: string;
  financialYear: number;
  periodType: GstPeriodType;
  /**
   * The value of one of the offered periods, which depend on both the type and the year.
   */
  periodValue: string;
  /**
   * Receives a number, although a select gives text: "2027" is converted to 2027 first.
   */
  onFinancialYearChange: (year: number) => void;
  onPeriodTypeChange: (type: GstPeriodType) => void;
  onPeriodValueChange: (value: string) => void;
  disabled?: boolean;
}

/** Asks for a month or quarter of a financial year. */
export function GstPeriodSelector({
  idPrefix,
  financialYear,
  periodType,
  periodValue,
  onFinancialYearChange,
  onPeriodTypeChange,
  onPeriodValueChange,
  disabled = false,
}: Props) {
  const { t, i18n } = useTranslation();
  // The function form makes the list once, when the selector first appears, and later renders
  // reuse it.
  const [years] = useState(() => financialYearOptions());
  // The type picks one of two functions with the same parameters. The language is a dependency
  // because it is handed to them, so switching it rebuilds the options.
  const periods = useMemo(
    () => (periodType === 'month' ? monthOptions : quarterOptions)(financialYear, i18n.language),
    [periodType, financialYear, i18n.language],
  );
  // The values must be exactly those of the period type, since a chosen one is cast to it without
  // a check. The same word also completes the text key for the label of the third select.
  const types = [
    { value: 'month', label: t('invoiceReports.monthly') },
    { value: 'quarter', label: t('invoiceReports.quarterly') },
  ];
  return (
    <div className="gst-period">
      <LabelledField label={t('invoiceReports.financialYear')} htmlFor={`${idPrefix}-year`}>
        <BasicDropdownV2
          id={`${idPrefix}-year`}
          data={years}
          currentValue={financialYear}
          disabled={disabled}
          onValueChange={({ target }) => onFinancialYearChange(Number(target.value))}
        />
      </LabelledField>
      <LabelledField label={t('invoiceReports.filingFrequency')} htmlFor={`${idPrefix}-type`}>
        <BasicDropdownV2
          id={`${idPrefix}-type`}
          data={types}
          currentValue={periodType}
          disabled={disabled}
          onValueChange={({ target }) => onPeriodTypeChange(target.value as GstPeriodType)}
        />
      </LabelledField>
      <LabelledField label={t(`invoiceReports.${periodType}`)} htmlFor={`${idPrefix}-period`}>
        <BasicDropdownV2
          id={`${idPrefix}-period`}
          data={periods}
          currentValue={periodValue}
          disabled={disabled}
          onValueChange={({ target }) => onPeriodValueChange(target.value)}
        />
      </LabelledField>
    </div>
  );
}
