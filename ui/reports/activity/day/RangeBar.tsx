/*
 * Lets the user pick a period by two day fields or by a preset. It holds no period itself: each
 * change is sent to onChange as a whole range, and the fields show what the parent passes back.
 * The only state is a counter that renews the fields after a preset.
 */
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { DayInput } from '@/core/controls/fields/DayInput';
import { daysAgo, lastDays, type ActivityRange } from '../parts/activityFormats';
import './RangeBar.css';

interface Props {
  range: ActivityRange;
  /**
   * Called only with days that are filled in: a field that was cleared gives an empty string, and
   * the period stays as it was.
   */
  onChange: (range: ActivityRange) => void;
  children?: ReactNode;
}

const presets = [
  { days: 7, key: 'activity.last7' },
  { days: 30, key: 'activity.last30' },
] as const;

/** The period of the figures below. */
export function RangeBar({ range, onChange, children }: Props) {
  const { t } = useTranslation();
  /** A preset takes the place of whatever stands in the fields, also of what is no date. */
  const [presses, setPresses] = useState(0);
  return (
    <div className="card activity-range">
      <label>
        {t('activity.from')}
        <DayInput
          key={presses}
          className="form-control"
          value={range.from}
          max={range.to}
          onChange={({ target }) => target.value && onChange({ ...range, from: target.value })}
        />
      </label>
      <label>
        {t('activity.to')}
        <DayInput
          key={presses}
          className="form-control"
          value={range.to}
          min={range.from}
          max={daysAgo(0)}
          onChange={({ target }) => target.value && onChange({ ...range, to: target.value })}
        />
      </label>
      {presets.map(({ days, key }) => {
        // Today is one of the days: on the 10th, 7 days run from the 4th to the 10th. Worked out
        // at each render, so the highlighted button goes by the current date.
        const preset = lastDays(days);
        const isChosen = range.from === preset.from && range.to === preset.to;
        return (
          <Button
            key={days}
            type={isChosen ? 'primary' : 'outline-primary'}
            label={t(key)}
            onClick={() => {
              // The counter is the key of both day fields, so a new number mounts them afresh.
              // That matters when the preset equals the present range, since their value would
              // then not change at all.
              setPresses(presses + 1);
              onChange(lastDays(days));
            }}
          />
        );
      })}
      {children}
    </div>
  );
}
