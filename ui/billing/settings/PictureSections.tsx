/*
 * Connects the logo and the signature of a billing company to the upload hook and to the shared
 * picture field. A chosen file goes through `upload` to the service, and the address in the reply
 * is handed to `onStored` together with the company's id. Neither section keeps the address; it
 * comes back from the parent through `address`.
 */
import { useTranslation } from 'react-i18next';
import type { PreviewPart } from './InvoicePreview';
import { uploadBillingLogo, uploadInvoiceSignature } from './invoiceSettingsService';
import { PictureField } from './PictureField';
import { SettingsSection } from './SettingsSection';
import { usePictureUpload } from './usePictureUpload';

interface Props {
  focus: PreviewPart | undefined;
  onFocus: (part: PreviewPart) => void;
  activeId: number;
  isAdding: boolean;
  address: string | undefined;
  hasOwn: boolean;
  /** Told with the company for which the picture was chosen: another one may be shown by then. */
  onStored: (companyId: number, address: string | undefined) => void;
}

export function LogoSection({ focus, onFocus, activeId, isAdding, onStored, ...picture }: Props) {
  const { t } = useTranslation();
  const { upload, isUploading } = usePictureUpload({
    texts: 'logo',
    send: (form) => uploadBillingLogo(activeId, form),
    // The id comes from the same closure as the one in `send`, and a null address becomes
    // undefined to suit `onStored`.
    onStored: ({ logoUrl }) => onStored(activeId, logoUrl ?? undefined),
  });
  // Without a logo of its own, a saved company gets the note about the firm's logo, even if
  // `address` holds a picture to show.
  const note = isAdding ? 'saveFirstForLogo' : picture.hasOwn ? 'logoPngJpg' : 'logoUsesCompany';
  return (
    <SettingsSection
      focus={focus}
      onFocus={onFocus}
      part="logo"
      title={t('invoiceSettings.logo')}
      hint={t('invoiceSettings.logoHint')}
    >
      <PictureField
        {...picture}
        alt={t('invoiceSettings.logo')}
        note={t(`invoiceSettings.${note}`)}
        isUnsaved={isAdding}
        isUploading={isUploading}
        onChoose={upload}
      />
    </SettingsSection>
  );
}

export function SignatureSection({ focus, onFocus, activeId, isAdding, onStored, ...picture }: Props) {
  const { t } = useTranslation();
  const { upload, isUploading } = usePictureUpload({
    texts: 'signature',
    // An id of 0 means that no company is saved yet, so none is named in the request. `onStored`
    // is still told 0, by which the parent knows to keep the address itself.
    send: (form) => uploadInvoiceSignature(form, activeId || undefined),
    onStored: ({ signatureUrl }) => onStored(activeId, signatureUrl ?? undefined),
  });
  return (
    <SettingsSection
      focus={focus}
      onFocus={onFocus}
      part="signature"
      title={t('invoiceSettings.signature')}
      hint={t('invoiceSettings.signatureHint')}
    >
      <PictureField
        {...picture}
        alt={t('invoiceSettings.signatureImage')}
        note={t(`invoiceSettings.${isAdding ? 'saveFirstForSignature' : 'signaturePngJpg'}`)}
        isUnsaved={isAdding}
        isUploading={isUploading}
        onChoose={upload}
      />
    </SettingsSection>
  );
}
