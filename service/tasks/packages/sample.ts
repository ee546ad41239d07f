/*
 * Fills the sample company with three packages, their tasks and two onboardings.
 * `addPackageSample` writes from the top down, package, task, sub-task, because each row needs the
 * id of the one above it. It has to run after the clients, projects and tasks of the sample are
 * there: it uses the first two clients and at least one project, and picks existing tasks for the
 * first onboarding.
 */
import { DAY_MS } from '@/core/format/calendarUnits';
import { dayOf } from '../../http/days';
import type { SampleWorld } from '../../shared/sample/SampleWorld';

/**
 * Midnight of the day that lies so many days from now, without a time zone. On 2026-04-15, -30
 * gives 2026-03-16T00:00:00.
 */
const dayIn = (days: number) => `${dayOf(new Date(Date.now() + days * DAY_MS))}T00:00:00`;

/** Each task with its minutes and its sub-tasks. */
type Work = [title: string, minutes: number, subTasks: [string, number][]][];

/**
 * The package test counts on the first entry: its seven tasks in all, and the two sub-tasks under
 * "Set up the books". The last entry has no work, so the sample also shows a package without
 * tasks.
 */
const PACKAGES: [title: string, description: string, work: Work][] = [
  [
    'New company start-up',
    '<p>From the <b>certificate of incorporation</b> to the first return: everything that a new company needs in its first month.</p>',
    [
      [
        'Register for taxes',
        60,
        [
          ['Apply for PAN and TAN', 45],
          ['Apply for GST registration', 90],
        ],
      ],
      [
        'Set up the books',
        120,
        [
          ['Chart of accounts', 60],
          ['Opening balances', 90],
        ],
      ],
      ['Explain the calendar of returns to the client', 30, []],
    ],
  ],
  [
    'Yearly compliance',
    '<p>Returns and audit of one financial year.</p>',
    [
      ['Tax audit', 480, [['Form 3CD', 240]]],
      ['Income tax return', 180, []],
      ['AOC-4 and MGT-7', 120, []],
    ],
  ],
  ['Advice by the hour', '', []],
];

export function addPackageSample({ tables, companyId, clients, projects }: SampleWorld) {
  const packages = PACKAGES.map(([title, description, work], i) => {
    // Projects are dealt out in turn: with two of them, the third package gets the first project
    // again.
    const projectId = projects[i % projects.length]!.id;
    const { id } = tables.packages.add({ companyId, title, description, projectId, currency: 'INR' });
    // Returns the id of the new row, which the sub-tasks need as their parent.
    const add = (name: string, estimatedMinutes: number, parentServicePackageTaskId: number | null) =>
      tables.packageTasks.add({
        servicePackageId: id,
        parentServicePackageTaskId,
        title: name,
        description: '',
        estimatedMinutes,
        order: 1,
      }).id;
    for (const [name, minutes, subTasks] of work) {
      const parentId = add(name, minutes, null);
      subTasks.forEach(([sub, subMinutes]) => add(sub, subMinutes, parentId));
    }
    // The title is all that an onboarding keeps of its package, so the id isn't passed on.
    return title;
  });
  // Two clients have theirs: one with tasks at every stage, one whose tasks were deleted since.
  const tasks = tables.tasks.of(companyId).filter(({ clientId }) => clientId === clients[0]!.id);
  // An onboarding without tasks gets no target date; one with tasks runs from thirty days ago to
  // thirty days ahead.
  const onboard = (title: string, clientId: number, taskIds: number[]) =>
    tables.onboardings.add({
      companyId,
      title,
      clientId,
      startDate: dayIn(-30),
      targetDate: taskIds.length ? dayIn(30) : null,
      taskIds,
    });
  // Takes up to six of the client's tasks; with fewer, `slice` simply returns those there are.
  onboard(
    packages[0]!,
    clients[0]!.id,
    tasks.slice(0, 6).map(({ id }) => id),
  );
  onboard(packages[2]!, clients[1]!.id, []);
}
