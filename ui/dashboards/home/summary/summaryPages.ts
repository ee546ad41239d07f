import { wrapText } from '@/core/documents/wrapText';
import type { DailySummaryBucket, DailySummaryTask } from '@/core/types/dailySummary';
import { fmtDate, fmtDateTime, fmtMinutes } from '../../shared/formats';
import { present } from './summaryParts';

// All in points, on A4.
export const MARGIN = 32;
export const LINE_HEIGHT = 1.35;
export const ROW_PADDING = 4;
export const PAGE_WIDTH = 595 - 2 * MARGIN;
/** A little stays free: the renderer rounds. */
const PAGE_HEIGHT = 841 - 2 * MARGIN - 6;
const TITLE = 60;
const HEADING = 36;

export const columns = [3, 2, 2, 1, 1, 1].map((share, index) => ({
  width: (PAGE_WIDTH * share) / 10,
  /** Stays free at the right. */
  gap: index < 5 ? 4 : 1,
  fontSize: index < 3 ? 9 : 8,
}));

const sections = [
  { list: 'completedTasks', heading: '✓ Completed', dateLabel: ['Completed', 'On'], date: 'completedDate' },
  {
    list: 'startedTasks',
    heading: '▶ Started / In Progress',
    dateLabel: ['Started On'],
    date: 'statusChangeDate',
  },
  {
    list: 'pendingReviewTasks',
    heading: 'Moved to Pending Review',
    dateLabel: ['Submitted', 'On'],
    date: 'statusChangeDate',
  },
] as const;
type Section = (typeof sections)[number];

/** As much of a section's table as stands on one page. */
export interface TablePart {
  section: Section;
  /** None on the pages that go on with a table. */
  heading?: string;
  rows: SummaryRow[];
}

export interface SummaryRow {
  /** Each cell's lines. */
  cells: string[][];
  height: number;
}

const joined = (texts: readonly (string | null | undefined)[], by: string) => present(texts).join(by) || '—';

const cellsOf = (task: DailySummaryTask, date: Section['date']): string[] => [
  task.title,
  joined([task.clientName, task.projectName], ' / '),
  joined([present(task.assigneeNames).join(', '), present(task.reviewerNames).join(', ')], ' | '),
  fmtMinutes(task.completedMinutes),
  fmtDateTime(task[date]),
  fmtDate(task.targetDate),
];

function rowOf(cells: string[][]): SummaryRow {
  const heights = cells.map((lines, index) => lines.length * columns[index]!.fontSize * LINE_HEIGHT);
  return { cells, height: Math.max(...heights) + 2 * ROW_PADDING + 1 };
}

const makeRow = (texts: readonly string[]): SummaryRow =>
  rowOf(
    texts.map((text, index) => {
      const { width, gap, fontSize } = columns[index]!;
      return wrapText(text, width - gap, fontSize);
    }),
  );

/** Its lines are set: only regular letters can be measured. */
export const headOf = ({ dateLabel }: Section): SummaryRow =>
  rowOf([
    ['Task'],
    ['Client / Project'],
    ['Assignees / Reviewers'],
    ['Time Spent'],
    [...dateLabel],
    ['Target Date'],
  ]);

/** Lays the three tables across pages: a heading never stands without its first row, and no row is cut. */
export function fillPages(bucket: DailySummaryBucket): TablePart[][] {
  let page: TablePart[] = [];
  const pages = [page];
  let free = PAGE_HEIGHT - TITLE;
  const turn = () => {
    page = [];
    pages.push(page);
    free = PAGE_HEIGHT;
  };
  for (const section of sections) {
    const tasks = bucket[section.list];
    const rows = tasks.map((task) => makeRow(cellsOf(task, section.date)));
    const head = headOf(section).height;
    if (HEADING + head + (rows[0]?.height ?? 0) > free) turn();
    let part: TablePart = { section, heading: `${section.heading} (${tasks.length})`, rows: [] };
    page.push(part);
    free -= HEADING + head;
    for (const row of rows) {
      if (row.height > free && part.rows.length > 0) {
        turn();
        part = { section, rows: [] };
        page.push(part);
        free -= head;
      }
      part.rows.push(row);
      free -= row.height;
    }
  }
  return pages;
}
