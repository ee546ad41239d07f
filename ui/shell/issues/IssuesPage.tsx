/*
 * Lists the issues the user has reported, in a grid under a heading with their count. The read
 * hook supplies the rows and a failed flag; on failure the grid gives way to a message whose retry
 * starts the same read again.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { getMyIssues } from './issueService';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { DataGrid } from '@/core/grid/DataGrid';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { ReportedIssue } from '@/core/types/reportedIssue';
import { RecordHead } from '@/core/records/RecordHead';
import { appRoutes } from '@/core/tables/appRoutes';
import { issueColumns } from './issueColumns';
import './IssuesPage.css';

export function IssuesPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('issue.myReportedIssues'), key: 'issues', link: `#${appRoutes.Issues}` }, true);
  const { data, failed, reload } = useLatestRead('mine', async () => {
    const reply = await getMyIssues();
    // An absent reply stays undefined, while a reply without a model becomes an empty list. This
    // keeps "no answer" apart from "no issues".
    return reply && (reply.data?.model ?? []);
  });
  // The column definitions keep their identity between renders and are rebuilt only when the
  // translation function changes.
  const columns = useMemo(() => issueColumns(t), [t]);
  return (
    <section className="issues-page">
      <RecordHead title={t('issue.myReportedIssues')} count={data?.length} />
      {failed ? (
        <ReadFailed isCard retry={reload} />
      ) : (
        <DataGrid<ReportedIssue> rowData={data} columnDefs={columns} emptyText={t('records.noIssues')} />
      )}
    </section>
  );
}
