/*
 * Reads a lead's activities and lists them, with a spinner before the first answer and a retry
 * when there is nothing to show. A parent that has added something passes another refresh token,
 * which makes the mounted list read again. During that read the old entries stay visible under a
 * cover.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { LoadingCover } from '@/core/controls/display/LoadingCover';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import type { LeadActivity } from '@/core/types/lead';
import { formatLocalDateTime, formatUtcDate } from '@/core/rules/callDays';
import { getLeadCallActivities } from '../leadCallService';
import { translateAction } from '../translateAction';
import { useCallRead } from '../useCallRead';
import './LeadCallActivityHistory.css';

interface Props {
  leadId: number;
  /** Another number: something was added. */
  refreshToken?: number;
}

/** What was done with a lead, as the server lists it. */
export function LeadCallActivityHistory({ leadId, refreshToken = 0 }: Props) {
  const { t } = useTranslation();
  const { data, loading, failed, reload } = useCallRead(leadId, () => getLeadCallActivities(leadId));
  // The token last acted upon. It starts as the first one given, so mounting causes no second read
  // beside that of `useCallRead`; a change from 0 to 1 causes one reload, and a new `reload`
  // function with the same token causes none.
  const shownToken = useRef(refreshToken);
  useEffect(() => {
    if (shownToken.current === refreshToken) return;
    shownToken.current = refreshToken;
    void reload();
  }, [refreshToken, reload]);

  // A failure is looked at only while there is no data, so a reload that fails doesn't replace a
  // list already shown.
  if (!data) {
    return failed ? <ReadFailed retry={() => void reload()} /> : <LoadingSpinner variant="inline" />;
  }
  return (
    <div className="call-history" aria-busy={loading}>
      {data.length === 0 ? (
        <p className="call-history-empty">{t('leadCalls.notes.empty')}</p>
      ) : (
        <ol>
          {data.map((activity) => (
            <li key={activity.id}>
              <p className="call-history-head">
                <b>{translateAction(activity.action, t)}</b>
                <span>
                  {activity.createdBy} · {formatLocalDateTime(activity.activityDate)}
                </span>
              </p>
              {activity.note && <p className="call-history-note">{activity.note}</p>}
              {activity.nextAction && <NextAction {...activity} />}
            </li>
          ))}
        </ol>
      )}
      {loading && <LoadingCover />}
    </div>
  );
}

function NextAction({ nextAction, nextActionDate }: LeadActivity) {
  const { t } = useTranslation();
  // The next action is a calendar day and is formatted by UTC, unlike the activity's time above,
  // which is local. Without a day the colon is left out too.
  const day = formatUtcDate(nextActionDate);
  return (
    <p className="call-history-next">
      {t('leadCalls.columns.nextActionDate')}
      {day && `: ${day}`} — {nextAction}
    </p>
  );
}
