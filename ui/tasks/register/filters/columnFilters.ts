import type { TaskListFilters } from '@/core/types/taskListFilters';

const noIds: number[] = [];

export const emptyColumnFilters = {
  idSearch: '',
  titleSearch: '',
  contactSearch: '',
  /** Typed into the client filter; the server looks for it besides the ticked clients. */
  clientSearch: '',
  clientIds: noIds,
  projectIds: noIds,
  assigneeIds: noIds,
  reviewerIds: noIds,
  statusIds: noIds,
  tagIds: noIds,
  teamIds: noIds,
} satisfies TaskListFilters;

/** What is typed and ticked in the header's filter strip. */
export type TaskListColumnFilters = typeof emptyColumnFilters & {
  invoiceStatusId?: number;
  /** True or absent: nobody asks for the tasks that are not billable alone. */
  isBillable?: true;
};
