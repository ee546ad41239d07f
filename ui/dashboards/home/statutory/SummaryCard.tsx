import { toneClass, type Tone } from '../../shared/tokens';

interface Props {
  label: string;
  /** None until it is read; the card keeps its height. */
  value?: number;
  tone: Tone;
  sub?: string;
}

export const SummaryCard = ({ label, value, tone, sub }: Props) => (
  <div className={`card deadline-card ${toneClass(tone)}`}>
    <span className="deadline-card-label">{label}</span>
    <small>{sub ?? '\u00a0'}</small>
    <strong>{value ?? '\u00a0'}</strong>
  </div>
);
