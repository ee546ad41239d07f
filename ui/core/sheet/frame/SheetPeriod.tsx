import { memo, useMemo } from 'react';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import type { DateRange } from '@/core/types/dateRange';

export interface Period {
  startDate: Date;
  endDate: Date;
}

interface Props {
  label: string;
  period: Period;
  /** Receives null when the period was cleared. */
  onChange: (period: Period | null) => void;
  /** The name by which a tour finds the field. */
  tour?: string;
}

/** The period of a sheet's rows. It stands alone, as its calendar is too dear to be drawn with every key of the search. */
export const SheetPeriod = memo(function SheetPeriod({ label, period, onChange, tour }: Props) {
  const range = useMemo<DateRange>(() => [period.startDate, period.endDate], [period]);
  return (
    <div className="sheet-period" data-tour={tour}>
      <span>{label}</span>
      <div>
        <DatePeriodSelector
          dateRange={range}
          placeholder={label}
          placement="bottomStart"
          onDateChange={(next) => onChange(next && { startDate: next[0], endDate: next[1] })}
        />
      </div>
    </div>
  );
});
