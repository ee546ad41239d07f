import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { getMyIssues } from './issueService';
import { DataGrid } from '@/core/grid/DataGrid';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { ReportedIssue } from '@/core/types/reportedIssue';
import { RecordHead } from '@/core/records/RecordHead';
import { issueColumns } from './issueColumns';
import './IssuesPage.css';

export function IssuesPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('issue.myReportedIssues'), key: 'issues', link: '#/issues' }, true);
  const { data } = useLatestRead('mine', async () => (await getMyIssues())?.data?.model ?? []);
  const columns = useMemo(() => issueColumns(t), [t]);
  return (
    <section className="issues-page">
      <RecordHead title={t('issue.myReportedIssues')} count={data?.length} />
      <DataGrid<ReportedIssue> rowData={data} columnDefs={columns} />
    </section>
  );
}
