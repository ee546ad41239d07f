/*
 * Lists the stops of the guided tour in the order in which they are handed over. useTaskSheetTour
 * turns each entry into a step and puts "taskSheetTour." before both text names. The anchors recur
 * as data-tour marks in the components, such as 'tsheet-bulkbar' on the bulk bar, so a mark has to
 * be renamed in both places. Some marked elements are drawn only at times, which is why the tour
 * is started with dropMissing.
 */
import type { TextKey } from '@/catalogue/textKey';
import type { TourStep } from '@/core/tour/startTour';

/**
 * The field is optional in TourStep; without undefined in the type, each entry has to name its
 * alignment.
 */
type Align = NonNullable<TourStep['align']>;
/**
 * Cuts the prefix off the catalogue keys at the type level: 'taskSheetTour.introTitle' gives
 * 'introTitle'. A misspelt name in the list below therefore fails to compile.
 */
type TourText =
  Extract<TextKey, `taskSheetTour.${string}`> extends `taskSheetTour.${infer Name}` ? Name : never;

/** Mark of the element, names of its title and its description, and where the text stands along it. */
export const tourSteps: [anchor: string, title: TourText, description: TourText, align: Align][] = [
  ['tsheet-root', 'introTitle', 'intro', 'center'],
  ['tsheet-period', 'periodTitle', 'period', 'start'],
  ['tsheet-search', 'searchTitle', 'search', 'start'],
  ['tsheet-showdone', 'showDoneTitle', 'showDone', 'start'],
  ['tsheet-count', 'countTitle', 'count', 'end'],
  ['tsheet-groupby', 'groupByTitle', 'groupBy', 'end'],
  ['tsheet-stats', 'statsTitle', 'stats', 'center'],
  ['tsheet-stat-overdue', 'overdueTitle', 'overdue', 'start'],
  ['tsheet-stat-today', 'dueTodayTitle', 'dueToday', 'start'],
  ['tsheet-stat-progress', 'inProgressTitle', 'inProgress', 'start'],
  ['tsheet-stat-new', 'newTitle', 'new', 'end'],
  ['tsheet-bulkbar', 'bulkBarTitle', 'bulkBar', 'start'],
  ['tsheet-select-all', 'selectAllTitle', 'selectAll', 'start'],
  ['tsheet-sort', 'sortTitle', 'sort', 'start'],
  ['tsheet-add-client', 'addClientTitle', 'addClient', 'start'],
  ['tsheet-add-project', 'addProjectTitle', 'addProject', 'start'],
  ['tsheet-draft-row', 'draftRowTitle', 'draftRow', 'start'],
  ['tsheet-draft-client', 'draftClientTitle', 'draftClient', 'start'],
  ['tsheet-draft-title', 'draftNameTitle', 'draftName', 'start'],
  ['tsheet-draft-assignee', 'draftAssigneeTitle', 'draftAssignee', 'start'],
  ['tsheet-draft-startDate', 'draftDatesTitle', 'draftDates', 'start'],
  ['tsheet-draft-save', 'draftSaveTitle', 'draftSave', 'end'],
  ['tsheet-group-row', 'groupRowTitle', 'groupRow', 'start'],
  ['tsheet-row-title', 'openTaskTitle', 'openTask', 'start'],
  ['tsheet-row-assignee', 'avatarsTitle', 'avatars', 'start'],
  ['tsheet-row-target', 'targetDateTitle', 'targetDate', 'start'],
  ['tsheet-row-status', 'statusPillTitle', 'statusPill', 'end'],
  ['tsheet-row-actions', 'rowActionsTitle', 'rowActions', 'end'],
  ['tsheet-footer', 'footerTitle', 'footer', 'start'],
];
