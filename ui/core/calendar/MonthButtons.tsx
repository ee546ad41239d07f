import { CircleArrowLeft, CircleArrowRight } from 'lucide-react';
import type { MouseEventHandler } from 'react';
import { useTranslation } from 'react-i18next';

interface Props {
  onClick: MouseEventHandler<HTMLButtonElement>;
  className?: string;
}

export const PrevButton = ({ onClick, className = '' }: Props) => {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      className={`icon-button ${className}`}
      aria-label={t('common.previous')}
      onClick={onClick}
    >
      <CircleArrowLeft size={22} strokeWidth={1.5} aria-hidden />
    </button>
  );
};

export const NextButton = ({ onClick, className = '' }: Props) => {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      className={`icon-button ${className}`}
      aria-label={t('common.next')}
      onClick={onClick}
    >
      <CircleArrowRight size={22} strokeWidth={1.5} aria-hidden />
    </button>
  );
};
