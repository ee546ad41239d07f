/*
 * Gives the tests of the exports one small team summary: quotes and a rupee sign, a title that
 * looks like a formula, Tamil and Hindi names, zero minutes and an empty list.
 */
import type { DailySummaryTask } from '@/core/types/dailySummary';
import type { ShownSummary } from './summaryParts';

/**
 * The defaults date even a started task as completed, which lets the CSV test see that column left
 * blank.
 */
const task = (id: number, title: string, other: Partial<DailySummaryTask> = {}): DailySummaryTask => ({
  id,
  title,
  statusChangeDate: '2025-03-14T04:30:00Z',
  completedDate: '2025-03-14T04:30:00Z',
  ...other,
});
/** For tests: a day with the odd cases that the exports must bear. */
export const exampleSummary: ShownSummary = {
  scope: 'team',
  fromDate: '2025-03-14',
  toDate: '2025-03-14',
  bucket: {
    completedTasks: [
      task(1, 'Collect ₹500, "urgent"', {
        clientName: 'ஸ்ரீ முருகன்',
        assigneeNames: ['Meera', 'कमल'],
        completedMinutes: 0,
      }),
    ],
    startedTasks: [task(2, '=HYPERLINK("x")', { reviewerNames: ['Arjun'], completedMinutes: 605 })],
    pendingReviewTasks: [],
  },
};
