/*
 * Draws a coloured tile with a count and title above a line of text. Only the upper part is a
 * button; the line below it doesn't react to a press.
 */
import { CircleCheck, MoveRight } from 'lucide-react';
import { toneClass, type Tone } from '../shared/tokens';

interface Props {
  title: string;
  subTitle: string;
  count: number;
  tone: Tone;
  onClick: () => void;
}

export const CountTile = ({ title, subTitle, count, tone, onClick }: Props) => (
  <div className={`count-tile ${toneClass(tone)}`}>
    <button type="button" onClick={onClick}>
      <strong>{count}</strong>
      <span>{title}</span>
      <CircleCheck size={26} aria-hidden />
    </button>
    <p>
      <MoveRight size={14} aria-hidden />
      {subTitle}
    </p>
  </div>
);
