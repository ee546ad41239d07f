/*
 * Reads one summary for the period and shows it as totals, a table of users and the names of those
 * without activity. Choosing a row opens that person's drilldown below the table, which does its
 * own reads for the same period. The choice is state of this tab and outlives a change of period.
 * The range bar stands outside QueryState, so it can still be used when the read fails.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { fmtMinutes } from '../parts/activityFormats';
import { getActivitySummary } from '../reads/activityService';
import { MinutesTiles } from '../day/MinutesTiles';
import type { PeriodTabProps } from '../day/MyDayTab';
import { RangeBar } from '../day/RangeBar';
import { UserDrilldown } from '../day/UserDrilldown';
import { PRIMARY, stateColors } from '../parts/activityStates';
import { ActivityTable } from '../parts/ActivityTable';
import { QueryState } from '../parts/QueryState';
import { useActivityRead } from '../reads/useActivityRead';
import { Avatar } from './Avatar';
import { MeterCell } from './MeterCell';
import { ScorePill } from './ScorePill';
import './TeamTab.css';

/** The people of the firm side by side, and one of them in detail. */
export function TeamTab({ range, onRangeChange }: PeriodTabProps) {
  const { t } = useTranslation();
  const { from, to } = range;
  const read = useActivityRead(`summary ${from} ${to}`, () => getActivitySummary(from, to));
  // Tested again inside QueryState, because the elements are built here before QueryState decides
  // what to show: data.totals would throw while data is undefined.
  const { data } = read;
  // Holds the id and not the user, so the choice still fits the rows of a later read; undefined
  // means that no one is open. The id is also the key of UserDrilldown, so another person mounts
  // it anew and no chosen day is carried over.
  const [selected, setSelected] = useState<number>();
  // The fallback lets the lookups below run while nothing has been read.
  const users = data?.users ?? [];
  // These people are named under the table and have no row to choose. They count as content: with
  // no users and two absent, the tab is not empty.
  const absent = data?.usersWithNoActivity ?? [];
  // Looked up at each render, so the name comes from the present summary; the empty string also
  // covers the time when no one is chosen.
  const selectedName = users.find(({ userId }) => userId === selected)?.userName ?? '';
  // Choosing the open person again closes the section. The row calls this only for a click detail
  // below 2, so the second click of a double click doesn't undo the first. The button has no
  // handler of its own: its click bubbles up to the row, also from the keyboard, where detail is
  // 0.
  const toggle = (userId: number) => setSelected(selected === userId ? undefined : userId);
  // Marks a heading as one of figures. The cells set is-figure themselves, so a new column needs a
  // heading and a cell at the same position, both marked or both not.
  const figure = (label: string) => ({ label, isFigure: true });

  return (
    <div className="activity-stack">
      <RangeBar range={range} onChange={onRangeChange} />
      <QueryState read={read} empty={!users.length && !absent.length}>
        {data && (
          <>
            <MinutesTiles minutes={data.totals} />
            <ActivityTable
              columns={[
                { label: t('activity.employee') },
                figure(t('activity.daysActive')),
                figure(t('activity.online')),
                figure(t('activity.working')),
                figure(t('activity.idle')),
                { label: t('activity.focus') },
                { label: t('activity.utilization') },
                figure(t('activity.logged')),
                figure(t('activity.done')),
                { label: t('activity.firstLast') },
                figure(t('activity.score')),
              ]}
            >
              {users.map((user) => (
                <tr
                  key={user.userId}
                  className={user.userId === selected ? 'team-user is-active' : 'team-user'}
                  onClick={({ detail }) => detail < 2 && toggle(user.userId)}
                >
                  <td>
                    <button type="button" className="activity-person" aria-pressed={user.userId === selected}>
                      <Avatar name={user.userName} />
                      {user.userName}
                    </button>
                  </td>
                  <td className="is-figure">{user.daysActive}</td>
                  <td className="is-figure">{fmtMinutes(user.minutes.online)}</td>
                  <td className="is-figure">{fmtMinutes(user.minutes.working)}</td>
                  <td className="is-figure">{fmtMinutes(user.minutes.idle)}</td>
                  <td>
                    <MeterCell ratio={user.focusRatio} color={stateColors.Working} />
                  </td>
                  <td>
                    <MeterCell ratio={user.utilizationOnActiveDays} color={PRIMARY} />
                  </td>
                  <td className="is-figure">{fmtMinutes(user.timesheetMinutes)}</td>
                  <td className="is-figure">{user.tasksCompleted}</td>
                  <td className="team-clock">
                    {user.avgFirstActivity || '–'} / {user.avgLastActivity || '–'}
                  </td>
                  <td className="is-figure">
                    <ScorePill score={user.productivityScore} />
                  </td>
                </tr>
              ))}
            </ActivityTable>
            <p className="activity-small">{t('activity.scoreHelp')}</p>
            {absent.length > 0 && (
              <p className="activity-small">
                {t('activity.noActivityUsers')}: {absent.map(({ userName }) => userName).join(', ')}
              </p>
            )}
            {selected !== undefined && (
              <section className="card activity-card">
                <h3 className="activity-person team-heading">
                  <Avatar name={selectedName} />
                  {selectedName}
                </h3>
                <UserDrilldown key={selected} userId={selected} range={range} />
              </section>
            )}
          </>
        )}
      </QueryState>
    </div>
  );
}
