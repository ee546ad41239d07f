/*
 * Draws the button that offers a tour; the click event is not handed on to `onClick`.
 */
import { useTranslation } from 'react-i18next';
import { InfoIcon } from '@/core/controls/icons/InfoIcon';
import './TourButton.css';

interface Props {
  onClick: () => void;
  /**
   * The tooltip; the translated default replaces it only when absent, not when empty.
   */
  title?: string;
}

/** Starts the guided tour of a screen; see `startTour`. */
export function TourButton({ onClick, title }: Props) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      className="button button-outline-primary tour-button"
      title={title ?? t('tourButton.title')}
      onClick={() => onClick()}
    >
      <InfoIcon />
      {t('tourButton.tour')}
    </button>
  );
}
