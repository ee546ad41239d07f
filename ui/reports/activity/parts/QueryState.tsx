import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { stateColors } from './activityStates';
import { IconBadge } from './IconBadge';
import { Notice } from './Notice';

interface Props {
  loading: boolean;
  disabled: boolean;
  error: boolean;
  empty?: boolean;
  retry: () => unknown;
  children: ReactNode;
}

/** What depends on a read, or why it can't be shown. */
export function QueryState({ loading, disabled, error, empty = false, retry, children }: Props) {
  const { t } = useTranslation();
  if (loading) return <LoadingSpinner variant="inline" />;
  if (disabled)
    return (
      <Notice icon="info" color={stateColors.Paused}>
        {t('activity.disabled')}
      </Notice>
    );
  if (error)
    return (
      <Notice icon="warning" color="var(--colour-danger)">
        {t('activity.loadFailed')}{' '}
        <Button type="outline-primary" label={t('records.tryAgain')} onClick={() => void retry()} />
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
