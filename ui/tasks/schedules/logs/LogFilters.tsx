/*
 * Draws the filters above the run logs: a schedule, two days, a refresh button and pills for the
 * status. It holds no filter state of its own. Each control reports its change to the parent,
 * which hands the new filter back down.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { DayInput } from '@/core/controls/fields/DayInput';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import type { TaskSchedule } from '@/core/types/taskSchedule';

export interface LogFilter {
  /** Empty for all, as is the status. */
  taskScheduleId: string;
  /**
   * Holds "1", "2" or "3" when set, the values that the pills below send.
   */
  status: string;
  fromDate: string;
  toDate: string;
}

interface Props {
  schedules: readonly TaskSchedule[];
  filter: LogFilter;
  /**
   * Gets only the fields that changed; the parent has to merge them into the rest of the filter.
   */
  onChange: (change: Partial<LogFilter>) => void;
  onRefresh: () => void;
}

export function LogFilters({ schedules, filter, onChange, onRefresh }: Props) {
  const { t } = useTranslation();
  // Ids become strings to match the filter: schedule 7 gives "7". The first entry has the empty
  // value that stands for all schedules.
  const options = useMemo(
    () => [
      { value: '', label: t('scheduler.allSchedulers') },
      ...schedules.map(({ id = 0, taskTitle = '' }) => ({ value: String(id), label: taskTitle })),
    ],
    [schedules, t],
  );
  // The name serves three times: as the field to read, as the key of the change, and as the end of
  // the catalogue key, so "fromDate" is labelled by scheduler.fromDate.
  const day = (name: 'fromDate' | 'toDate') => (
    <DayInput
      isFilter
      className="form-control"
      title={t(`scheduler.${name}`)}
      aria-label={t(`scheduler.${name}`)}
      value={filter[name]}
      onChange={({ target }) => onChange({ [name]: target.value })}
    />
  );
  // Pairs of status value and label. The empty value matches the filter's own "all", so that pill
  // is pressed when no status is set.
  const pills = [
    ['', t('scheduler.allResults')],
    ['1', t('scheduler.statusRunning')],
    ['2', t('scheduler.statusCompleted')],
    ['3', t('scheduler.statusFailed')],
  ] as const;
  return (
    <div className="run-filters">
      <BasicDropdownV2
        id="run-schedule"
        name="taskScheduleId"
        className="run-filter-schedule"
        ariaLabel={t('scheduler.allSchedulers')}
        data={options}
        currentValue={filter.taskScheduleId}
        onValueChange={({ target }) => onChange({ taskScheduleId: target.value })}
      />
      <span className="run-filter-day">{day('fromDate')}</span>
      <span className="run-filter-day">{day('toDate')}</span>
      <Button type="primary" label={t('scheduler.refresh')} onClick={onRefresh} />
      <div className="run-pills" role="group" aria-label={t('scheduler.allStatuses')}>
        {pills.map(([status, label]) => (
          <button
            key={status}
            type="button"
            aria-pressed={filter.status === status}
            onClick={() => onChange({ status })}
          >
            {label}
          </button>
        ))}
      </div>
    </div>
  );
}
