/*
 * Draws a play button under the translated name for starting, and leaves what a click does to the
 * caller.
 */
import { useTranslation } from 'react-i18next';
import { TimerButton } from './TimerButton';
import { PlayIcon } from './TimerIcons';

export function PlayIconButton({ onClick }: { onClick: () => void }) {
  const { t } = useTranslation();
  return (
    <TimerButton look="play" name={t('buttons.startTimer')} onClick={onClick}>
      <PlayIcon />
    </TimerButton>
  );
}
