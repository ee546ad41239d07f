/*
 * A stateless icon button that passes each click on to the dashboard. The owner's isRefreshing
 * also disables it, so a second click can't start another read while one is still running.
 */
import { RotateCw } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import './shared.css';

interface Props {
  onRefresh: () => void;
  isRefreshing: boolean;
}

/** Reads the figures of a dashboard again; its arrow turns meanwhile. */
export function RefreshButton({ onRefresh, isRefreshing }: Props) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      className="icon-button dash-refresh"
      title={t('dashboard.refresh')}
      aria-label={t('dashboard.refresh')}
      disabled={isRefreshing}
      onClick={() => onRefresh()}
    >
      <RotateCw size={15} aria-hidden className={isRefreshing ? 'turned' : undefined} />
    </button>
  );
}
