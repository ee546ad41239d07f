/*
 * Gives the summary bar its PDF, CSV and WhatsApp handlers and the busy flags of the first two.
 * All three pass through useSaveWhenRead with the state of the read and do nothing without a
 * summary. The two files are made inside save, which reports failures; the message opens an
 * address or, if it is too long for one, goes to the clipboard.
 */
import { useTranslation } from 'react-i18next';
import { saveCsv } from '@/core/files/csv';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { saveBlobAsFile } from '@/core/files/saveBlobAsFile';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import { getUserFullName, getUserName } from '@/core/session/loginStore';
import { makeSummaryPdf } from './makeSummaryPdf';
import type { ShownSummary } from './summaryParts';
import { summaryCsvLines } from './summaryCsv';
import { whatsAppAddress, whatsAppSummary } from './whatsAppSummary';

/** Three ways out of the summary, all made of what was read, with the period for which it was read. */
export function useSummaryExports(
  shown: ShownSummary | undefined,
  { loading, failed }: { loading: boolean; failed: boolean },
) {
  const read = { loading, failed, isNamed: true };
  const { t } = useTranslation();
  // One guard for each kind of file, so a PDF being made doesn't hold up a CSV.
  const pdf = useOneAtATime();
  const csv = useOneAtATime();

  const save = async (action: () => unknown) => {
    try {
      // Awaited so that a rejected promise lands in the catch below just like a direct throw.
      await action();
    } catch (error) {
      logFailure('The summary could not be saved:', error);
      showErrorToast(t('records.fileNotMade'));
    }
  };

  const handleExportPdf = useSaveWhenRead(
    read,
    () =>
      shown &&
      pdf.run(() =>
        save(async () => {
          const userName = getUserFullName() || getUserName() || '';
          // Runs in a worker, so the summary is copied over to it and must hold plain data.
          const file = await makeSummaryPdf({ ...shown, userName });
          saveBlobAsFile(file, `work-summary-${shown.fromDate}.pdf`);
        }),
      ),
  );

  // The lines are built inside save, so an error while building them is reported too.
  const handleExportCsv = useSaveWhenRead(
    read,
    () =>
      shown &&
      csv.run(() => save(() => saveCsv(`work-summary-${shown.fromDate}.csv`, summaryCsvLines(shown.bucket)))),
  );

  const handleWhatsApp = useSaveWhenRead(read, async () => {
    if (!shown) return;
    const text = whatsAppSummary(shown);
    const address = whatsAppAddress(text);
    // No address means that the text is too long for one.
    if (address) {
      window.open(address, '_blank', 'noopener,noreferrer');
      return;
    }
    try {
      // The browser may refuse the clipboard; the user then learns that the text was too long to
      // send.
      await navigator.clipboard.writeText(text);
      showSuccessToast(t('records.summaryCopied'));
    } catch {
      showErrorToast(t('records.summaryTooLong'));
    }
  });

  return {
    handleExportPdf,
    handleExportCsv,
    handleWhatsApp,
    pdfLoading: pdf.busy,
    csvLoading: csv.busy,
  };
}
