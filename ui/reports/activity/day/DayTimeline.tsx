import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { ActivitySegment } from '@/core/types/activityReport';
import { clock, fmtMinutes } from '../parts/activityFormats';
import { stateColors, stateKey, tiles as legend } from '../parts/activityStates';
import { ActivityTable } from '../parts/ActivityTable';
import { StateBadge } from '../parts/StateBadge';
import { timelineAxis } from './timelineAxis';
import './DayTimeline.css';

const timesOf = ({ startedAt, endedAt }: ActivitySegment) => `${clock(startedAt)}–${clock(endedAt)}`;

/** One day hour by hour: as a bar, and the same as a table. */
export function DayTimeline({ items }: { items: readonly ActivitySegment[] }) {
  const { t } = useTranslation();
  const { hours, blocks } = useMemo(() => timelineAxis(items), [items]);
  if (!items.length) return <p className="activity-small">{t('activity.noData')}</p>;
  return (
    <div className="activity-stack">
      <div className="timeline">
        <div className="timeline-bar">
          {items.map((item, place) => (
            <span
              key={place}
              title={[t(stateKey(item.state)), timesOf(item), item.taskTitle].filter(Boolean).join(' · ')}
              style={{
                left: `${blocks[place]?.left}%`,
                width: `${blocks[place]?.width}%`,
                backgroundColor: stateColors[item.state],
                opacity: item.state === 'Working' && !item.isPortalOpen ? 0.7 : 1,
              }}
            />
          ))}
        </div>
        <div className="timeline-hours" aria-hidden="true">
          {hours.map(({ hour, left }) => (
            <span key={hour} style={{ left: `${left}%` }}>
              {String(hour).padStart(2, '0')}
            </span>
          ))}
        </div>
      </div>
      <div className="timeline-legend">
        {legend.map(({ state }) => (
          <StateBadge key={state} state={state} />
        ))}
      </div>
      <ActivityTable
        columns={[
          { label: t('activity.state') },
          { label: t('activity.task') },
          { label: `${t('activity.from')}–${t('activity.to')}` },
          { label: t('activity.online'), isFigure: true },
        ]}
      >
        {items.map((item, place) => (
          <tr key={place}>
            <td>
              <StateBadge state={item.state} />
              {item.isPortalOpen && <span className="timeline-portal">{t('activity.inPortal')}</span>}
            </td>
            <td className={item.taskTitle ? 'is-long' : undefined}>
              {item.taskTitle ? `#${item.taskId} ${item.taskTitle}` : '–'}
            </td>
            <td className="timeline-times">{timesOf(item)}</td>
            <td className="is-figure">{fmtMinutes(item.minutes)}</td>
          </tr>
        ))}
      </ActivityTable>
    </div>
  );
}
