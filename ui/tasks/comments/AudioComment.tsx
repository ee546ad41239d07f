import { memo, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { uploadAudioComment } from './taskCommentService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { logFailure } from '@/core/log/logFailure';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { VoicePlayer } from './VoicePlayer';
import { VoiceRecorder } from './VoiceRecorder';
import './AudioComment.css';

interface Props {
  taskId?: number;
  /** Called with the address of each uploaded note. */
  onAudioUploaded: (url: string) => unknown;
  /** Told whether closing would lose something spoken. */
  onSpoken?: (isHeld: boolean) => void;
}

interface Recording {
  sound: Blob;
  /** Plays it from memory. */
  address: string;
}

/** Records a voice note, plays it back and uploads it. */
export const AudioComment = memo(function AudioComment({ taskId, onAudioUploaded, onSpoken }: Props) {
  const { t } = useTranslation();
  const [recording, setRecording] = useState<Recording>();
  const [isUploading, setUploading] = useState(false);
  useEffect(() => recording && (() => URL.revokeObjectURL(recording.address)), [recording]);

  const upload = async () => {
    if (!recording?.sound.size) return showErrorToast(t('audioComment.uploadErrorToast'));
    if (!taskId) return showErrorToast(t('audioComment.taskErrorToast'));
    setUploading(true);
    try {
      const url = (await uploadAudioComment(recording.sound, taskId))?.data?.url;
      if (!url) return showErrorToast(t('audioComment.failedErrorToast'));
      showSuccessToast(t('audioComment.uploadSuccessToast'));
      void onAudioUploaded(url);
      setRecording(undefined);
    } catch (error) {
      logFailure('Audio upload error', error);
      showErrorToast(t('audioComment.voiceNoteErrorToast'));
    } finally {
      setUploading(false);
    }
  };

  if (!recording) {
    return (
      <VoiceRecorder
        // It comes back, recording nothing, once the recording is uploaded or deleted.
        onRecording={onSpoken}
        onRecorded={(sound) => setRecording({ sound, address: URL.createObjectURL(sound) })}
      />
    );
  }
  return (
    <div className="audio-comment-row">
      <VoicePlayer src={recording.address} />
      <DeleteIconButton
        ariaLabel={t('buttons.deleteRecording')}
        title={t('buttons.deleteRecording')}
        width={20}
        height={20}
        color="var(--colour-danger)"
        disabled={isUploading}
        onClick={() => setRecording(undefined)}
      />
      <button
        type="button"
        className="button button-primary audio-comment-upload"
        disabled={isUploading}
        onClick={() => void upload()}
      >
        {isUploading ? <LoadingSpinner variant="inline" /> : t('buttons.uploadAudio')}
      </button>
    </div>
  );
});
