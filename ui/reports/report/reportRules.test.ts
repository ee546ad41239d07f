/*
 * Checks the rules by which reports group, total and save their rows, without drawing a page.
 * Small builders make rows with only the fields that a rule reads, and the rows then pass through
 * the same column lists and line makers that the reports use. The expected files are written out
 * as text, so quoting, rounding and the order of columns are fixed here too. Saving itself is
 * mocked, and what would have been saved is read back from the mock's calls.
 */
import { t } from 'i18next';
import { beforeEach, expect, it, vi } from 'vitest';
import { csvLines } from '@/core/files/csv';
import { fileRows } from '@/core/files/fileRows';
import { saveBlobAsFile } from '@/core/files/saveBlobAsFile';
import type { CostAnalysisRow, EfficiencyTaskRow } from '@/core/types/report';
import type { TaskFeeReportRow } from '@/core/types/taskFee';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { clientWorkColumns, clientWorkLines } from './clientWork/clientWorkTable';
import { costColumns } from './costAnalysis/costColumns';
import { groupTaskBySpecifiedProp, revenueByTask, totalsOf } from './costAnalysis/costGroups';
import { costLines } from './costAnalysis/costLines';
import { exportToCSV } from './dues/exportToCSV';
import { countByDay, mergeByTask } from './efficiency/efficiencyFigures';
import { feeColumns } from './fees/feeColumns';
import { paymentState, receiptLines } from './fees/feeState';
import type { ReportColumn } from './panels/ReportColumn';
import { countByAssignee } from './taskStatus/countByAssignee';

vi.mock('@/core/files/saveBlobAsFile');
// The tests below read the first call and count the calls, so none may be left from an earlier
// test. With void the hook returns nothing, as Vitest would run a returned function as a clean-up.
beforeEach(() => void vi.clearAllMocks());

/**
 * An hour of work at 450.25 by Meera; each test overrides only the fields that it is about.
 */
const cost = (id: number, other: Partial<CostAnalysisRow> = {}): CostAnalysisRow => ({
  id,
  title: `Task ${id}`,
  userName: 'Meera',
  completedMinutes: 60,
  totalCost: 450.25,
  ...other,
});
/**
 * Cast to never, so that a list of bare names fits wherever people with more fields are asked for.
 */
const people = (...names: string[]) => names.map((assigneeUserName) => ({ assigneeUserName }) as never);

// Ids go by number, 3 before 12, and rows without a value stand last under Other. The name
// "constructor" would meet an inherited property if groups were kept in a plain object. When no
// row has a project there is one group, All. A task stands in the group of each of its assignees,
// while a time entry goes by the user who made it.
it.each([
  ['teamId', false, [{ teamId: 12 }, { teamId: null }, { teamId: 3 }], ['3', '12', 'Other']],
  [
    'clientId',
    false,
    [{ clientName: 'constructor' }, { clientName: '' }, { clientName: '2024' }],
    ['2024', 'constructor', 'Other'],
  ],
  ['projectName', false, [{}], ['All']],
  ['assigneeName', false, [{ taskAssignees: people('a', 'b') }, { taskAssignees: [] }], ['a', 'b']],
  ['assigneeName', true, [{ taskAssignees: people('a', 'b') }], ['Meera']],
])('groups costs by %s (time entries: %s)', (groupBy, isTimesheet, rows, titles) => {
  const list = rows.map((row, i) => cost(i + 1, row));
  const groups = groupTaskBySpecifiedProp(list, groupBy, isTimesheet, new Map());
  expect([...groups.keys()]).toEqual(titles);
});

