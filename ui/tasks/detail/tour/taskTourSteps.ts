/*
 * Builds the stops of the guided tour from two fixed tables that pair an anchor on the page with
 * the name of its texts. The order of the rows is the order of the tour, and the texts are looked
 * up at each call.
 */
import type { TFunction } from 'i18next';
import type { TextKey } from '@/catalogue/textKey';
import type { TourStep } from '@/core/tour/startTour';

/**
 * Taken from the catalogue's keys: `taskFormTour.projectTitle` gives `project`. A row naming a
 * step without a title text doesn't compile.
 */
type StepName =
  Extract<TextKey, `taskFormTour.${string}Title`> extends `taskFormTour.${infer Name}Title` ? Name : never;
type Place = [side: NonNullable<TourStep['side']>, align: NonNullable<TourStep['align']>];

/**
 * An anchor has to equal a `data-tour` value, as `task-topbar-actions` does in the top bar.
 */
const formSteps: [anchor: string, text: StepName, ...Place][] = [
  ['task-topbar-actions', 'taskActions', 'bottom', 'end'],
  ['task-form-project', 'project', 'right', 'start'],
  ['task-form-client', 'client', 'right', 'start'],
  ['task-form-title', 'title', 'bottom', 'start'],
  ['task-form-status', 'status', 'right', 'start'],
  ['task-form-assignees', 'assignees', 'right', 'start'],
  ['task-form-reviewers', 'reviewers', 'right', 'start'],
  ['task-form-dates', 'dates', 'top', 'start'],
  ['task-form-description', 'description', 'top', 'start'],
  ['task-form-time-block', 'timeBlock', 'top', 'start'],
];

const panelSteps: [anchor: string, text: StepName][] = [
  ['task-rhs-panel', 'panel'],
  ['task-tab-comments', 'comments'],
  ['task-tab-checklist', 'checklist'],
  ['task-tab-timesheet', 'timesheet'],
  ['task-tab-documents', 'documents'],
  ['task-tab-subtasks', 'subtasks'],
  ['task-tab-credentials', 'credentials'],
  ['task-tab-contacts', 'contacts'],
  ['task-tab-activities', 'activities'],
  ['task-tab-messages', 'messages'],
  ['task-tab-risk', 'risk'],
];

/** The stops of the tour in the language of `t`; a task that is not saved yet has no panel to show. */
export function taskTourSteps(t: TFunction, hasTaskId: boolean): TourStep[] {
  // The panel's rows carry no place, as they share one: left, start. With an id that makes 10 + 11
  // = 21 stops.
  const stops = hasTaskId
    ? [...formSteps, ...panelSteps.map(([anchor, text]) => [anchor, text, 'left', 'start'] as const)]
    : formSteps;
  return stops.map(([anchor, text, side, align]) => ({
    anchor,
    title: t(`taskFormTour.${text}Title`),
    description: t(`taskFormTour.${text}`),
    side,
    align,
  }));
}
