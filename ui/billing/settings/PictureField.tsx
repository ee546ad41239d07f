import type { ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';

interface Props {
  address: string | undefined;
  alt: string;
  note: string;
  /** The button says that the picture is replaced. */
  hasOwn: boolean;
  /** There is nothing yet to which a picture could belong. */
  isUnsaved: boolean;
  isUploading: boolean;
  onChoose: (file: File) => void;
}

/** A picture to choose, or to drop onto its place. */
export function PictureField({ address, alt, note, hasOwn, isUnsaved, isUploading, onChoose }: Props) {
  const { t } = useTranslation();
  const chooser = (label: string, isDisabled: boolean) => (
    <input
      type="file"
      accept="image/png,image/jpeg"
      aria-label={label}
      disabled={isDisabled}
      onChange={({ target }: ChangeEvent<HTMLInputElement>) => {
        const file = target.files?.[0];
        // So that the same file can be chosen again.
        target.value = '';
        if (file) onChoose(file);
      }}
    />
  );
  const action = isUploading
    ? t('invoiceSettings.uploading')
    : t(hasOwn ? 'invoiceSettings.replace' : 'invoiceSettings.upload');
  return (
    <div className="picture-field">
      <div className="picture-drop">
        {address ? (
          <img src={address} alt={alt} />
        ) : (
          <span>{t(isUploading ? 'invoiceSettings.uploading' : 'invoiceSettings.upload')}</span>
        )}
        {chooser(alt, isUploading || isUnsaved)}
      </div>
      <div>
        <p>{note}</p>
        {!isUnsaved && (
          <span className="button button-outline-primary picture-button" aria-busy={isUploading}>
            {action}
            {chooser(`${action} ${alt}`, isUploading)}
          </span>
        )}
      </div>
    </div>
  );
}
