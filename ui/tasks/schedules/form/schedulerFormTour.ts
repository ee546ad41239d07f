/*
 * Holds the steps of a tour through the schedule form as plain data. Each step ties a title and a
 * description to an anchor, and a small builder fills in the placement that the steps share.
 */
import type { TourStep } from '@/core/tour/startTour';

/**
 * A step stands below its anchor unless a side is given, and is aligned to the start either way.
 * So an entry names a side only where it differs, as the day range and the reminders do with
 * "top".
 */
const step = (
  anchor: string,
  title: string,
  description: string,
  side: TourStep['side'] = 'bottom',
): TourStep => ({ anchor, title, description, side, align: 'start' });

/**
 * The texts are written out here in English, not looked up by catalogue key.
 */
export const FORM_STEPS: readonly TourStep[] = [
  step(
    'tsf-title',
    'Task Title Prefix',
    "The name that every generated task begins with. The client's name is added to it.",
  ),
  step(
    'tsf-title-postfix',
    'Title Postfix',
    'Choose whether the current or the previous month and year stand behind the title.',
  ),
  step('tsf-period', 'Schedule Period', 'Tasks are generated between these two dates.'),
  step('tsf-project', 'Project', 'Every generated task is linked to this project.'),
  step('tsf-client-group', 'Client Group', 'Choose a group to add all its clients to the list below.'),
  step('tsf-client', 'Clients', 'Each client chosen here gets one task on every run.'),
  step(
    'tsf-day-range',
    'Start Day & Due Day',
    'The days of the month on which a generated task starts and is due.',
    'top',
  ),
  step(
    'tsf-create-before',
    'Create Before',
    'How many days before its start day a task is created, so that nobody is taken by surprise.',
  ),
  step(
    'tsf-interval',
    'Interval',
    'Every month, every quarter, on weekdays of your choice, or in the months that you tick.',
  ),
  step('tsf-assignee', 'Default Assignee', 'Generated tasks are assigned to this user.'),
  step('tsf-reviewer', 'Default Reviewer', 'This user reviews every generated task.'),
  step('tsf-checklist', 'Checklist Template', 'Every generated task starts with the items of this template.'),
  step(
    'tsf-reminders',
    'Client Reminders',
    'Clients are reminded by e-mail of each generated task, and by WhatsApp where your firm has it.',
    'top',
  ),
];
