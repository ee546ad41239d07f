import { lateComponent } from '@/core/controls/display/lateComponent';

// What the other areas may use of the reports.
export const TaskDueAgeSummary = lateComponent(
  async () => (await import('./report/dues/TaskDueAgeSummary')).TaskDueAgeSummary,
);
