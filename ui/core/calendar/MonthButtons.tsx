import { CircleArrowLeft, CircleArrowRight } from 'lucide-react';
import type { MouseEventHandler } from 'react';

interface Props {
  onClick: MouseEventHandler<HTMLButtonElement>;
  className?: string;
}

export const PrevButton = ({ onClick, className = '' }: Props) => (
  <button type="button" className={`icon-button ${className}`} aria-label="Previous" onClick={onClick}>
    <CircleArrowLeft size={22} strokeWidth={1.5} aria-hidden />
  </button>
);

export const NextButton = ({ onClick, className = '' }: Props) => (
  <button type="button" className={`icon-button ${className}`} aria-label="Next" onClick={onClick}>
    <CircleArrowRight size={22} strokeWidth={1.5} aria-hidden />
  </button>
);
