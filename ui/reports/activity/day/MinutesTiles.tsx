/*
 * Shows one set of minutes twice: as a row of tiles and, below it, as a strip whose pieces are as
 * wide as each state's part of the online time. Both walk the shared tiles list, so they agree in
 * order and colours. Without online time the shares and the strip are left out, as they would
 * divide by zero.
 */
import { useTranslation } from 'react-i18next';
import type { ActivityMinutes } from '@/core/types/activityReport';
import { fmtMinutes, fmtPercent } from '../parts/activityFormats';
import { PRIMARY, stateColors, stateKey, tiles } from '../parts/activityStates';
import { Tile } from './Tile';
import './MinutesTiles.css';

/** The signed-in time and how it divides into states. */
export function MinutesTiles({ minutes }: { minutes: ActivityMinutes }) {
  const { t } = useTranslation();
  // Online is the whole that the shares are taken from: 120 idle minutes of 480 give "25%" on the
  // tile and a piece 25% wide. workingInPortal is only the second line of the online tile and has
  // no piece in the strip.
  const { online, workingInPortal } = minutes;
  return (
    <div>
      <div className="activity-tiles">
        <Tile
          icon="online"
          color={PRIMARY}
          label={t('activity.online')}
          value={fmtMinutes(online)}
          sub={workingInPortal > 0 ? `${t('activity.inPortal')}: ${fmtMinutes(workingInPortal)}` : undefined}
          subIcon="portal"
        />
        {tiles.map(({ state, field, icon }) => (
          <Tile
            key={state}
            icon={icon}
            color={stateColors[state]}
            label={t(stateKey(state))}
            value={fmtMinutes(minutes[field])}
            sub={online > 0 ? fmtPercent(minutes[field] / online) : undefined}
          />
        ))}
      </div>
      {online > 0 && (
        <div className="activity-strip" role="img" aria-label={t('activity.online')}>
          {tiles.map(({ state, field }) => (
            <span
              key={state}
              title={`${t(stateKey(state))}: ${fmtMinutes(minutes[field])}`}
              style={{ width: `${(minutes[field] / online) * 100}%`, backgroundColor: stateColors[state] }}
            />
          ))}
        </div>
      )}
    </div>
  );
}
