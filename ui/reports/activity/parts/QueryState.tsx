/*
 * Stands between a read and what it feeds, and shows a spinner, a notice or the children. The
 * tests run in a fixed order, and the first that holds decides: loading, disabled, failed, empty.
 * The caller builds the children's elements before that, so its own code must cope with missing
 * data.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import type { useActivityRead } from '../reads/useActivityRead';
import { stateColors } from './activityStates';
import { IconBadge } from './IconBadge';
import { Notice } from './Notice';

interface Props {
  read: Pick<ReturnType<typeof useActivityRead>, 'loading' | 'disabled' | 'failed' | 'reload'>;
  empty?: boolean;
  children: ReactNode;
}

/** What depends on a read, or why it can't be shown. */
export function QueryState({ read, empty = false, children }: Props) {
  const { t } = useTranslation();
  if (read.loading) return <LoadingSpinner variant="inline" />;
  if (read.disabled)
    return (
      <Notice icon="info" color={stateColors.Paused}>
        {t('activity.disabled')}
      </Notice>
    );
  // Tested before empty, because a first read that fails leaves the caller's list empty as well,
  // and that must not pass for a period without records.
  if (read.failed)
    return (
      <Notice icon="warning" color="var(--colour-danger)">
        {t('activity.loadFailed')}{' '}
        <Button type="outline-primary" label={t('records.tryAgain')} onClick={() => void read.reload()} />
      </Notice>
    );
  if (empty)
    return (
      <div className="activity-empty">
        <IconBadge name="idle" color={stateColors.Locked} size={56} />
        {t('activity.noData')}
      </div>
    );
  return children;
}
