/*
 * Ranks the first eight entries of a leaderboard it is given, with a medal colour for the top
 * ranks and a bar relative to the first entry. It sorts nothing itself, so the order of the data
 * is the ranking. Without entries it renders nothing.
 */
import { useTranslation } from 'react-i18next';
import type { LeaderboardEntry } from '@/core/types/achievements';
import { numberText } from '@/core/format/numberText';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { MEDAL_COLORS } from '../../shared/tokens';
import './achievements.css';

const SHOWN = 8;

export function AchieversLeaderboard({ data }: { data: readonly LeaderboardEntry[] }) {
  const { t } = useTranslation();
  if (data.length === 0) return null;
  // Taken as the highest score, on which every bar's width rests.
  const leader = data[0]?.points || 0;
  return (
    <section className="card achievers">
      <header className="dash-card-head">
        <h2>{t('countTile.achieversLeaderboard')}</h2>
        <span className="dash-chip tone-grey">YTD Points</span>
      </header>
      <ol>
        {data.slice(0, SHOWN).map(({ user, points }, index) => {
          // Undefined past the end of the medal colours, which leaves the rank unstyled.
          const medal = MEDAL_COLORS[index];
          // With a leader at 240, an entry of 150 gives 62.5 and is rounded to 63 per cent. A
          // leader without points gives 0 instead of a division by zero.
          const share = leader ? Math.round(((points || 0) / leader) * 100) : 0;
          return (
            <li key={index}>
              <span className="achiever-rank" style={medal && { backgroundColor: medal.bg, color: medal.c }}>
                {index + 1}
              </span>
              <span aria-hidden>
                <UserHeadShot name={user} />
              </span>
              <span className="achiever-name" title={user}>
                {user}
              </span>
              <strong>{points && numberText(points)}</strong>
              <span className="dash-bar" aria-hidden>
                <span style={{ width: `${share}%` }} />
              </span>
            </li>
          );
        })}
      </ol>
    </section>
  );
}
