/*
 * Shows for each person how many open tasks stand in each status, are due today or are overdue.
 * The task board around today is read, `countByAssignee` turns it into one summary per person, and
 * a single list of columns serves both the table and the saved file. The status columns come from
 * the lookups, so they are built at each drawing and placed between the fixed ones.
 */
import { addDays, startOfDay } from 'date-fns';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { getTaskBoard } from '@/core/api/taskService';
import { addMonthsTo } from '@/core/format/calendarUnits';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { getUserCompanyId } from '@/core/session/loginStore';
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import type { TaskStatus } from '@/core/types/taskStatus';
import { useTaskLookups } from '@/tasks/door';
import { ExportIconButton } from '../dues/ExportIconButton';
import { exportToCSV } from '../dues/exportToCSV';
import { CountTable, type CountColumn } from '../panels/CountTable';
import { ReportName } from '../panels/ReportName';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import { countByAssignee, type AssigneeSummary } from './countByAssignee';

/**
 * One function gives both the cell and the file's value, so the two cannot differ; only the
 * heading in the file may be another.
 */
const column = (
  heading: string,
  value: (summary: AssigneeSummary) => string | number,
  colour?: string | null,
  fileHeading = heading,
): CountColumn<AssigneeSummary> => ({ heading, colour, cell: value, file: { [fileHeading]: value } });

const nameColumn = column('Assignee Name', ({ name }) => name);
const dueColumns = [
  column('Due Today', ({ dueToday }) => dueToday, 'var(--tone-amber)'),
  column('Overdue', ({ overdue }) => overdue, 'var(--tone-red)'),
];
/**
 * A status named exactly like one of these is saved with an addition, "Overdue" as "Overdue
 * (status)", while the table keeps its plain name.
 */
const ownHeadings = [nameColumn, ...dueColumns].map(({ heading }) => heading);

/** A firm may call a status "Overdue" too; the file has no colours to tell them apart. */
const statusColumn = ({ name, colorCode }: TaskStatus) =>
  column(
    name,
    ({ byStatus }) => byStatus.get(name) ?? 0,
    colorCode,
    ownHeadings.includes(name) ? `${name} (status)` : name,
  );

/**
 * Today is taken at each call, so a later read moves the period along: on 15 June it runs from 15
 * February to 30 July.
 */
function readAroundToday() {
  const today = startOfDay(new Date());
  return getTaskBoard(addMonthsTo(today, -4), addDays(today, 45), getUserCompanyId(), false, true);
}

/** How each person's open tasks stand. */
export function TaskSummaryReport() {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const read = useReportRead(readAroundToday, []);
  // Due today and overdue depend on the date, so a page left open overnight has to read again.
  useOnNewDay(read.retry);
  // Before the first reply there are no summaries, but the table says that there are no open tasks
  // only once data has come.
  const summaries = useMemo(() => countByAssignee(read.data ?? []), [read.data]);
  const statuses = statusList.filter(({ masterId }) => masterId !== taskMasterStatusEnum.Done);
  const columns = [nameColumn, ...statuses.map(statusColumn), ...dueColumns];
  const save = useSaveWhenRead(read, () => exportToCSV(summaries, 'TaskSummaryReport', columns));
  return (
    <div className="report">
      <div className="report-export">
        <ReportName text={t('report.taskStatusSummary')} />
        <ExportIconButton onClick={save} />
      </div>
      <ReportReadState read={read}>
        <CountTable emptyText={read.data && t('records.noOpenTasks')} columns={columns} rows={summaries} />
      </ReportReadState>
    </div>
  );
}
