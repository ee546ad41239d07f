import i18next from 'i18next';
import { saveAttachment } from '@/core/api/taskAttachmentService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { requestIdOf } from '@/core/http/requestIdOf';
import { showErrorMessages } from '@/core/http/showErrorMessages';

/** Stores a file as a document of the task; nothing when that failed, which is then on the screen. */
export async function uploadDocument(
  file: File,
  taskId: number,
  doneText = 'Attachment added.',
): Promise<{ id?: number } | undefined> {
  const form = new FormData();
  form.append('file', file);
  const reply = await saveAttachment(form, taskId, requestIdOf(file));
  if (!reply?.data?.success) {
    showErrorMessages(reply?.data?.errorMessage, i18next.t('bulkImportLead.errorToast'));
    return undefined;
  }
  showSuccessToast(doneText);
  return { id: reply.data.model?.id };
}