it('counts the fee of a task once and saves what is shown, with nothing to run', () => {
  // Two fees of one task, which add up to 300.3 and have to count once although three rows name
  // the task.
  const fees = [100.1, 200.2].map((feesAmount) => ({ id: 1, taskId: 7, feesAmount }));
  const rows = [
    cost(7, { title: '=HYPERLINK("x")', projectName: '=cmd' }),
    cost(7, { projectName: '=cmd' }),
    cost(7, { projectName: '=cmd', userName: '+Arjun, K' }),
  ];
  const groups = groupTaskBySpecifiedProp(rows, 'projectName', true, revenueByTask(fees));
  // Three times 450.25 is 1350.75, rounded only after adding; rounding each row first would give
  // 1350. In floating point 100.1 + 200.2 is 300.29999999999995, so the exact 300.3 also shows
  // that revenue is rounded.
  expect(totalsOf(groups.get('=cmd') ?? [])).toEqual({ minutes: 180, cost: 1351, revenue: 300.3 });
  const columns = costColumns(t, vi.fn());
  // Meera's two entries for task 7 become one line of 120 minutes under the first title, and
  // 900.50 is rounded to 901. An apostrophe goes before a cell that starts with = or +; the
  // HYPERLINK text needs none, because its cell starts with "7 | ".
  expect(costLines(columns, groups)).toEqual([
    'User,Task,Time(HH:MM),Cost',
    '',
    `"'=cmd","","",""`,
    '"Meera","7 | =HYPERLINK(""x"")","02:00",₹901.00',
    `"'+Arjun, K","7 | Task 7","01:00",₹450.00`,
  ]);
  // Without groups the headings are still written.
  expect(costLines(columns, new Map())).toEqual(['User,Task,Time(HH:MM),Cost']);
});

it('writes records under headings that may hold anything', async () => {
  const row = { name: '=1+1', open: 2.5 };
  // Two columns may share the heading Open, and both must reach the file with their own values.
  const columns: Pick<ReportColumn<typeof row>, 'file'>[] = [
    { file: { Name: ({ name }) => name, 'Hold, client': () => 0, Open: ({ open }) => open } },
    { file: { Open: () => '--', Phone: () => '+91 (44) 123' } },
  ];
  exportToCSV([row], 'Report', columns);
  const [blob, name] = vi.mocked(saveBlobAsFile).mock.calls[0]!;
  expect(name).toBe('Report.csv');
  // Only the heading with a comma is quoted. The 0 is written as an empty text and 2.5 stays a
  // bare number. A phone number keeps its leading +, unlike a name such as "+Arjun, K" above.
  expect(await blob.text()).toBe('Name,"Hold, client",Open,Open,Phone\n"\'=1+1","",2.5,"--","+91 (44) 123"');
  // Without rows nothing is saved, so the count stays at the one call from before.
  exportToCSV([], 'Report', columns);
  expect(saveBlobAsFile).toHaveBeenCalledOnce();
});

// The first pair differs in floating point, 300.3 against 300.29999999999995, and must still count
// as fully paid. One hundredth too much is already an advance, and so is nothing paid on a
// negative fee.
it.each([
  [300.3, 100.1 + 200.2, 'Fully Paid'],
  [1000, 500, 'Partially Paid'],
  [1000, 1000.01, 'Advance'],
  [0, 0, 'Unpaid'],
  [-5, 0, 'Advance'],
])('of a fee of %d, %d is "%s"', (total, amount, label) =>
  expect(paymentState(total, amount).label).toBe(label),
);

