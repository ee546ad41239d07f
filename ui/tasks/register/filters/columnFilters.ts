import { filterColumns, type FilterKey } from './columns';

/** What is typed and ticked in the header's filter strip. */
export interface TaskListColumnFilters {
  idSearch: string;
  titleSearch: string;
  contactSearch: string;
  /** Typed into the client filter; the server looks for it besides the ticked clients. */
  clientSearch: string;
  clientIds: number[];
  projectIds: number[];
  assigneeIds: number[];
  reviewerIds: number[];
  statusIds: number[];
  tagIds: number[];
  teamIds: number[];
  invoiceStatusId?: number;
  /** True or absent: nobody asks for the tasks that are not billable alone. */
  isBillable?: true;
}

export const emptyColumnFilters: TaskListColumnFilters = {
  idSearch: '',
  titleSearch: '',
  contactSearch: '',
  clientSearch: '',
  clientIds: [],
  projectIds: [],
  assigneeIds: [],
  reviewerIds: [],
  statusIds: [],
  tagIds: [],
  teamIds: [],
};

const fieldsOf: Record<FilterKey, (keyof TaskListColumnFilters)[]> = {
  id: ['idSearch'],
  title: ['titleSearch'],
  contact: ['contactSearch'],
  client: ['clientIds', 'clientSearch'],
  project: ['projectIds'],
  assignee: ['assigneeIds'],
  reviewer: ['reviewerIds'],
  status: ['statusIds'],
  tags: ['tagIds'],
  team: ['teamIds'],
  billing: ['invoiceStatusId'],
  billable: ['isBillable'],
};

export const isColumnFiltered = (filters: TaskListColumnFilters, filterKey: FilterKey): boolean =>
  fieldsOf[filterKey].some((field) => {
    const value = filters[field];
    if (typeof value === 'string') return value.trim() !== '';
    return Array.isArray(value) ? value.length > 0 : value !== undefined;
  });

export const hasAnyColumnFilter = (filters: TaskListColumnFilters): boolean =>
  filterColumns.some((column) => isColumnFiltered(filters, column));
