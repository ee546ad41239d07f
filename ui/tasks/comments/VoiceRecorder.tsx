/*
 * Shows one button while nothing is being recorded, and a row with the time, the level, pause and
 * stop while something is. The recording itself lives in `useVoiceRecorder`; the stream it returns
 * decides which of the two is drawn. Stopping does not hand over the sound here: the hook calls
 * `onRecorded` once the recorder has ended.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import Mic from 'lucide-react/icons/mic';
import Pause from 'lucide-react/icons/pause';
import Play from 'lucide-react/icons/play';
import Square from 'lucide-react/icons/square';
import { showErrorToast } from '@/core/feedback/toasts';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { LevelMeter } from './LevelMeter';
import { RecordingTime } from './RecordingTime';
import { useVoiceRecorder } from './useVoiceRecorder';

interface Props {
  onRecorded: (recording: Blob) => void;
  /**
   * Called from an effect: with false after mounting, then at each change, and again whenever the
   * function itself is a new one. A caller should therefore keep its identity between renders.
   */
  onRecording?: (isRecording: boolean) => void;
}

/** The microphone's controls; hands over one recording. */
export function VoiceRecorder({ onRecorded, onRecording }: Props) {
  const { t } = useTranslation();
  const { stream, isPaused, isOpening, start, togglePause, save } = useVoiceRecorder({
    onRecorded,
    onRefused: () => showErrorToast(t('audioComment.microphoneErrorToast')),
  });

  const isRecording = stream !== undefined;
  useEffect(() => onRecording?.(isRecording), [isRecording, onRecording]);

  // While the microphone is being opened there is no stream yet, so this button stays, but
  // disabled: a second press would open a second stream.
  if (!stream) {
    return (
      <button
        type="button"
        className="button button-outline-primary"
        disabled={isOpening}
        onClick={() => void start()}
      >
        <Mic size={16} aria-hidden />
        {t('buttons.recordNote')}
      </button>
    );
  }
  return (
    <div className="audio-comment-row" role="group" aria-label={t('buttons.recording')}>
      <span className={`audio-comment-dot${isPaused ? ' is-paused' : ''}`} />
      <RecordingTime isPaused={isPaused} />
      <LevelMeter stream={stream} isPaused={isPaused} />
      <IconButton
        title={isPaused ? t('buttons.resumeRecording') : t('buttons.pauseRecording')}
        onClick={togglePause}
      >
        {isPaused ? (
          <Play size={16} fill="currentColor" aria-hidden />
        ) : (
          <Pause size={16} fill="currentColor" aria-hidden />
        )}
      </IconButton>
      <IconButton title={t('buttons.saveRecording')} className="audio-comment-save" onClick={save}>
        <Square size={14} fill="currentColor" aria-hidden />
      </IconButton>
    </div>
  );
}
