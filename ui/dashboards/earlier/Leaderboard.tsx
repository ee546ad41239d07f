/*
 * Reads the employee leaderboard and draws each entry as a bar whose height is measured against
 * the first entry. An empty answer leaves just the heading, and a failed read adds a notice with a
 * retry.
 */
import { useTranslation } from 'react-i18next';
import { getEmployeeLeaderboard } from '@/core/api/reportService';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';

/** A bar's height in steps of five per cent of the leader's. */
function getPercentile(points: number, most: number): number {
  // Rounded down to a step: 70 points against 90 give floor(15.55) = 15 steps, so 75 per cent. The
  // check on most avoids dividing by zero when nobody has points.
  return most > 0 ? Math.floor((points * 20) / most) * 5 : 0;
}

export function Leaderboard() {
  const { t } = useTranslation();
  const read = useLatestRead('leaderboard', async () => (await getEmployeeLeaderboard())?.data);
  const entries = read.data ?? [];
  // The first entry is taken as the leader, so the list must come with the highest points first; a
  // later, higher entry would exceed 100 per cent.
  const most = entries[0]?.points || 0;
  return (
    <section className="card earlier-card leaderboard">
      <h2>{t('countTile.achieversLeaderboard')}</h2>
      {read.failed && <ReadFailed text={t('records.leaderboardNotLoaded')} retry={read.reload} />}
      {entries.length > 0 && (
        <ol tabIndex={0} aria-label={t('countTile.achieversLeaderboard')}>
          {entries.map(({ user = '', points = 0 }, index) => (
            <li key={index} title={user} style={{ height: `${getPercentile(points, most)}%` }}>
              <span className="dash-chip tone-blue">{points}</span>
              <UserHeadShot name={user} className="head-shot-40" />
            </li>
          ))}
        </ol>
      )}
    </section>
  );
}
