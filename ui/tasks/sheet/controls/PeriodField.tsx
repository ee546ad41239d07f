import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import type { DateRange } from '@/core/types/dateRange';
import type { Period } from '../sheetHost';

interface Props {
  dateRange: Period;
  onDateRangeChange: (range: Period | null) => void;
}

/** The period of the tasks. It stands alone, as its calendar is too dear to be drawn with every key of the search. */
export const PeriodField = memo(function PeriodField({ dateRange, onDateRangeChange }: Props) {
  const { t } = useTranslation();
  const range = useMemo<DateRange>(() => [dateRange.startDate, dateRange.endDate], [dateRange]);
  return (
    <div className="task-sheet-period" data-tour="tsheet-period">
      <span>{t('taskSheet.period')}</span>
      <div>
        <DatePeriodSelector
          dateRange={range}
          placeholder={t('taskSheet.period')}
          placement="bottomStart"
          onDateChange={(next) => onDateRangeChange(next && { startDate: next[0], endDate: next[1] })}
        />
      </div>
    </div>
  );
});
