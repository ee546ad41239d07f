/*
 * Lets the user choose one file and hands it to the owner once its type and size pass. The visible
 * button clicks a hidden file input, whose change event runs `take`; a refused file ends in an
 * error toast and `onFileSelect` is not called. Nothing is kept here: the owner passes the picture
 * back as `previewUrl` and reports progress by `isUploading`.
 */
import { useRef, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast } from '@/core/feedback/toasts';
import './FileUploadField.css';

interface Props {
  name?: string;
  id?: string;
  onFileSelect: (file: File) => void;
  previewUrl?: string;
  isUploading?: boolean;
  /** Media types, joined by commas. */
  accept?: string;
  /**
   * Counted in units of 1024 * 1024 bytes, so 2 allows up to 2097152 bytes inclusive.
   */
  maxSizeMB?: number;
}

/** A picture with the button that changes it; refuses other kinds of files and large ones. */
export function FileUploadField({
  name,
  id,
  onFileSelect,
  previewUrl,
  isUploading = false,
  accept = 'image/png,image/jpeg',
  maxSizeMB = 2,
}: Props) {
  const { t } = useTranslation();
  const input = useRef<HTMLInputElement>(null);
  const types = accept.split(',').map((type) => type.trim());

  const take = ({ target }: ChangeEvent<HTMLInputElement>) => {
    // Must be read before the value is emptied, since that empties the input's file list too.
    const file = target.files?.[0];
    // So that the same file can be chosen again.
    target.value = '';
    if (!file) return;
    if (!types.includes(file.type)) {
      // "image/png" is shown as "PNG".
      const names = types.map((type) => type.split('/')[1]?.toUpperCase()).join(', ');
      showErrorToast(t('companyDetails.invalidType', { types: names }));
    } else if (file.size > maxSizeMB * 1024 * 1024) {
      showErrorToast(t('companyDetails.maxSize', { size: maxSizeMB }));
    } else onFileSelect(file);
  };

  const hint = t('companyDetails.uploadLogo');
  return (
    <div className="card file-upload-field">
      <div className="file-upload-preview">
        {previewUrl && !isUploading ? <img src={previewUrl} alt="" /> : <span>&quot;{hint}&quot;</span>}
      </div>
      <input
        ref={input}
        type="file"
        name={name}
        id={id}
        className="visually-hidden"
        tabIndex={-1}
        aria-label={hint}
        accept={accept}
        onChange={take}
      />
      <button
        type="button"
        className="button button-outline-primary"
        aria-busy={isUploading}
        onClick={() => input.current?.click()}
      >
        {isUploading ? t('companyDetails.uploading') : previewUrl ? t('companyDetails.changeLogo') : hint}
      </button>
    </div>
  );
}
