/*
 * Opens a side panel with the leads behind one status count, for the same period and owner as the
 * report. The props form the key of the read, and its outcome picks one of four views: loading,
 * failure with a retry, the grid, or a note that there are no leads. In the grid, the date column
 * joins `DayFilterInput`, which supplies the chosen day, with `compareDays`, which holds it
 * against the stored one.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { DialogTypes, SideModal } from '@/core/controls/dialogs/SideModal';
import { localDateFormat, toLocalDate } from '@/core/format/dates';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import { DataGrid } from '@/core/grid/DataGrid';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { LeadReportDetail } from '@/core/types/lead';
import { getLeadActivityReportDetails } from '../leadService';
import { DayFilterInput } from './DayFilterInput';
import { statusColor } from './reportFigures';

interface Props {
  isOpen: boolean;
  /** 0 is a status too: that of the leads without one. */
  statusId?: number;
  statusName?: string;
  /** ISO date-times in UTC. */
  fromDate: string;
  toDate: string;
  /**
   * Undefined means the leads of all owners.
   */
  ownerUserId?: number;
  onClose: () => void;
}

type Cell = ICellRendererParams<LeadReportDetail>;

const StatusCell = ({ data }: Cell) =>
  data && <StatusColourPill color={statusColor(data)} label={data.statusName} />;
/**
 * Changes only what is shown; the filter still compares the stored value.
 */
const ActivityDateCell = ({ value }: Cell) => localDateFormat(value);

/** For the filter: how the stored day lies to the chosen one. */
const compareDays = (chosen: Date, stored: string | null | undefined) => {
  const date = toLocalDate(stored);
  // The grid expects a negative number for a stored day before the chosen one, 0 for the same day
  // and a positive number for a later one. Setting the hours to 0 makes 15:40 on the chosen day
  // equal to it, provided `chosen` is local midnight. `new Date(date)` is a copy, so the parsed
  // date stays as it was. Without a readable date the result is -1, earlier than any choice.
  return date ? new Date(date).setHours(0, 0, 0, 0) - chosen.getTime() : -1;
};

const columnsOf = (t: TFunction): ColDef<LeadReportDetail>[] => [
  { field: 'leadName', headerName: t('columnDefs.name'), minWidth: 160 },
  { field: 'contactPerson', headerName: t('leadActivityReport.detailContactPerson'), minWidth: 130 },
  { field: 'mobile', headerName: t('columnDefs.mobile'), width: 140 },
  { field: 'email', headerName: t('leadActivityReport.detailEmail'), minWidth: 190 },
  {
    field: 'statusName',
    headerName: t('columnDefs.status'),
    width: 150,
    filter: false,
    cellRenderer: StatusCell,
  },
  { field: 'ownerUserName', headerName: t('columnDefs.owner'), minWidth: 130 },
  {
    field: 'activityDate',
    headerName: t('leadActivityReport.detailActivityDate'),
    width: 150,
    filter: 'agDateColumnFilter',
    filterParams: { comparator: compareDays },
    dateComponent: DayFilterInput,
    cellRenderer: ActivityDateCell,
  },
  { field: 'action', headerName: t('leadActivityReport.detailAction'), width: 140 },
  { field: 'note', headerName: t('leadActivityReport.detailNote'), flex: 2, minWidth: 160 },
];

/** The leads behind one count of the report. */
export function LeadActivityDetailDrawer({
  isOpen,
  statusId,
  statusName,
  fromDate,
  toDate,
  ownerUserId,
  onClose,
}: Props) {
  const { t } = useTranslation();
  // Compared with undefined and not tested for truth, since status 0 would otherwise never open.
  const isShown = isOpen && statusId !== undefined;
  // The key contains every input of the read, so another status, period or owner gives another
  // key; while the panel is hidden it is null. The `?? 0` satisfies the type checker, as a shown
  // panel has a status.
  const { data, loading, failed, reload } = useLatestRead(
    isShown ? `${statusId} ${fromDate} ${toDate} ${ownerUserId}` : null,
    async () => (await getLeadActivityReportDetails(fromDate, toDate, statusId ?? 0, ownerUserId))?.data,
  );
  // A new array on each render would make the grid go through its column definitions again.
  const columns = useMemo(() => columnsOf(t), [t]);
  // Has to stay below the hooks, which React must meet in the same order whether the panel is
  // shown or not.
  if (!isShown) return null;
  return (
    <SideModal title={statusName} dialogType={DialogTypes.XL} onClose={onClose}>
      <div className="report-details">
        {loading ? (
          <p className="empty-state">{t('common.loading')}</p>
        ) : failed ? (
          <ReadFailed retry={() => void reload()} />
        ) : data?.length ? (
          <DataGrid<LeadReportDetail>
            rowData={data}
            columnDefs={columns}
            floatingFilter
            height="auto"
            paginationPageSize={25}
          />
        ) : (
          <p className="empty-state">{t('leadActivityReport.detailNoLeads')}</p>
        )}
      </div>
    </SideModal>
  );
}
