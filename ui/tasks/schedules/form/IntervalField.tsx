/*
 * Edits how often a schedule recurs, with a dropdown for the period and, for periods that have
 * names to tick, a row of check boxes. The names follow from the period and the ticks from
 * customMonth, so nothing is stored here. Both controls report through onChange.
 */
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import type { SchedulePeriod, TaskSchedule } from '@/core/types/taskSchedule';
import { changeTick, schedulePeriods, tickedIn, ticksOf } from './scheduleFields';

interface Props {
  id: string;
  schedule: TaskSchedule;
  /**
   * Takes a function of the newest schedule, not a finished change. A tick is worked into
   * customMonth as it stands then, so two quick ticks both survive even if the second comes before
   * the next render.
   */
  onChange: (change: (newest: TaskSchedule) => Partial<TaskSchedule>) => void;
}

/** How often, and where it is to be said, in which months or on which weekdays. */
export function IntervalField({ id, schedule: { period, customMonth }, onChange }: Props) {
  // Empty for a period that needs no further choice, in which case no check boxes are drawn.
  const names = ticksOf(period);
  const ticked = tickedIn(customMonth);
  return (
    <>
      <Dropdown
        id={id}
        name="period"
        data={schedulePeriods}
        currentValue={period}
        onValueChange={({ target }) => onChange(() => ({ period: target.value as SchedulePeriod }))}
      />
      {names.length > 0 && (
        <div className="scheduler-form-ticks">
          {names.map((name) => (
            <CheckBox
              key={name}
              label={name}
              checked={ticked.includes(name)}
              onChange={({ target }) =>
                onChange((newest) => ({ customMonth: changeTick(newest.customMonth, name, target.checked) }))
              }
            />
          ))}
        </div>
      )}
    </>
  );
}
