import { PlayIcon } from './TimerIcons';
import './TaskTimer.css';

export function PlayIconButton({ onClick }: { onClick: () => void }) {
  return (
    <button
      type="button"
      className="timer-button timer-button-play"
      aria-label="Start timer"
      title="Start timer"
      onClick={onClick}
    >
      <PlayIcon />
    </button>
  );
}
