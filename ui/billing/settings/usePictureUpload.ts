/*
 * Sends a chosen picture as form data and reports the result in a toast. The caller supplies the
 * request and what to do with the reply, so the logo and the signature can share the same steps.
 */
import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';

interface Options<R> {
  /** The form has one part, "file". */
  send: (form: FormData) => HttpReply<R>;
  /**
   * Runs only after a reply that succeeded, and before the success toast.
   */
  onStored: (reply: R) => void;
  /**
   * Part of the text keys: "logo" gives "invoiceSettings.logoUploaded" and
   * "invoiceSettings.logoUploadFailed".
   */
  texts: 'logo' | 'signature';
}

/** Stores a chosen picture at once, apart from the rest of the settings. */
export function usePictureUpload<R extends ApiEnvelope>({ send, onStored, texts }: Options<R>) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  const upload = (file: File): void =>
    void run(async () => {
      // Serves both ways to fail: as the fallback for a refusal, and as the whole text when
      // something is thrown.
      const failed = t(`invoiceSettings.${texts}UploadFailed`);
      const form = new FormData();
      form.append('file', file);
      try {
        const reply = (await send(form))?.data;
        if (!succeeded(reply)) return showErrorMessages(reply?.errorMessage, failed);
        onStored(reply!);
        showSuccessToast(t(`invoiceSettings.${texts}Uploaded`));
      } catch (error) {
        logFailure('A picture could not be stored:', error);
        showErrorToast(failed);
      }
    });
  return { upload, isUploading: busy };
}
