/*
 * Lists the stops of the register's guided tour in the order in which useTaskListTour hands them
 * to the tour. That hook puts "taskListTour." before both text names, translates them, and fills
 * in "bottom" where a row has no side. Only the last four stops name a side, "top". The anchors
 * have to match the marks on the page's elements, which no type checks here.
 */
import type { TextKey } from '@/catalogue/textKey';
import type { TourStep } from '@/core/tour/startTour';

/**
 * Takes undefined and null out of the tour's own type, so that a row cannot leave its alignment
 * open.
 */
type Align = NonNullable<TourStep['align']>;
/**
 * Keeps the catalogue keys that begin with "taskListTour." and cuts that prefix off:
 * "taskListTour.introTitle" becomes "introTitle". A misspelt name in the table, or a text removed
 * from the catalogue, thus fails the type check.
 */
type TourText =
  Extract<TextKey, `taskListTour.${string}`> extends `taskListTour.${infer Name}` ? Name : never;

/** Mark of the element, names of its title and its text, where the text stands along it, and on which side. */
export const tourSteps: [
  anchor: string,
  title: TourText,
  text: TourText,
  align: Align,
  side?: TourStep['side'],
][] = [
  ['tlist-root', 'introTitle', 'intro', 'center'],
  ['tlist-priority', 'priorityTitle', 'priority', 'start'],
  ['tlist-target-range', 'targetRangeTitle', 'targetRange', 'start'],
  ['tlist-completed-range', 'completedRangeTitle', 'completedRange', 'start'],
  ['tlist-count', 'countTitle', 'count', 'end'],
  ['tlist-add-task', 'addTaskTitle', 'addTask', 'end'],
  ['tlist-bulk-import', 'bulkImportTitle', 'bulkImport', 'end'],
  ['tlist-export', 'exportTitle', 'export', 'end'],
  ['tlist-th-id', 'orderTitle', 'order', 'start'],
  ['tlist-filter-row', 'columnFilterTitle', 'columnFilter', 'start'],
  ['tlist-filter-status', 'checkFilterTitle', 'checkFilter', 'start'],
  ['tlist-filter-billing', 'billingFilterTitle', 'billingFilter', 'center'],
  ['tlist-row-title', 'openTaskTitle', 'openTask', 'start'],
  ['tlist-row-contact', 'contactTitle', 'contact', 'start'],
  ['tlist-row-status', 'statusTitle', 'status', 'start'],
  ['tlist-row-assignee', 'assigneeTitle', 'assignee', 'start'],
  ['tlist-row-reviewer', 'reviewerTitle', 'reviewer', 'start'],
  ['tlist-row-tags', 'tagsTitle', 'tags', 'start'],
  ['tlist-row-due', 'dueTitle', 'due', 'center'],
  ['tlist-row-remaining', 'remainingTitle', 'remaining', 'center'],
  ['tlist-row-billing', 'billingTitle', 'billing', 'center'],
  ['tlist-row-fees', 'feesTitle', 'fees', 'center'],
  ['tlist-row-billable', 'billableTitle', 'billable', 'center'],
  ['tlist-row-target', 'datesTitle', 'dates', 'end'],
  ['tlist-row-actions', 'rowActionsTitle', 'rowActions', 'end'],
  ['tlist-legend', 'legendTitle', 'legend', 'start', 'top'],
  ['tlist-page-size', 'pageSizeTitle', 'pageSize', 'start', 'top'],
  ['tlist-range', 'rangeTitle', 'range', 'start', 'top'],
  ['tlist-pager-nav', 'pagerTitle', 'pager', 'end', 'top'],
];
