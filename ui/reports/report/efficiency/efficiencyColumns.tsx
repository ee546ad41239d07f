/*
 * Describes the efficiency report's columns for the page and for the saved file at once. `cell`
 * draws a task on the page, while `file` maps the file's own headings to values, so one column on
 * the page can give none, one or two in the file. Headings on the page go through t; those in the
 * file are fixed English texts.
 */
import type { TFunction } from 'i18next';
import { TaskStatusPill } from '@/core/controls/display/StatusPills';
import { localDateFormat } from '@/core/format/dates';
import { formatMinutesToTime } from '@/core/format/durations';
import type { EfficiencyTaskRow } from '@/core/types/report';
import type { ReportColumn } from '../panels/ReportColumn';
import { ReportDate } from '../panels/ReportDate';
import { TaskLinks } from '../panels/TaskLinks';

/**
 * Used for the cell and for the file, so both carry the same text.
 */
const timeText = ({ completedMinutes }: EfficiencyTaskRow) => formatMinutesToTime(completedMinutes);

export const efficiencyColumns = (
  t: TFunction,
  openTask: (taskId: number) => void,
): ReportColumn<EfficiencyTaskRow>[] => [
  {
    heading: t('teamEfficiencyReport.assignedDate'),
    className: 'is-date',
    cell: ({ startDate }) => <ReportDate text={localDateFormat(startDate)} />,
    file: {},
  },
  {
    heading: t('teamEfficiencyReport.title'),
    cell: ({ id, title }) => <TaskLinks id={id} title={title} onOpen={openTask} />,
    file: { 'Task ID': ({ id }) => id, 'Task Title': ({ title }) => title },
  },
  {
    heading: t('teamEfficiencyReport.client'),
    className: 'is-client',
    cell: ({ clientName }) => clientName,
    file: { 'Client Name': ({ clientName }) => clientName, 'Project Name': ({ projectName }) => projectName },
  },
  {
    heading: t('columnDefs.targetDate'),
    className: 'is-date',
    cell: ({ targetDate }) => <ReportDate text={localDateFormat(targetDate)} />,
    file: { 'Target Date': ({ targetDate }) => localDateFormat(targetDate) },
  },
  {
    heading: t('teamEfficiencyReport.completedDate'),
    className: 'is-date',
    // A task without a completed date shows '--' on the page, while the file gets the bare result
    // of localDateFormat.
    cell: ({ isCompletedOnTime, completedDate }) => (
      <span className={isCompletedOnTime ? 'efficiency-done is-in-time' : 'efficiency-done'}>
        {localDateFormat(completedDate) || '--'}
      </span>
    ),
    file: { 'Completed Date': ({ completedDate }) => localDateFormat(completedDate) },
  },
  { heading: t('columnDefs.time'), isFigure: true, cell: timeText, file: { 'Time Worked': timeText } },
  {
    heading: t('taskForm.status'),
    className: 'is-status',
    // The pill shows the task's own status, but the file has just two words, chosen by whether
    // there is a completed date.
    cell: ({ status, colorCode }) => <TaskStatusPill status={status} statusColor={colorCode} />,
    file: { Status: ({ completedDate }) => (completedDate ? 'Completed' : 'Pending') },
  },
];
