/*
 * Lets the user pick a picture in a dialog and uploads it. A chosen file is checked for type and
 * size before it enters state, and saving sends whatever file was last accepted. The address in a
 * successful reply goes to onSuccess, and closing is left to the parent; after a refusal or an
 * error the dialog stays open with its file, so the user can try again.
 */
import { useId, useState, type ChangeEvent, type FormEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { AddProfilePic } from '@/core/api/userService';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import './ProfilePictureUpload.css';

/**
 * The limit is inclusive: 52,428,800 bytes pass and 52,428,801 are refused.
 */
const LARGEST_PICTURE = 50 * 1024 * 1024;

interface Props {
  onClose: () => void;
  onSuccess: (profileUrl: string) => void;
}

export function ProfilePictureUpload({ onClose, onSuccess }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const { busy, run } = useOneAtATime();
  const [file, setFile] = useState<File>();

  const onChoose = (event: ChangeEvent<HTMLInputElement>) => {
    // The file must be taken before the input is cleared, since clearing also empties its file
    // list. Clearing has a second effect: picking the same file again still raises a change event.
    const chosen = event.target.files?.[0];
    // The input itself keeps nothing, so that a refused file never stands where the accepted one counts.
    event.target.value = '';
    // Without a chosen file the previously accepted one stays in place.
    if (!chosen) return;
    if (!chosen.type.startsWith('image/')) showWarningToast('Please select an image file');
    else if (chosen.size > LARGEST_PICTURE) showWarningToast('Image size should be less than 50 MB');
    else setFile(chosen);
  };

  // Both the dialog's Save and the form's submit event come through here, so one guard covers
  // both, and busy reflects an upload started either way.
  const save = () =>
    run(async () => {
      if (!file) {
        showWarningToast('Please select an image to upload');
        return;
      }
      try {
        const form = new FormData();
        form.append('file', file);
        // A missing reply gives undefined here and then takes the same path as a reply without
        // success: the "Failed to update" toast. Only a thrown error reaches the catch below.
        const reply = (await AddProfilePic(form))?.data;
        if (reply?.success) {
          showSuccessToast('Profile picture updated successfully');
          onSuccess(reply.profileUrl ?? '');
        } else showErrorToast('Failed to update profile picture');
      } catch (error) {
        logFailure('Error uploading profile picture:', error);
        showErrorToast('An error occurred while uploading the profile picture');
      }
    });

  const onSubmit = (event: FormEvent) => {
    // Native submission would load a new page and lose the dialog; the upload runs through save
    // instead.
    event.preventDefault();
    void save();
  };

  return (
    <ModalPopupV2
      title={t('userPanel.updateProfilePicture')}
      isLoading={busy}
      onOkClick={save}
      onCancelClick={onClose}
    >
      <form className="profile-picture" onSubmit={onSubmit} aria-busy={busy}>
        <label className="form-label" htmlFor={id}>
          {t('profilePicture.profilePicture')}
        </label>
        <div className="profile-picture-choice">
          <input id={id} type="file" accept="image/*" onChange={onChoose} />
          <output className="profile-picture-file">{file?.name}</output>
        </div>
      </form>
    </ModalPopupV2>
  );
}
