import { TimerButton } from './TimerButton';
import { PlayIcon } from './TimerIcons';

export const PlayIconButton = ({ onClick }: { onClick: () => void }) => (
  <TimerButton look="play" name="Start timer" onClick={onClick}>
    <PlayIcon />
  </TimerButton>
);
