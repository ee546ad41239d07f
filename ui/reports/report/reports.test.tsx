/*
 * Draws whole reports and works them as a user would, with only the HTTP reads, the toasts and the
 * saving of files replaced. Each test first sets the replies by path with `answer`, then renders
 * inside `Allowed`, presses buttons by their visible names, and checks the screen or the addresses
 * that were asked for. A path without a reply stands for a failed read, which is how the tests
 * reach the error states.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { showErrorToast } from '@/core/feedback/toasts';
import { saveBlobAsFile } from '@/core/files/saveBlobAsFile';
import { httpHelper } from '@/core/http/httpHelper';
import { CostAnalysisReport } from './costAnalysis/CostAnalysisReport';
import { TaskDueAgeSummary } from './dues/TaskDueAgeSummary';
import { TeamEfficiencyReport } from './efficiency/TeamEfficiencyReport';
import { TaskFeeReport } from './fees/TaskFeeReport';
import { TimeSheetReport } from './timesheet/TimeSheetReport';
import { UserActivityReport } from './userActivity/UserActivityReport';
import { Allowed } from '../../../tests/Allowed';

// Buttons and messages are looked up by their English text, so the translations must be there
// before anything is drawn.
setUpTranslation();
vi.mock('@/core/feedback/toasts');
vi.mock('@/core/files/saveBlobAsFile');
const get = vi.spyOn(httpHelper, 'get');
/**
 * Replaces all earlier replies, so a path that is left out fails from then on. Clearing the mock
 * forgets its calls but keeps these replies.
 */
const answer = (replies: Record<string, unknown>) =>
  get.mockImplementation(async (url) => {
    // Only the part before the question mark counts: "CostAnalysis?CompanyId=undefined" is
    // answered as "CostAnalysis". Tests that care about the query check `asked`.
    const data = replies[url.split('?')[0] ?? ''];
    // An empty list is a reply like any other; only undefined makes the read fail.
    return (data === undefined ? undefined : { data }) as never;
  });
const asked = () => get.mock.calls.map(([url]) => url);
const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));

beforeEach(() => {
  vi.clearAllMocks();
  // What one test leaves in the session must not change the first query of the next.
  sessionStorage.clear();
});

const costs = {
  totalMinutes: 90,
  totalCost: 675,
  totalTask: 1,
  tasks: [
    { id: 7, title: 'Audit', userName: 'Meera', completedMinutes: 90, totalCost: 675, projectName: 'Tax' },
  ],
};

it('asks for everything after a reset, remembers the origin and keeps the report when a read fails', async () => {
  answer({ CostAnalysis: costs, TaskFee: [{ taskId: 7, feesAmount: 500 }] });
  const { unmount } = render(<CostAnalysisReport />, { wrapper: Allowed });
  expect(await screen.findByText('Tax')).toBeVisible();
  // The first query starts on the first day of a month, with the month written before the day.
  expect(asked()[0]).toMatch(/&startDate=\d+\/1\/\d{4}&endDate=\d+\/\d+\/\d{4}$/);

  get.mockClear();
  await press('Reset');
  // A reset only changes the filters; nothing is read until they are applied, and then without
  // dates.
  expect(get).not.toHaveBeenCalled();
  await press('Apply Filters');
  expect(asked()).toEqual(['CostAnalysis?CompanyId=undefined', 'TaskFee']);

  get.mockClear();
  // All reads fail from here on, while the rows already read have to stay.
  answer({});
  await userEvent.click(screen.getByRole('radio', { name: 'Timesheet' }));
  // A change of origin reads at once, without Apply Filters, and does not ask for the fees again.
  expect(asked()).toEqual(['CostAnalysis?CompanyId=undefined&isTimeSheet=true']);
  expect(await screen.findByText(/as it was last read|how it was last read/)).toBeVisible();
  expect(screen.getByText('Tax')).toBeVisible();
  // In a file nothing would say so.
  await press('Export CSV');
  expect(showErrorToast).toHaveBeenLastCalledWith('This could not be loaded.');

  unmount();
  get.mockClear();
  render(<CostAnalysisReport />, { wrapper: Allowed });
  // The new mount starts with the origin that was chosen before the old one was taken down.
  expect(asked()[0]).toContain('isTimeSheet=true');
  // Lets the pending read end inside act, so that its state changes do not fall after the test.
  await act(async () => {});
});

it('unfolds a fee, counts a press on its arrow once, and leaves totals alone', async () => {
  answer({
    TaskFee: [
      {
        id: 1,
        taskId: 7,
        task: 'Audit',
        feesAmount: 300.3,
        payments: [{ amount: 100.1 }, { amount: 200.2 }],
      },
    ],
    'TaskFee/payment-modes': [],
  });
  render(<TaskFeeReport />, { wrapper: Allowed });
  await userEvent.click(await screen.findByRole('button', { name: 'Expand' }));
  // Both are receipts, each smaller than the fee of 300.3. Were the press on the arrow also
  // counted by the row around it, the fee would be folded again and neither would show.
  expect(screen.getAllByText('Partially Paid')).toHaveLength(2);
  await userEvent.click(screen.getByText('Audit'));
  expect(screen.queryByText('Partially Paid')).not.toBeInTheDocument();
});

it.each([CostAnalysisReport, TaskFeeReport, TeamEfficiencyReport, UserActivityReport, TaskDueAgeSummary])(
  'saves no empty file of a report that was not read, and does not say that there is nothing',
  async (Report) => {
    // No path has a reply, so the first read of each report fails and there are no older rows to
    // fall back on.
    answer({});
    render(<Report />, { wrapper: Allowed });
    await screen.findByRole('button', { name: 'Try again' });
    await press('Export CSV');
    expect(showErrorToast).toHaveBeenLastCalledWith('This could not be loaded.');
  },
);

it('saves the headings of a timesheet that has no entries, where no table stands', async () => {
  answer({ 'Reports/timesheets': [] });
  render(<TimeSheetReport />, { wrapper: Allowed });
  await screen.findByText(/No time in this period/);
  await press('Export CSV');
  const [file] = vi.mocked(saveBlobAsFile).mock.lastCall!;
  // The pattern ends with the last heading and the end of the text, so a line after the headings
  // would fail it.
  expect(await file.text()).toMatch(/"Date","Work Note".*"Status"$/);
});

it('says as long as the fees are missing that the revenue is, and reads them again', async () => {
  answer({ CostAnalysis: costs });
  render(<CostAnalysisReport />, { wrapper: Allowed });
  expect(await screen.findByText('The fees could not be loaded.')).toBeVisible();
  // The costs have no reply any more, so the rows that show the revenue must come from the costs
  // read before.
  answer({ TaskFee: [{ taskId: 7, feesAmount: 500 }] });
  await press('Try again');
  expect(await screen.findAllByText('₹ 500')).toHaveLength(2);
  expect(screen.queryByText('The fees could not be loaded.')).not.toBeInTheDocument();
});
