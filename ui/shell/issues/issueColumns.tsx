/*
 * Defines the grid columns for reported issues. Status and attachments need conversion, so each
 * has a helper that is used twice: by the cell that draws it and by the value getter that gives
 * the grid plain text. Sharing the helper keeps the two in step.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { StatusPill, type StatusPillType } from '@/core/controls/display/StatusPills';
import { safeWebUrl } from '@/core/text/safeHref';
import type { ReportedIssue } from '@/core/types/reportedIssue';

/**
 * The position is the status number: 0 is Open and 3 is Closed. Reordering the entries would
 * relabel existing issues.
 */
const STATUSES: { label: string; type: StatusPillType }[] = [
  { label: 'Open', type: 'danger' },
  { label: 'InProgress', type: 'warning' },
  { label: 'Resolved', type: 'success' },
  { label: 'Closed', type: 'secondary' },
];

/**
 * The comparison with null lets status 0 through, which a truthiness test would lose. A number
 * outside the table is shown as it is: 7 becomes a secondary pill labelled "7".
 */
const statusOf = (status: number | null | undefined) =>
  status == null ? undefined : (STATUSES[status] ?? { label: String(status), type: 'secondary' as const });

/**
 * Gives one name per attachment, in the same order. A second attachment without a file name
 * becomes "File 2".
 */
const namesOf = ({ attachments }: ReportedIssue) =>
  attachments?.map(({ fileName }, index) => fileName || `File ${index + 1}`) ?? [];

const StatusCell = ({ data }: ICellRendererParams<ReportedIssue>) => {
  const status = statusOf(data?.status);
  return status && <StatusPill {...status} />;
};

/**
 * The index of a name is also used to find its attachment's address, so namesOf must not filter or
 * sort.
 */
const AttachmentsCell = ({ data }: ICellRendererParams<ReportedIssue>) =>
  data && (
    <span className="issue-attachments">
      {namesOf(data).map((name, index) => (
        <a
          key={index}
          href={safeWebUrl(data.attachments?.[index]?.fileUrl)}
          target="_blank"
          rel="noreferrer"
          title={name}
        >
          {name}
        </a>
      ))}
    </span>
  );

/** Filters and sorting of the last two columns work on what is shown. */
export const issueColumns = (t: TFunction): ColDef<ReportedIssue>[] => [
  { field: 'issueCode', headerName: t('issue.issueId'), width: 126 },
  { field: 'title', headerName: t('issue.title'), minWidth: 160 },
  { field: 'issueCategory', headerName: t('issue.category'), width: 146 },
  { field: 'description', headerName: t('issue.description'), minWidth: 160 },
  {
    colId: 'attachments',
    headerName: t('issue.attachment'),
    minWidth: 136,
    // The grid works with text such as "board.png, File 2" and not with the attachment objects.
    valueGetter: ({ data }) => data && namesOf(data).join(', '),
    cellRenderer: AttachmentsCell,
  },
  {
    colId: 'status',
    headerName: t('issue.status'),
    width: 140,
    // Yields the label and not the number, so filtering for "Open" finds status 0 and sorting is
    // alphabetical.
    valueGetter: ({ data }) => statusOf(data?.status)?.label,
    cellRenderer: StatusCell,
  },
];
