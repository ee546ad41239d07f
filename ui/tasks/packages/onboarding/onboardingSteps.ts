/*
 * Lists the steps of the onboarding tour in the order of the form, from package details down to
 * the task table.
 */
import type { TFunction } from 'i18next';
import type { TourStep } from '@/core/tour/startTour';

export function onboardingSteps(t: TFunction): TourStep[] {
  const steps: [anchor: string, title: string, text: string, side: TourStep['side']][] = [
    ['package-info', 'Package Details', t('onboardClient.packageDetails'), 'bottom'],
    ['client', 'Select Client', t('onboardClient.selectClient'), 'right'],
    ['assignee', 'Default Assignee', t('onboardClient.defaultAssignee'), 'right'],
    ['reviewer', 'Default Reviewer', t('onboardClient.defaultReviewer'), 'right'],
    ['dates', 'Start & Target Dates', t('onboardClient.startAndTargetdates'), 'right'],
    ['tasks-header', 'Task List', t('onboardClient.taskList'), 'bottom'],
    ['task-table', 'Task Details', t('onboardClient.taskDetails'), 'top'],
  ];
  // The prefix makes the full anchor: "client" becomes spcc-client, which the form carries as
  // data-tour. Renaming one side alone leaves the step without its element.
  return steps.map(([anchor, title, description, side]) => ({
    anchor: `spcc-${anchor}`,
    title,
    description,
    side,
    align: 'start',
  }));
}
