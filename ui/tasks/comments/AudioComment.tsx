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
  /** A recording made before a look at another tab. */
  begun?: Blob;
  /** Told what is recorded and not uploaded, also of what was being recorded when the screen was left. */
  onKeep?: (sound: Blob | undefined) => void;
  /** Told whether closing would lose something spoken. */
  onSpoken?: (isHeld: boolean) => void;
}

/** Records a voice note, plays it back and uploads it. */
export const AudioComment = memo(function AudioComment({
  taskId,
  onAudioUploaded,
  begun,
  onKeep,
  onSpoken,
}: Props) {
  const { t } = useTranslation();
  const [recording, setRecording] = useState(begun);
  const hold = (sound: Blob | undefined) => {
    onKeep?.(sound);
    setRecording(sound);
  };
  const [isUploading, setUploading] = useState(false);
  /** Plays it from memory. */
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    if (!recording) return undefined;
    const made = URL.createObjectURL(recording);
    setAddress(made);
    return () => URL.revokeObjectURL(made);
  }, [recording]);

  const upload = async () => {
    if (!recording?.size) return showErrorToast(t('audioComment.uploadErrorToast'));
    if (!taskId) return showErrorToast(t('audioComment.taskErrorToast'));
    setUploading(true);
    try {
      const url = (await uploadAudioComment(recording, taskId))?.data?.url;
      if (!url) return showErrorToast(t('audioComment.failedErrorToast'));
      showSuccessToast(t('audioComment.uploadSuccessToast'));
      void onAudioUploaded(url);
      hold(undefined);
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
        onRecorded={hold}
      />
    );
  }
  return (
    <div className="audio-comment-row">
      {address && <VoicePlayer src={address} />}
      <DeleteIconButton
        ariaLabel={t('buttons.deleteRecording')}
        title={t('buttons.deleteRecording')}
        width={20}
        height={20}
        color="var(--colour-danger)"
        disabled={isUploading}
        onClick={() => hold(undefined)}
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
