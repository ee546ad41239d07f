import i18next from 'i18next';
import { getTaskFeeReport } from '@/core/api/reportService';
import { showErrorToast } from '@/core/feedback/toasts';
import type { HttpReply } from '@/core/http/httpHelper';
import type { TaskFeeReportRow } from '@/core/types/taskFee';
import { untilEndOf, type ReportFilterValues } from '../filters/reportFilters';

/** The fees of a period; without them the sums would silently be 0, so a failure is said. */
export async function readFees(filters: ReportFilterValues): HttpReply<TaskFeeReportRow[]> {
  const { StartDate, EndDate, clientId, projectId } = filters;
  const reply = await getTaskFeeReport(StartDate, untilEndOf(EndDate), clientId, projectId);
  if (!reply) showErrorToast(i18next.t('records.feesNotLoaded'));
  return reply;
}
