/*
 * Takes a voice note from recording to upload in two views: the recorder while there is no sound,
 * then a player with buttons to delete or upload. The sound belongs to the comment passed in, so
 * clearing it, by deletion or after an upload, is what brings the recorder back. An upload that
 * fails leaves the sound in place and can be tried again.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { uploadAudioComment } from './taskCommentService';
import type { NewComment } from './useNewComment';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { logFailure } from '@/core/log/logFailure';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { VoicePlayer } from './VoicePlayer';
import { VoiceRecorder } from './VoiceRecorder';
import './AudioComment.css';

interface Props {
  taskId?: number;
  comment: Pick<NewComment, 'sound' | 'setSound' | 'setRecording'>;
  /** Called with the address of each uploaded note. */
  onAudioUploaded: (url: string) => unknown;
}

/** Records a voice note, plays it back and uploads it. */
export function AudioComment({ taskId, comment, onAudioUploaded }: Props) {
  const { t } = useTranslation();
  const { sound, setSound, setRecording } = comment;
  const [isUploading, setUploading] = useState(false);
  /** Plays it from memory. */
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    if (!sound) return undefined;
    // The address keeps the recording in memory until it is revoked. The cleanup does so when
    // another sound takes its place, when it is cleared and when the component unmounts.
    const made = URL.createObjectURL(sound);
    setAddress(made);
    return () => URL.revokeObjectURL(made);
  }, [sound]);

  const upload = async () => {
    // Refuses a recording of zero bytes as well as a missing one.
    if (!sound?.size) return showErrorToast(t('audioComment.uploadErrorToast'));
    if (!taskId) return showErrorToast(t('audioComment.taskErrorToast'));
    setUploading(true);
    try {
      const url = (await uploadAudioComment(sound, taskId))?.data?.url;
      // A reply without an address counts as a failure, since there would be nothing to pass on;
      // the sound stays.
      if (!url) return showErrorToast(t('audioComment.failedErrorToast'));
      showSuccessToast(t('audioComment.uploadSuccessToast'));
      // Not awaited: the note is already uploaded, so the recorder returns without waiting for
      // what the parent does with the address.
      void onAudioUploaded(url);
      setSound(undefined);
    } catch (error) {
      logFailure('Audio upload error', error);
      showErrorToast(t('audioComment.voiceNoteErrorToast'));
    } finally {
      // Runs after the early return for a missing address too, so the buttons don't stay disabled.
      setUploading(false);
    }
  };

  if (!sound) {
    return (
      // It comes back, recording nothing, once the recording is uploaded or deleted.
      <VoiceRecorder onRecording={setRecording} onRecorded={setSound} />
    );
  }
  // The address is set by an effect, after the first render with a sound, so the player has to
  // wait for it.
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
        onClick={() => setSound(undefined)}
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
}
