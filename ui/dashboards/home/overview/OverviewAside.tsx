/*
 * Stacks the side column of the overview: expired schedules, leaderboard, badges and the link to
 * the client dashboard. Leaderboard and badges share one condition, so the badges appear only once
 * the leaderboard has entries. The tile and the link do not wait for either read.
 */
import { useTranslation } from 'react-i18next';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Badge, LeaderboardEntry } from '@/core/types/achievements';
import { AchieversLeaderboard } from './AchieversLeaderboard';
import { BadgesTier } from './BadgesTier';
import { AccessClientDashboardLink } from './ClientDashboardLinkButton';
import { ExpiredSchedulersTile } from './ExpiredSchedulersTile';

interface Props {
  /**
   * Existing data wins over a failure, so a failed reload keeps the list. Without data the column
   * shows a notice or a waiting block; an empty list shows neither, and no badges.
   */
  leaderboard: { data?: LeaderboardEntry[]; failed: boolean; reload: () => unknown };
  /**
   * Until this is read the card shows level 1 with 0 points. A failure with nothing read before
   * shows a notice instead.
   */
  badge: { data?: Badge; failed: boolean; reload: () => unknown };
  /** Schedules that ended unnoticed. */
  expired: number;
}

/** Beside the work itself: what is forgotten, who did most, and the way to the clients. */
export function OverviewAside({ leaderboard, badge, expired }: Props) {
  const { t } = useTranslation();
  // Only the leaderboard is unpacked, as its state steers most of the column.
  const { data, failed, reload } = leaderboard;
  return (
    <aside className="overview-column">
      <ExpiredSchedulersTile count={expired} />
      {data && data.length > 0 && (
        <>
          <div data-tour="leaderboard">
            <AchieversLeaderboard data={data} />
          </div>
          <div data-tour="badges-tier">
            {badge.failed && !badge.data ? (
              // The lowest tier would be wrong for most.
              <div className="card badges-tier">
                <h2>
                  {t('dashBoardv2.badges')} & {t('dashBoardv2.tier')}
                </h2>
                <ReadFailed retry={() => void badge.reload()} />
              </div>
            ) : (
              <BadgesTier level={badge.data?.level ?? 1} point={badge.data?.point ?? 0} />
            )}
          </div>
        </>
      )}
      {!data && failed && (
        <ReadFailed isCard text={t('records.leaderboardNotLoaded')} retry={() => void reload()} />
      )}
      {!data && !failed && <div className="dash-waiting overview-waiting" aria-busy="true" />}
      <AccessClientDashboardLink
        featureCode={features.ClientDashboard}
        permission={[permissions.view]}
        hasLegacyPermission={isAdmin()}
      />
    </aside>
  );
}
