/*
 * Gives the two buttons that step a calendar back and forward; both only choose a translated label
 * and an icon, and leave the drawing to one shared button. The icon is hidden from screen readers,
 * so the label is its only name.
 */
import { CircleArrowLeft, CircleArrowRight, type LucideIcon } from 'lucide-react';
import type { MouseEventHandler } from 'react';
import { useTranslation } from 'react-i18next';

interface Props {
  onClick: MouseEventHandler<HTMLButtonElement>;
  className?: string;
}

export function PrevButton(props: Props) {
  const { t } = useTranslation();
  return <StepButton {...props} label={t('common.previous')} Icon={CircleArrowLeft} />;
}

export function NextButton(props: Props) {
  const { t } = useTranslation();
  return <StepButton {...props} label={t('common.next')} Icon={CircleArrowRight} />;
}

const StepButton = ({
  onClick,
  className = '',
  label,
  Icon,
}: Props & { label: string; Icon: LucideIcon }) => (
  <button type="button" className={`icon-button ${className}`} aria-label={label} onClick={onClick}>
    <Icon size={22} strokeWidth={1.5} aria-hidden />
  </button>
);
