import { addDays, startOfDay } from 'date-fns';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { getTaskBoard } from '@/core/api/taskService';
import { addMonthsTo } from '@/core/format/calendarUnits';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { getUserCompanyId } from '@/core/session/loginStore';
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import { useTaskLookups } from '@/tasks/door';
import { ExportIconButton } from '../dues/ExportIconButton';
import { exportToCSV } from '../dues/exportToCSV';
import { CountTable } from '../panels/CountTable';
import { ReportName } from '../panels/ReportName';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import { countByAssignee } from './countByAssignee';

const NAME = 'Assignee Name';
const TODAY = 'Due Today';
const OVERDUE = 'Overdue';
const fixed = [NAME, TODAY, OVERDUE];

function readAroundToday() {
  const today = startOfDay(new Date());
  return getTaskBoard(addMonthsTo(today, -4), addDays(today, 45), getUserCompanyId(), false, true);
}

/** How each person's open tasks stand. */
export function TaskSummaryReport() {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const read = useReportRead(readAroundToday, []);
  useOnNewDay(read.retry);
  const summaries = useMemo(() => countByAssignee(read.data ?? []), [read.data]);
  const statuses = statusList.filter(({ masterId }) => masterId !== taskMasterStatusEnum.Done);
  const save = useSaveWhenRead(read, () => {
    // A firm may call a status "Overdue" too; under one heading one count would replace the other.
    const columns = statuses.map(({ name }) => ({
      name,
      header: fixed.includes(name) ? `${name} (status)` : name,
    }));
    exportToCSV(
      summaries.map(({ name, byStatus, dueToday, overdue }) => ({
        ...Object.fromEntries(columns.map((column) => [column.header, byStatus.get(column.name) ?? 0])),
        [NAME]: name,
        [TODAY]: dueToday,
        [OVERDUE]: overdue,
      })),
      'TaskSummaryReport',
      [NAME, ...columns.map(({ header }) => header), TODAY, OVERDUE],
    );
  });
  return (
    <div className="report">
      <div className="report-export">
        <ReportName text={t('report.taskStatusSummary')} />
        <ExportIconButton onClick={save} />
      </div>
      <ReportReadState read={read}>
        <CountTable
          emptyText={read.data && t('records.noOpenTasks')}
          nameHeader={NAME}
          columns={[
            ...statuses.map(({ id, name, colorCode }) => ({ key: id, label: name, colour: colorCode })),
            { key: TODAY, label: TODAY, colour: 'var(--tone-amber)' },
            { key: OVERDUE, label: OVERDUE, colour: 'var(--tone-red)' },
          ]}
          rows={summaries.map(({ name, byStatus, dueToday, overdue }) => ({
            name,
            counts: [...statuses.map((status) => byStatus.get(status.name) ?? 0), dueToday, overdue],
          }))}
        />
      </ReportReadState>
    </div>
  );
}
