/*
 * Sends a chosen spreadsheet to the server and turns the reply into toasts and a result for
 * FileImport to show. FileImport builds the form and calls upload; the result it gets back decides
 * whether faults appear and whether the chosen file is cleared. A refusal keeps the file chosen,
 * while a stored import clears it and, if it created something, has the list read again.
 */
import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast, showWarningToast } from '../feedback/toasts';
import { succeeded } from '../http/apiEnvelope';
import { requestIdOf } from '../http/requestIdOf';
import { useWhileShown } from '../hooks/useWhileShown';
import type { HttpReply } from '../http/httpHelper';
import { FileImport } from './FileImport';
import { rowFaults } from './rowFault';
import type { WholeImportReply } from './upload';

interface Props {
  send: (form: FormData, requestId: string) => HttpReply<WholeImportReply>;
  /** Reads the list behind the dialog again. */
  onImported: () => void;
  closeModal: () => void;
  templateUrl: string;
  /** The description, with the link to the template in its middle. */
  texts: Record<
    'about' | 'template' | 'aboutEnd' | 'limit' | 'noFile' | 'upload' | 'done' | 'failed',
    string
  >;
}

/** An import of a file that is filled from a public template and taken whole, or not at all. */
export function TemplateImport({ send, onImported, closeModal, templateUrl, texts }: Props) {
  const { t } = useTranslation();
  const closeThis = useWhileShown(closeModal);
  const upload = async (form: FormData) => {
    // The cast holds because FileImport appends the file as "file" before it calls this.
    const body = (await send(form, requestIdOf(form.get('file') as File)))?.data;
    if (!succeeded(body)) {
      showErrorToast(texts.failed);
      return { faults: rowFaults(body?.errorMessage), unreadColumns: body?.unreadColumns };
    }
    const { created, skipped = 0, unreadColumns } = body ?? {};

    const numbers = [
      t('bulkImportSheet.createdSummary', '{{created}} imported', { created }),
      t('bulkImportSheet.skipped', '{{skipped}} skipped (already exist)', { skipped }),
    ].join(', ');
    // Nothing new was stored, so the list isn't read again and the dialog stays open, but isStored
    // still clears the chosen file.
    if (created === 0) {
      showWarningToast(numbers);
      return { faults: [], unreadColumns, isStored: true };
    }
    showSuccessToast(skipped ? `${texts.done}: ${numbers}` : texts.done);
    onImported();
    // Headings that weren't read keep the dialog open, as closing it would hide the result that
    // names them.
    if (!unreadColumns?.length) closeThis();
    return { summary: numbers, faults: [], unreadColumns, isStored: true };
  };
  return (
    <FileImport
      limit={texts.limit}
      noFileText={texts.noFile}
      actions={[{ label: texts.upload, send: upload }]}
    >
      {texts.about}&nbsp;
      <a href={templateUrl} target="_blank" rel="noopener noreferrer">
        {texts.template}
      </a>{' '}
      {texts.aboutEnd}
    </FileImport>
  );
}
