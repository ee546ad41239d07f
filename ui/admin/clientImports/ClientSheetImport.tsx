/*
 * Wraps FileImport for spreadsheets that can be validated before they are imported. Both buttons
 * share one sending function that differs only in its dry-run flag; it turns the server's summary
 * into a line of text, a list of refused rows and the unread columns for FileImport to show. A
 * real import also raises a toast, and closes the dialog when there is nothing left to read. The
 * template download stands apart and reports its own failures.
 */
import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { FileImport, type ImportResult } from '@/core/files/FileImport';
import { saveBlobAsFile } from '@/core/files/saveBlobAsFile';
import { useWhileShown } from '@/core/hooks/useWhileShown';
import { succeeded } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import type { ImportSummary } from '@/core/types/client';
import './ClientSheetImport.css';

interface Props {
  description: string;
  templateFileName: string;
  /** Rejects on failure. */
  downloadTemplate: () => HttpReply<Blob>;
  /**
   * With dryRun set the rows are to be checked only; the same form is sent either way.
   */
  upload: (form: FormData, dryRun: boolean) => HttpReply<ImportSummary>;
  closeModal: () => void;
}

/** An import whose file can be checked first, and which names the rows it refused. */
export function ClientSheetImport({
  description,
  templateFileName,
  downloadTemplate,
  upload,
  closeModal,
}: Props) {
  const { t } = useTranslation();
  // Does nothing once this component is unmounted. An upload may be answered after the user has
  // closed the dialog, and a plain closeModal would then close whichever dialog is open by that
  // time.
  const closeThis = useWhileShown(closeModal);

  const saveTemplate = async () => {
    try {
      const bytes = (await downloadTemplate())?.data;
      // A reply without data is thrown into the catch below, so it is logged and reported like a
      // rejected download.
      if (!bytes) throw new Error('no bytes');
      saveBlobAsFile(bytes, templateFileName);
    } catch (error) {
      logFailure('The template could not be read:', error);
      showErrorToast(t('bulkImportSheet.templateError', 'Unable to download the template'));
    }
  };

  // Takes the flag first and returns the handler that FileImport calls with the form, so
  // send(true) and send(false) make the two buttons' actions.
  const send =
    (dryRun: boolean) =>
    async (form: FormData): Promise<ImportResult | undefined> => {
      const summary = (await upload(form, dryRun))?.data;
      // A missing reply and one marked as failed end the same way: the server's message or the
      // general text is shown, and undefined tells FileImport that there is no result.
      if (!summary || !succeeded(summary)) {
        showErrorMessages(summary?.errorMessage, t('bulkImportSheet.failed', 'Failed, please try again'));
        return undefined;
      }
      // The defaults let a reply leave out what doesn't apply, such as created after a check.
      // Without them the comparisons and errors.length below would meet undefined.
      const { created = 0, valid = 0, skipped = 0, errors = [], unreadColumns } = summary;
      if (!dryRun) {
        showSuccessToast(t('bulkImportSheet.success', 'Imported: {{count}}', { count: created }));
        // Refused rows and unread columns are shown inside the dialog, so it closes only when
        // there are neither. Skipped rows alone do not keep it open.
        if (errors.length === 0 && !unreadColumns?.length) closeThis();
      }
      // The wording follows the reply's own dryRun, not the flag that was sent. A check with valid
      // 3, skipped 1 and two errors reads "3 row(s) are ready to import, 1 skipped (already
      // exist), 2 with errors"; the parts for skipped rows and errors drop out at zero.
      return {
        summary: (
          <>
            {summary.dryRun
              ? t('bulkImportSheet.validSummary', '{{valid}} row(s) are ready to import', { valid })
              : t('bulkImportSheet.createdSummary', '{{created}} imported', { created })}
            {skipped > 0 &&
              `, ${t('bulkImportSheet.skipped', '{{skipped}} skipped (already exist)', { skipped })}`}
            {errors.length > 0 && (
              <>
                ,{' '}
                <span className="sheet-import-errors">
                  {t('bulkImportSheet.errorCount', '{{count}} with errors', { count: errors.length })}
                </span>
              </>
            )}
          </>
        ),
        faults: errors,
        unreadColumns,
      };
    };

  return (
    <FileImport
      limit={t('bulkImportSheet.max', 'Maximum 2000 rows per file')}
      accept=".xlsx"
      noFileText={t('bulkImportSheet.noFile', 'Please select the spreadsheet')}
      rowLabel={t('bulkImportSheet.row', 'Row')}
      faultLabel={t('bulkImportSheet.error', 'Error')}
      actions={[
        {
          label: t('bulkImportSheet.validate', 'Validate only'),
          type: 'outline-primary',
          send: send(true),
        },
        { label: t('bulkImportSheet.upload', 'Upload & Import'), send: send(false) },
      ]}
    >
      {description}&nbsp;
      <button type="button" className="link-button" onClick={() => void saveTemplate()}>
        {t('bulkImportSheet.download', 'Download the template')}
      </button>
      , {t('bulkImportSheet.fill', 'fill it in and upload it here.')}
    </FileImport>
  );
}