it('saves a line for each receipt, with amounts that a spreadsheet shows with two decimals', () => {
  const fee: TaskFeeReportRow = {
    id: 1,
    taskId: 7,
    task: 'Audit "A", final',
    clientName: '=Equal',
    assigneeNames: ['', 'Meera'],
    feesAmount: 1000.5,
    paymentDate: '2026-03-01',
    payments: [
      { id: 1, taskFeeId: 1, amount: 500, paymentDate: '2026-03-09', paymentModeId: 2 },
      { id: 2, taskFeeId: 1, amount: 500.5, paymentDate: '', paymentMode: 'Barter' },
    ],
  };
  // What both receipts and the fee without receipts have in common: the empty assignee name is
  // dropped, and the client's leading = gets an apostrophe.
  const start = `"7","Audit ""A"", final","'=Equal","","Meera","—","","=TEXT(1000.5,""0.00"")"`;
  const parts = feeColumns(t, vi.fn(), new Map(), new Map([[2, 'UPI']])).map(({ file }) => file);
  const lines = csvLines(parts, [fee, { ...fee, payments: [] }].flatMap(receiptLines));
  expect(lines[0]).toMatch(/^Task ID,Task Name,/);
  // Each receipt is held against the whole fee, so 500 and 500.5 are both partial although
  // together they make up 1000.5. The mode comes from the map by its id, or from the receipt's own
  // text. A fee without receipts still gets one line, with the amount 0 and its own payment date.
  expect(lines.slice(1)).toEqual([
    `${start},"=TEXT(500,""0.00"")","09/03/2026","09/03/2026","Partially Paid","UPI",""`,
    `${start},"=TEXT(500.5,""0.00"")","","09/03/2026","Partially Paid","Barter",""`,
    `${start},"=TEXT(0,""0.00"")","01/03/2026","","Unpaid","",""`,
  ]);
});

it('keeps two clients of one name and a user called "Total" apart', () => {
  const row = (clientName: string, ...users: [string, number][]) => ({
    clientName,
    users: users.map(([userName, totalMinutesWorked]) => ({ userName, totalMinutesWorked })),
  });
  // The users' columns stand in the order in which they are met, and the sum of the row comes
  // last, so the user Total stands before the sum of the same name. Hours run past a day: 6000
  // minutes are 100:00.
  const lines = clientWorkLines([row('A', ['Meera', 6000]), row('A', ['Total', 5], ['Meera', 30]), row('B')]);
  const parts = clientWorkColumns(t, lines).map(({ file }) => file);
  expect([...fileRows(parts, lines)]).toEqual([
    ['Client', 'Meera', 'Total', 'Total'],
    ['A', '100:00', '00:00', '100:00'],
    ['A', '00:30', '00:05', '00:35'],
    ['B', '00:00', '00:00', '00:00'],
  ]);
});

it('counts a task for each of its people', () => {
  const task = (days: number | null, status: string, ...names: string[]) =>
    ({ days, status, taskAssignees: people(...names) }) as unknown as TaskListEntry;
  // Person b has all three tasks: one due today, one three days late, and one without a day, which
  // counts for its status only. The empty status becomes Unknown.
  const [a, b] = countByAssignee([task(0, 'Open', 'a', 'b'), task(-3, '', 'b'), task(null, 'Open', 'b')]);
  expect([a?.dueToday, a?.overdue, b?.dueToday, b?.overdue]).toEqual([1, 0, 1, 1]);
  expect(b?.byStatus).toEqual(new Map(Object.entries({ Open: 2, Unknown: 1 })));
});

it('draws completed tasks in the order of the days, over months too', () => {
  const entry = (id: number, completedDate: string | null, targetDate: string, completedMinutes = 10) =>
    ({ id, completedDate, targetDate, completedMinutes }) as EfficiencyTaskRow;
  // Sorted as the text that is shown, 01/02/2026 would come before 31/01/2026.
  const entries = [
    entry(1, '2026-02-01', '2026-02-01'),
    entry(1, '2026-01-31', '2026-02-01', 5),
    entry(2, null, '2026-01-31'),
  ];
  // Entries are counted here, not tasks: both entries of task 1 count for their target day, and
  // task 2, not completed, counts only for its own.
  expect(countByDay(entries)).toEqual({
    labels: ['31/01/2026', '01/02/2026'],
    completed: [1, 1],
    targeted: [1, 2],
  });
  // Merging adds the minutes of task 1, 10 + 5, and keeps the order of first appearance.
  expect(mergeByTask(entries).map((row) => row.completedMinutes)).toEqual([15, 10]);
});
