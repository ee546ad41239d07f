/*
 * Reads a person's days for the period and draws them as tiles, a chart and a timeline of one day.
 * The daily read follows the period, the timeline read the chosen day. That day comes from the
 * chart or the day field; until one is chosen it is the end of the period. The outer QueryState
 * covers everything, the inner one only the timeline, so a timeline that fails leaves the figures
 * above standing.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DayInput } from '@/core/controls/fields/DayInput';
import { daysAgo, fmtMinutes, fmtPercent, type ActivityRange } from '../parts/activityFormats';
import { getMyDaily, getMyTimeline, getUserDaily, getUserTimeline } from '../reads/activityService';
import { QueryState } from '../parts/QueryState';
import { useActivityRead } from '../reads/useActivityRead';
import { DailyStatesChart } from './DailyStatesChart';
import { DayTimeline } from './DayTimeline';
import { MinutesTiles } from './MinutesTiles';
import { sumDays } from './sumDays';

interface Props {
  /** Missing: the signed-in user. */
  userId?: number;
  range: ActivityRange;
}

/** One person's days in a period, and one of them hour by hour. */
export function UserDrilldown({ userId, range: { from, to } }: Props) {
  const { t } = useTranslation();
  // A day that was chosen under another end or for another person is no choice any more.
  const place = `${userId} ${to}`;
  // With the 3rd chosen under the end 10th, a new end 12th gives another place, and day becomes
  // the 12th. A new start alone keeps the choice, as from is no part of place.
  const [chosen, setChosen] = useState({ place, day: to });
  // Settled during the render itself, so the key of the timeline below never pairs the new person
  // or end with the former day.
  const day = chosen.place === place ? chosen.day : to;
  // Nor does it come back with the former end.
  if (chosen.place !== place) setChosen({ place, day });
  const choose = (next: string) => setChosen({ place, day: next });

  // Keeps the signed-in user's reads under other keys than those of a given user id.
  const who = userId ?? 'me';
  const daily = useActivityRead(`daily ${who} ${from} ${to}`, () =>
    userId === undefined ? getMyDaily(from, to) : getUserDaily(userId, from, to),
  );
  const timeline = useActivityRead(`timeline ${who} ${day}`, () =>
    userId === undefined ? getMyTimeline(day) : getUserTimeline(userId, day),
  );
  // Empty while nothing has been read; the sums are then zero, and QueryState shows something else
  // in place of the tiles.
  const days = daily.data?.days ?? [];
  // focus is undefined when no time at the computer is left, which fmtPercent writes as a dash.
  const { totals, logged, focus } = sumDays(days);

  return (
    <QueryState read={daily} empty={!days.length}>
      <div className="activity-stack">
        <MinutesTiles minutes={totals} />
        <p className="activity-small">
          {t('activity.logged')}: <strong>{fmtMinutes(logged)}</strong> · {t('activity.focus')}:{' '}
          <strong>{fmtPercent(focus)}</strong>
        </p>
        <div className="card activity-card">
          <DailyStatesChart days={days} onSelectDay={choose} />
        </div>
        <div className="activity-day">
          <h3>{t('activity.timeline')}</h3>
          <DayInput
            className="form-control"
            aria-label={t('activity.day')}
            value={day}
            min={from}
            max={daysAgo(0)}
            onChange={({ target }) => target.value && choose(target.value)}
          />
        </div>
        <QueryState read={timeline}>
          <div className="card activity-card">
            <DayTimeline items={timeline.data ?? []} />
          </div>
        </QueryState>
      </div>
    </QueryState>
  );
}
