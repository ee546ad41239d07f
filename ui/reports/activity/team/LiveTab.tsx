/*
 * Shows the people of the live reply with their state, task and times, below a count of those
 * online. A single read feeds the count and the table, so they agree, and it is repeated at an
 * interval. People who are away stay in the table, marked by a class and the Offline colour.
 * stateSince is shown by the clock written in it, while lastSeenAt is turned into the viewer's
 * local time.
 */
import { useTranslation } from 'react-i18next';
import { displayLocale } from '@/core/format/displayLocale';
import { clock } from '../parts/activityFormats';
import { getActivityLive } from '../reads/activityService';
import { stateColors } from '../parts/activityStates';
import { ActivityTable } from '../parts/ActivityTable';
import { IconBadge } from '../parts/IconBadge';
import { QueryState } from '../parts/QueryState';
import { StateBadge } from '../parts/StateBadge';
import { useActivityRead } from '../reads/useActivityRead';
import { Avatar } from './Avatar';
import './LiveTab.css';

/**
 * In milliseconds, so half a minute.
 */
const REFRESH_MS = 30_000;

/** Who is at work right now. */
export function LiveTab() {
  const { t } = useTranslation();
  // A fixed key will do, as nothing in the request varies. loading holds only until there is a
  // first answer, so the repeated reads don't bring back the spinner.
  const live = useActivityRead('live', getActivityLive, REFRESH_MS);
  // The fallback serves the count and the rows; the test for empty asks live.data itself, so that
  // a missing list isn't taken for an empty one.
  const rows = live.data ?? [];
  // Goes by isOnline and not by state, as does the dot at the picture; the badge shows state. With
  // 3 of 8 people online the head reads "3 / 8"; at 0 it takes the Locked colour and the text for
  // nobody.
  const online = rows.filter(({ isOnline }) => isOnline).length;
  return (
    <QueryState read={live} empty={live.data?.length === 0}>
      <div className="activity-stack">
        <div className="live-head">
          <IconBadge name="online" color={online ? stateColors.Working : stateColors.Locked} size={40} />
          <div>
            <strong>
              {online} / {rows.length}
            </strong>
            <p className="activity-small">{t(online ? 'activity.online' : 'activity.nobody')}</p>
          </div>
        </div>
        <ActivityTable
          columns={[
            { label: t('activity.employee') },
            { label: t('activity.state') },
            { label: t('activity.task') },
            { label: t('activity.since') },
            { label: t('activity.lastSeen') },
          ]}
        >
          {rows.map((row) => (
            <tr key={row.userId} className={row.isOnline ? undefined : 'live-away'}>
              <td>
                <span className="activity-person">
                  <span className="activity-presence">
                    <Avatar name={row.userName} />
                    <i style={{ backgroundColor: stateColors[row.isOnline ? 'Working' : 'Offline'] }} />
                  </span>
                  {row.userName}
                </span>
              </td>
              <td>
                <StateBadge state={row.state} />
              </td>
              <td className={row.taskTitle ? 'is-long' : undefined}>
                {row.taskTitle ? `#${row.taskId} ${row.taskTitle}` : '–'}
              </td>
              <td>{row.stateSince ? clock(row.stateSince) : '–'}</td>
              <td className="live-seen">
                {row.lastSeenAt ? new Date(row.lastSeenAt).toLocaleString(displayLocale()) : '–'}
              </td>
            </tr>
          ))}
        </ActivityTable>
      </div>
    </QueryState>
  );
}
