/*
 * Fills the tables of a sample world with notifications for every user, four issues of the first
 * user and two stored views. Ages count back from the moment of the call, so the sample looks
 * fresh whenever it is made. The task and at least two users must be there before.
 */
import type { UserRow } from '../store/rows';
import { DAY_MS } from '@/core/format/calendarUnits';
import { fullNameOf } from '../shared/fullNameOf';
import type { SampleWorld } from '../shared/sample/SampleWorld';

/** Notifications, reported issues and stored views. */
export function addShellSample({ tables, companyId, users, mainTask: task }: SampleWorld) {
  const actionLink = `/task/${task.id}`;
  const colleague = fullNameOf(users[0]!);
  // Oldest first, because the list of notifications turns the order of the rows round.
  const news: [title: string, body: string, category: number, daysAgo: number][] = [
    [`Assigned to you: ${task.title}`, colleague, 1, 20],
    [`${colleague} mentioned you: ${task.title}`, colleague, 2, 9],
    ['Kestrova was updated', 'The task sheet opens faster now.', 99, 2],
    ['Due today', task.title, 4, 0],
  ];
  for (const user of users) {
    // The extra hour makes the news of 0 days an hour old. Those of 20 and 9 days count as read,
    // those of 2 and 0 days as unread.
    news.forEach(([title, body, category, days]) =>
      tables.notifications.add({
        companyId,
        userId: user.id,
        title,
        body,
        category,
        actionLink,
        createDate: new Date(Date.now() - days * DAY_MS - 3_600_000).toISOString(),
        hasRead: days > 7,
      }),
    );
  }
  const [first, second] = users;
  // The status also picks title and category, so each status from 0 to 3 appears once. The size
  // grows with each add: an empty table gives KES-1001 to KES-1004, and the next reported issue
  // goes on from there.
  [0, 1, 2, 3].forEach((status) =>
    tables.issues.add({
      userId: first!.id,
      issueCode: `KES-${1001 + tables.issues.size}`,
      title: [
        'The board jumps back',
        'Darker text in the calendar',
        'Export of two months',
        'Spelling on a button',
      ][status]!,
      description: 'Seen this morning.',
      issueCategory: (['Issue', 'Feedback', 'FeatureRequest', null] as const)[status],
      status,
      files: [],
    }),
  );
  // The settings are kept as JSON text, as the config of a view is a string.
  const view = (
    viewName: string,
    isShared: boolean,
    owner: UserRow | undefined,
    filterCurrentValues: object,
  ) =>
    tables.views.add({
      companyId,
      userId: owner!.id,
      viewName,
      isShared,
      pageName: 'TaskBoard',
      config: JSON.stringify({ filterCurrentValues, isListView: false, showDone: false, collapseAll: false }),
    });
  // One view is shared and the other is its owner's own, so that both kinds can be seen.
  view('By client', true, first, { GroupBy: 'clientId', Team: '', User: 0, clientId: 0 });
  view('By status', false, second, { GroupBy: 'status', Team: '', User: 0, clientId: 0 });
}
