import type { TextKey } from '@/catalogue/textKey';
import type { Task } from '@/core/types/task';

/** How the form calls the fields of a task. */
export const taskLabels = {
  title: 'taskSheet.colTitle',
  description: 'taskForm.description',
  adminNote: 'taskForm.adminNotes',
  status: 'taskForm.status',
  priorityId: 'taskForm.priority',
  size: 'taskForm.size',
  projectId: 'taskForm.project',
  clientId: 'taskForm.client',
  startDate: 'taskSheet.colStartDate',
  targetDate: 'taskSheet.colTargetDate',
  estimatedMinutes: 'taskForm.estimate',
  completedMinutes: 'taskForm.completed',
  remainingMinutes: 'taskForm.remaining',
  isBillable: 'taskForm.billable',
  invoiceStatusId: 'taskForm.billingStatus',
} as const satisfies Partial<Record<keyof Task, TextKey>>;
