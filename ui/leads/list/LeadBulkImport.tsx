/*
 * Imports leads from a chosen spreadsheet and reports what became of its rows. The upload's
 * answer, or what can be learned from its failure, is brought into one reply shape and turned into
 * a result for the file dialog. After a success the list is read again, and the dialog closes only
 * if nothing was left out. A refusal shows its reasons as toasts and leaves the dialog open.
 */
import { isAxiosError } from 'axios';
import i18next from 'i18next';
import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { FileImport, type ImportResult } from '@/core/files/FileImport';
import { rowFaults } from '@/core/files/rowFault';
import { importLeads, type LeadImportReply } from '@/core/files/upload';
import { useWhileShown } from '@/core/hooks/useWhileShown';
import { succeeded } from '@/core/http/apiEnvelope';
import { requestIdOf } from '@/core/http/requestIdOf';
import { isLostAnswer } from '@/core/http/requestIds';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { LeadsImportTemplateFileUrl } from '@/core/settings';

interface Props {
  /** Reads the list behind the dialog again. */
  fetchLeads: () => void;
  closeModal: () => void;
}

/** More would cover the page; the dialog lists them all. */
const MOST_TOASTS = 5;

/**
 * Does not throw on a failed upload: a refusal gives the body of its response, and a failure
 * without one gives undefined.
 */
async function send(form: FormData): Promise<LeadImportReply | undefined> {
  try {
    return (await importLeads(form, requestIdOf(form.get('file') as File)))?.data;
  } catch (error) {
    // Asked before the refusal, because the rows may be stored although no answer came, and the
    // user has to be told so.
    if (isLostAnswer(error)) return { errorMessage: i18next.t('records.maybeStored') };
    return isAxiosError<LeadImportReply>(error) ? error.response?.data : undefined;
  }
}

export function LeadBulkImport({ fetchLeads, closeModal }: Props) {
  const { t } = useTranslation();
  const closeThis = useWhileShown(closeModal);

  const upload = async (form: FormData): Promise<ImportResult | undefined> => {
    const reply = await send(form);
    // Errors of another shape, such as { name: ['x'] }, count as none, so that the message is
    // shown instead.
    const errors = Array.isArray(reply?.errors) ? reply.errors : [];
    const result = {
      summary: reply?.message,
      faults: rowFaults(errors),
      unreadColumns: reply?.unreadColumns,
    };
    if (succeeded(reply)) {
      showSuccessToast(t('bulkImportLead.successToast'));
      // Read again even if some rows were left out, since the others are stored.
      fetchLeads();
      // What was left out has to be seen.
      if (errors.length === 0 && !reply?.unreadColumns?.length) closeThis();
      return { ...result, isStored: true };
    }
    // Without single reasons there is nothing to list, so one text has to do: the message, else
    // the error message, else the translated one.
    if (errors.length === 0) {
      showErrorMessages(reply?.message || reply?.errorMessage, t('bulkImportLead.errorToast'));
      return undefined;
    }
    // Of 8 reasons 5 become toasts, while the result carries all 8.
    errors.slice(0, MOST_TOASTS).forEach((text) => showErrorToast(text));
    return result;
  };

  return (
    <FileImport
      limit={t('bulkImportLead.max')}
      noFileText={t('bulkImportLead.warningToast')}
      actions={[{ label: t('bulkImportLead.uploadImportLeads'), send: upload }]}
    >
      {t('bulkImportLead.desc')}&nbsp;
      <a href={LeadsImportTemplateFileUrl} target="_blank" rel="noopener noreferrer">
        {t('bulkImportLead.download')}
      </a>{' '}
      {t('bulkImportLead.sameFor')}
    </FileImport>
  );
}
