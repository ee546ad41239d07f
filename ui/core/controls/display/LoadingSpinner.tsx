import { useTranslation } from 'react-i18next';
import { useIsLate } from '@/core/hooks/useIsLate';
import './LoadingSpinner.css';

interface Props {
  text?: string;
  /** An overlay covers the whole window, "screen" all but the menu and the header. */
  variant?: 'overlay' | 'screen' | 'page' | 'inline';
}

/** Shows that something runs, and after a moment that it still does. */
export function LoadingSpinner({ text, variant = 'overlay' }: Props) {
  const { t } = useTranslation();
  const isLate = useIsLate();
  const shown = text ?? (isLate ? t('common.stillTrying') : undefined);
  return (
    <div className={`spinner spinner-${variant}`} role="status" aria-live="polite" aria-busy="true">
      <div className="spinner-indicator" aria-hidden="true">
        <span className="spinner-halo" />
        <span className="spinner-ring" />
        <svg className="spinner-logo" viewBox="0 0 32 32" focusable="false">
          <path
            className="spinner-logo-shape"
            d="M6 4h6v10.2L21.6 4H29L17.6 15.8 29.4 28H21.6L12 17.9V28H6z"
          />
        </svg>
      </div>
      {shown ? (
        <p className="spinner-text">{shown}</p>
      ) : (
        <span className="visually-hidden">{t('common.loading')}</span>
      )}
    </div>
  );
}
