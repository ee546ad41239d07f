/*
 * Builds the steps of the guided tour through the package form, in the order of the array. Each
 * anchor repeats a name set in the form, the task list or a task row, so the two must be renamed
 * together.
 */
import type { TFunction } from 'i18next';
import type { TourStep } from '@/core/tour/startTour';

/** Those on the tasks only when the package is saved and has them. */
export function packageFormSteps(t: TFunction, hasTasks: boolean): TourStep[] {
  const align = 'start';
  // A new package gives three steps and a stored one six. The form passes true as soon as the
  // package has an id, because the task section is not drawn before that.
  return [
    {
      anchor: 'spf-name',
      title: 'Package Name',
      description: t('servicePackageFormTour.packageName'),
      side: 'bottom',
      align,
    },
    {
      anchor: 'spf-description',
      title: 'Description',
      description: t('servicePackageFormTour.discription'),
      side: 'bottom',
      align,
    },
    {
      anchor: 'spf-project',
      title: 'Project',
      description: t('servicePackageFormTour.project'),
      side: 'bottom',
      align,
    },
    ...(hasTasks
      ? ([
          {
            anchor: 'spf-task-header',
            title: 'Task List',
            description: t('servicePackageFormTour.taskList'),
            side: 'bottom',
            align,
          },
          {
            anchor: 'spf-task-table',
            title: 'Tasks & Sub Tasks',
            description: t('servicePackageFormTour.taskAndSubtask'),
            side: 'top',
            align,
          },
          {
            anchor: 'spf-task-actions',
            title: 'Task Actions',
            description: t('servicePackageFormTour.taskActions'),
            side: 'left',
            align,
          },
        ] satisfies TourStep[])
      : []),
  ];
}
