/*
 * Reads the user's level and points and draws them against the five tiers three times: as a row of
 * levels, as the name of the next tier and as a track of badges. Levels count from 1 and tiers
 * from index 0, so the order of the tiers is what ties a level to its name and pictures. A failed
 * read replaces all of this with a notice.
 */
import { Clock } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { getMyBadges } from '@/core/api/reportService';
import { asset } from '@/core/files/asset';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import './MyBadges.css';

/** There are pictures of three badges; the two highest tiers borrow one. */
const tiers = [
  { name: 'bronze', badge: 'bronze', next: 'Silver' },
  { name: 'silver', badge: 'silver', next: 'Gold' },
  { name: 'gold', badge: 'gold', next: 'Platinum' },
  { name: 'platinum', badge: 'bronze', next: 'Diamond' },
  { name: 'diamond', badge: 'silver', next: 'Nothing more' },
] as const;

/** The way from bronze to diamond. */
export function MyBadges() {
  const { t } = useTranslation();
  const read = useLatestRead('badge', async () => (await getMyBadges())?.data);
  // These defaults hold until the read is done, so the card starts at bronze with 0 points.
  const { level = 1, point = 0 } = read.data || {};
  // Takes a tier counted from 1. At level 3 the first two are completed, the third is current and
  // the last two are ahead; the track below fills the current one as well, so three.
  const stateOf = (tier: number) => (tier === level ? 'current' : tier < level ? 'completed' : 'ahead');
  // The lowest tier would be wrong for most.
  if (read.failed)
    return (
      <section className="card earlier-card">
        <h2>{t('countTile.myBadges')}</h2>
        <ReadFailed retry={() => void read.reload()} />
      </section>
    );
  // The next tier is looked up at level - 1: level 2 finds silver and so names Gold. A level
  // outside the five tiers leaves the name empty instead of throwing.
  return (
    <section className="card earlier-card my-badges">
      <h2>{t('countTile.myBadges')}</h2>
      <ol className="badge-levels">
        {tiers.map(({ name }, index) => (
          <li key={name} className={stateOf(index + 1)}>
            <img src={asset(`media/image/level-${name}.svg`)} alt="" />
            {t(`countTile.${name}Level`)}
          </li>
        ))}
      </ol>
      <div className="badge-next">
        <p>
          <small>{t('countTile.yourNextTier')}</small>
          {tiers[level - 1]?.next} to Complete
        </p>
        <p>
          <Clock size={16} aria-hidden />
          {point} {t('countTile.points')}
        </p>
      </div>
      <ol className="badge-track">
        {tiers.map(({ name, badge }, index) => (
          <li key={name} className={level >= index + 1 ? 'filled' : undefined} tabIndex={0}>
            <span role="tooltip">
              <img src={asset(`media/image/badge-${badge}.svg`)} alt="" />
              {t(`countTile.${name}`)}
            </span>
          </li>
        ))}
      </ol>
    </section>
  );
}
