/*
 * Shows the company logo and replaces it as soon as a file is picked, with no save button in
 * between. The picked file goes through the one-at-a-time runner to the upload, and a successful
 * upload is followed by a new read of the logo's address, which feeds the preview.
 */
import { useTranslation } from 'react-i18next';
import { useMay } from '@/core/access/useMay';
import { getCompanyLogo, uploadCompanyLogo } from '@/core/company/companyService';
import { Fields } from '@/core/controls/fields/Fields';
import { FileUploadField } from '@/core/controls/fields/FileUploadField';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

const edit = [permissions.edit];

/** Saved by itself, apart from the details. */
export function CompanyLogo() {
  const { t } = useTranslation();
  const { data: logoUrl, reload } = useLatestRead(
    'logo',
    async () => (await getCompanyLogo())?.data?.logoUrl ?? undefined,
  );
  const { busy, run } = useOneAtATime();

  const upload = async (file: File) => {
    const form = new FormData();
    form.append('file', file);
    // A refused upload ends here with the error toast, so the preview keeps the earlier logo.
    if (!succeeded((await uploadCompanyLogo(form))?.data)) {
      return showErrorToast(t('companyDetails.uploadFailed'));
    }
    showSuccessToast(t('companyDetails.uploadSuccess'));
    // Awaited, so the promise given to run settles after the new address has been read.
    await reload();
  };
  const mayEdit = useMay()({ feature: features.Company, permissions: edit });
  return (
    <Fields isReadOnly={!mayEdit}>
      <FileUploadField
        id="logo"
        name="logo"
        previewUrl={logoUrl || undefined}
        isUploading={busy}
        onFileSelect={(file) => void run(() => upload(file))}
      />
    </Fields>
  );
}
