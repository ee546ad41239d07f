import { lazy } from 'react';

// What the other areas may use of the reports.
export const TaskDueAgeSummary = lazy(async () => ({
  default: (await import('./report/dues/TaskDueAgeSummary')).TaskDueAgeSummary,
}));
