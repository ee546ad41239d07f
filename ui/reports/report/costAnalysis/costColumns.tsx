/*
 * Defines the four columns of the cost table once for both uses: `cell` is what the screen shows
 * and `file` what goes into the CSV under its own fixed English heading.
 */
import type { TFunction } from 'i18next';
import { formatMinutesToTime } from '@/core/format/durations';
import type { ReportColumn } from '../panels/ReportColumn';
import { TaskLinks } from '../panels/TaskLinks';
import type { CostRow } from './costGroups';

/**
 * Rounds to whole rupees and then adds fixed zeros: 1249.6 becomes ₹1250.00.
 */
const costText = ({ totalCost }: CostRow) => `₹${Math.round(totalCost)}.00`;
const timeText = ({ completedMinutes }: CostRow) => formatMinutesToTime(completedMinutes);

export const costColumns = (t: TFunction, openTask: (taskId: number) => void): ReportColumn<CostRow>[] => [
  {
    heading: t('leaveCalender.user'),
    cell: ({ userName }) => userName,
    file: { User: ({ userName }) => userName },
  },
  {
    heading: t('costAnalysisReport.task'),
    // The file has plain text in place of the links; without a title, task 7 is written as "7 | ".
    cell: ({ id, title }) => <TaskLinks id={id} title={title} onOpen={openTask} />,
    file: { Task: ({ id, title }) => `${id} | ${title ?? ''}` },
  },
  { heading: t('columnDefs.time'), isFigure: true, cell: timeText, file: { 'Time(HH:MM)': timeText } },
  {
    heading: t('costAnalysisReport.cost'),
    isFigure: true,
    cell: costText,
    file: { Cost: (row) => ({ asIs: costText(row) }) },
  },
];
