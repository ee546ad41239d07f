/*
 * Fetches the workbook of one report and period, saves it and shows a toast for the outcome. A
 * reply may carry an error message in place of a workbook, so its body is examined before anything
 * is saved.
 */
import i18next from 'i18next';
import { desktop } from '@/core/desktop/desktopBridge';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { errorMessageFromBlob, fileNameFromDisposition } from '@/core/files/download';
import { saveBlobAsFile } from '@/core/files/saveBlobAsFile';
import { logFailure } from '@/core/log/logFailure';
import { downloadInvoiceReport, type GstReturnPeriod } from '../invoices/invoiceService';
import type { InvoiceReportDefinition } from './invoiceReportDefinitions';

/**
 * Serves when the reply names no file. A quarter wins over a month: the prefix GSTR3B gives
 * GSTR3B-2025-Q4.xlsx for quarter 4 of 2025 and GSTR3B-2026-1.xlsx for January 2026.
 */
const fileNameOf = (prefix: string, { year, month, quarter }: GstReturnPeriod) =>
  `${prefix}-${year}-${quarter ? `Q${quarter}` : month}.xlsx`;

/** Saves the workbook of a period, and says how it went. */
export async function downloadGstReturn(
  { key, endpoint, titleKey, fileNamePrefix }: InvoiceReportDefinition,
  period: GstReturnPeriod,
): Promise<void> {
  const failedText = i18next.t('invoiceReports.downloadError');
  try {
    const reply = await downloadInvoiceReport(endpoint, period);
    const refusal = await errorMessageFromBlob(reply?.data);
    // A reply without data fails as well, and an empty refusal text gives way to the general one
    // through ||.
    if (refusal !== undefined || !reply?.data) {
      showErrorToast(refusal || failedText);
      return;
    }
    const given = fileNameFromDisposition(reply.headers['content-disposition']);
    saveBlobAsFile(reply.data, given ?? fileNameOf(fileNamePrefix, period));
    // The desktop window names each saved file itself.
    if (!desktop()) {
      showSuccessToast(i18next.t('invoiceReports.downloadSuccess', { report: i18next.t(titleKey) }));
    }
  } catch (error) {
    logFailure(`The report ${key} could not be downloaded:`, error);
    showErrorToast(failedText);
  }
}
