import { toneClass, type Tone } from '../../shared/tokens';

interface Props {
  label: string;
  value: number;
  tone: Tone;
  sub: string;
}

export const SummaryCard = ({ label, value, tone, sub }: Props) => (
  <div className={`card deadline-card ${toneClass(tone)}`}>
    <span className="deadline-card-label">{label}</span>
    <small>{sub}</small>
    <strong>{value}</strong>
  </div>
);
