/*
 * Shows one recorded activity of a lead as a card: who made it and when, what was done, the lead's
 * status and the next step. Action, note and next step are left out when empty, whereas the author
 * and status lines are always there.
 */
import { useTranslation } from 'react-i18next';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import { asset } from '@/core/files/asset';
import { localDateFormat, localDateTimeFormat } from '@/core/format/dates';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadActivity } from '@/core/types/lead';

interface Props {
  activity: LeadActivity;
  /**
   * Used to find the name for the activity's status id. An id that isn't among them, as with the
   * empty default, is shown as 'Unknown'.
   */
  statuses?: readonly CrmStatus[];
  /** The first card of the list, whose date stands out. */
  isLast: boolean;
  /**
   * Without this the card has no menu and can only be read.
   */
  onEdit?: (activity: LeadActivity) => void;
}

/**
 * Stands in for a date whose formatted text is empty, so the line doesn't end in nothing.
 */
const UNKNOWN = 'N/A';

/**
 * A date with a calendar icon. The icon's alt text is empty because it only decorates the date
 * beside it.
 */
const Day = ({ date, isStrong = false }: { date?: string | null; isStrong?: boolean }) => (
  <span className={isStrong ? 'lead-activity-day is-strong' : 'lead-activity-day'}>
    <img src={asset('media/svg/calendar.svg')} alt="" width={14} height={14} />
    {localDateFormat(date) || UNKNOWN}
  </span>
);

/**
 * The card keeps no state of its own; editing hands the whole activity back to the caller.
 */
export function ActivityCard({ activity, statuses = [], isLast, onEdit }: Props) {
  const { t } = useTranslation();
  const { createdBy, createdDate, action, note, leadStatusId, activityDate, nextAction, nextActionDate } =
    activity;
  return (
    <article className="lead-activity">
      {onEdit && <MoreMenuPopout items={[{ label: 'Edit', onClick: () => onEdit(activity) }]} />}
      <p className="lead-activity-author">
        {t('leadActivity.createdBy')} {createdBy} on{' '}
        {localDateTimeFormat(createdDate || undefined) || UNKNOWN}
      </p>
      {action && (
        <p>
          <b>{t('leadActivity.action')}</b> {action}
        </p>
      )}
      {note && <p className="lead-activity-note">{note}</p>}
      <p className="lead-activity-line">
        <span>
          {t('leadActivity.status')} {statuses.find(({ id }) => id === leadStatusId)?.name ?? 'Unknown'}
        </span>
        <Day date={activityDate} isStrong={isLast} />
      </p>
      {nextAction && (
        <p className="lead-activity-line lead-activity-next">
          <span>
            <b>{t('leadActivity.nextAction')}</b> {nextAction}
          </span>
          <Day date={nextActionDate} />
        </p>
      )}
    </article>
  );
}
