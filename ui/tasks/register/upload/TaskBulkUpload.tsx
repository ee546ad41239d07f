/*
 * Lets the user fetch a template, send a filled spreadsheet and see the recent uploads. A press on
 * the save button goes through take, which yields the chosen file, then run, which guards against
 * parallel sends, and then upload. Only an accepted file empties the field, reads the list again
 * and tells the parent; a refused one stays chosen for another try. The list comes from
 * useLatestRead, whose reload serves both the accepted upload and the retry button.
 */
import { FileSpreadsheet } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import {
  getBulkUpload,
  getTaskBulkUploads,
  getTaskBulkUploadsTemplate,
  saveTaskBulkUpload,
} from './taskBulkUploadService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { errorMessageFromBlob } from '@/core/files/download';
import { saveBlobAsFile } from '@/core/files/saveBlobAsFile';
import { useChosenFile } from '@/core/files/useChosenFile';
import { localDateFormat, toInstant } from '@/core/format/dates';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { Button } from '@/core/controls/buttons/Button';
import { logFailure } from '@/core/log/logFailure';
import { requestIdOf } from '@/core/http/requestIdOf';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import { openFileUrl } from '@/core/text/openFileUrl';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import './TaskBulkUpload.css';

/**
 * Catches its own failures and reports them by log and toast, so the button can call it without
 * waiting for it or handling an error.
 */
async function downloadTemplate() {
  try {
    const template = (await getTaskBulkUploadsTemplate())?.data;
    // The template is requested as a blob, so an error reply arrives as a blob too. It is searched
    // for a message first; otherwise the error text would be saved under the name of a
    // spreadsheet. Throwing leads both cases into the one catch below.
    if (!template || (await errorMessageFromBlob(template)) !== undefined)
      throw new Error('No template came.');
    saveBlobAsFile(template, 'TaskTemplate.xlsx');
  } catch (error) {
    logFailure('Download failed:', error);
    showErrorToast('Download failed ! Please try again');
  }
}

/**
 * Asks for the file's address at the moment of the click, as the rows of the list are not used for
 * it.
 */
const openUpload = async (id: number) => openFileUrl((await getBulkUpload(id))?.data?.fileUrl);

/** Makes many tasks from a spreadsheet, which the server works through later. */
export function TaskBulkUpload({ onImported }: { onImported: () => void }) {
  const { t } = useTranslation();
  // take shows this text as a warning when nothing is chosen, and then yields no file, so the save
  // button's handler never reaches run.
  const { field, take, clear } = useChosenFile('Please select a file to upload.');
  const {
    data: uploads,
    failed,
    reload,
  } = useLatestRead('uploads', async () => {
    const list = (await getTaskBulkUploads())?.data;
    // Anything but an array becomes undefined, which is kept apart from an empty array: the "no
    // uploads" row needs a length of 0 and does not appear for a list that never came.
    return Array.isArray(list) ? list : undefined;
  });
  // A second press would make every task twice.
  const { busy, run } = useOneAtATime();

  // Runs inside run, so busy disables both the field and the save button until this promise
  // settles.
  const upload = async (file: File) => {
    const form = new FormData();
    // The service expects exactly one part, named "file".
    form.append('file', file);
    // The request id is derived from the file and not made up per press, so the id belongs to the
    // file that is sent.
    const reply = await saveTaskBulkUpload(form, requestIdOf(file));
    // Returning here skips clear, reload and onImported, so after a refusal the same file can be
    // sent again without choosing it anew.
    if (!succeeded(reply?.data))
      return showErrorMessages(reply?.data?.errorMessage, t('bulkImportLead.errorToast'));
    // Success means only that the file was taken; the tasks are made later, so the counts in the
    // list may still be 0 after the reload.
    showSuccessToast('The file uploaded and will process the same soon.');
    clear();
    // Not awaited: the parent is told at once, and the button need not stay disabled until the
    // list is back.
    void reload();
    onImported();
  };

  return (
    <div className="task-upload">
      <h3>Task Bulk Upload</h3>
      <p>
        You can use this to bulk import tasks using the below spreadhseet template. Once you upload the file
        it may take a few minutes to process the same and generate the task. You can see the status of the
        file in the below list.
      </p>
      <div className="task-upload-steps">
        <Button
          type={TaskButtonTypes.PrimaryOutline}
          label="Download Template"
          onClick={() => void downloadTemplate()}
        />
        <input
          ref={field}
          type="file"
          className="form-control"
          aria-label={t('spoken.file')}
          disabled={busy}
        />
        <Button
          label="Save & Generate"
          disabled={busy}
          onClick={() => void take().then((file) => file && run(() => upload(file)))}
        />
      </div>
      <h4>Last 20 Uploads</h4>
      <table>
        <thead>
          <tr>
            <th>File</th>
            <th>Date</th>
            <th>Status</th>
            <th>Created Task</th>
            <th>Failed</th>
          </tr>
        </thead>
        <tbody>
          {uploads?.map(({ id, fileName, createdDate, message, successCount, failedCount }) => (
            <tr key={id}>
              <td>
                <button type="button" title={fileName} onClick={() => void openUpload(id)}>
                  <FileSpreadsheet size={15} strokeWidth={1.5} aria-hidden />
                  <span>{fileName}</span>
                </button>
              </td>
              <td>{localDateFormat(toInstant(createdDate)) || '--'}</td>
              <td>{message}</td>
              <td>{successCount ?? 0}</td>
              <td>{failedCount ?? 0}</td>
            </tr>
          ))}
          {uploads?.length === 0 && (
            <tr>
              <td colSpan={5}>{t('records.noUploads')}</td>
            </tr>
          )}
        </tbody>
      </table>
      {failed && <ReadFailed retry={() => void reload()} />}
    </div>
  );
}
