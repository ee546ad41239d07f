/*
 * Tests the time tab together with its real dialog and items, with the server calls, toasts and
 * questions mocked. Each test starts with the tab open on two entries, one of the signed-in user
 * and one of somebody else. The tests cover adding time, a save whose outcome is unknown, removal,
 * and the day proposed for a new entry.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { deleteTimesheet, getTimesheet, saveTimesheet } from '@/core/api/timesheetService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { isAdmin } from '@/core/session/loginStore';
import { TimeSheetTab } from './TimeSheetTab';

vi.mock('@/core/api/timesheetService');
vi.mock('@/core/feedback/toasts');
vi.mock('@/core/feedback/dialogs');
// The rest of the store stays real; just the role, the user and the flags are set here.
vi.mock('@/core/session/loginStore', async (original) => ({
  ...(await original<object>()),
  isAdmin: vi.fn(),
  // Makes entry 1 the user's own, while entry 2 belongs to user 9.
  getUserId: () => 8,
  isFeatureFlagOn: (flag: string) => flag === 'DeleteTimeSheetToAll',
}));
// The role shows every action, so that the removal has to check for itself.
vi.mock('@/core/access/useAccess', () => ({ useAccess: () => ({ can: () => true }) }));

const fetchTask = vi.fn();
const entryOf = (id: number, userId: number, timeSpent: number) => ({
  id,
  userId,
  userName: `User ${userId}`,
  startDateTime: '2025-03-04T00:00:00Z',
  timeSpent,
});
const answer = (data: object) => ({ status: 200, data }) as never;

let tab: ReturnType<typeof render>;
/**
 * Waiting inside act lets the first read settle, so the entries are drawn before a test goes on.
 */
const open = () => act(async () => void (tab = render(<TimeSheetTab taskId={5} fetchTask={fetchTask} />)));

beforeEach(async () => {
  vi.resetAllMocks();
  // 65 and 600 minutes appear as 1:05 and 10:00, the texts by which the removal test finds the
  // entries.
  vi.mocked(getTimesheet).mockResolvedValue(answer([entryOf(1, 8, 65), entryOf(2, 9, 600)]));
  await open();
});

it('sends the time of the chosen day and keeps a refused entry', async () => {
  const type = (name: string, value: string) =>
    fireEvent.change(document.querySelector(`[name=${name}]`)!, { target: { value } });
  const save = () => userEvent.click(screen.getByRole('button', { name: 'Save' }));
  const add = () => userEvent.click(screen.getByRole('button', { name: 'Add Timesheet' }));
  await add();
  expect(screen.getByRole('dialog', { name: 'Time Sheet' })).toBeVisible();
  // Empty hours must be stopped in the dialog with a warning, before anything is sent.
  type('hours', '');
  await save();
  expect(showWarningToast).toHaveBeenCalledWith('Please enter the time spent');
  expect(saveTimesheet).not.toHaveBeenCalled();

  type('selectedDate', '2025-03-09');
  // Fractions of an hour and more than 59 minutes are both accepted: 1.33 × 60 + 75 = 154.8
  // minutes.
  type('hours', '1.33');
  type('minutes', '75');
  type('description', 'Ledger');
  vi.mocked(saveTimesheet).mockResolvedValueOnce(answer({ success: false }));
  await save();
  expect(showErrorToast).toHaveBeenCalledWith('Failed to add timesheet');
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
  // The tab is taken down and opened anew, and nothing is typed before the second save, so the
  // values sent can come from the kept entry alone.
  tab.unmount();
  await open();
  await add();
  vi.mocked(saveTimesheet).mockResolvedValueOnce(answer({ success: true }));
  await save();
  expect(saveTimesheet).toHaveBeenLastCalledWith(
    expect.objectContaining({
      taskId: 5,
      timeSpent: 154.8,
      startDateTime: '2025-03-09T00:00:00.000Z',
      description: 'Ledger',
    }),
    expect.any(String),
  );
  expect(getTimesheet).toHaveBeenCalledTimes(3);
  // The refused save and the closing after it do not read the task again; the accepted save does.
  expect(fetchTask).toHaveBeenCalledOnce();
  expect(screen.queryByRole('dialog')).toBeNull();
});

it('shows time that was stored without an answer once its dialog is given up, so that it is not booked twice', async () => {
  await userEvent.click(screen.getByRole('button', { name: 'Add Timesheet' }));
  // The reply is no success, yet it leaves open whether the time was stored.
  vi.mocked(saveTimesheet).mockResolvedValueOnce(answer({ success: false, isInDoubt: true }));
  await userEvent.click(screen.getByRole('button', { name: 'Save' }));
  // From here a read returns one entry of 125 minutes, so 2:05 can appear only if closing the
  // dialog reads the list again.
  vi.mocked(getTimesheet).mockResolvedValue(answer([entryOf(3, 8, 125)]));
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
  expect(await screen.findByText('2:05')).toBeVisible();
});

it('removes only what the user may remove and the server has removed', async () => {
  const remove = async (card: number) => {
    const menu = screen.getAllByRole('button', { name: 'More actions' })[card]!;
    // The menu may still stand open from an earlier attempt, and another click would close it.
    if (menu.ariaExpanded !== 'true') await userEvent.click(menu);
    await userEvent.click(screen.getByText('Remove'));
  };
  vi.mocked(isAdmin).mockReturnValue(false);
  vi.mocked(confirmDialog).mockResolvedValue(true);
  // The second card is user 9's. Its menu is shown because the mocked role allows everything, so
  // the warning has to come from the removal itself, and before the question.
  await remove(1);
  expect(showWarningToast).toHaveBeenCalledWith("You don't have permission to delete this timesheet entry");
  expect(confirmDialog).not.toHaveBeenCalled();

  // A refused removal must show the server's reason and leave the entry in the list.
  vi.mocked(deleteTimesheet).mockResolvedValueOnce(answer({ success: false, error: 'Billed already' }));
  await remove(0);
  expect(showErrorToast).toHaveBeenCalledWith('Billed already');
  expect(screen.getByText('1:05')).toBeVisible();

  vi.mocked(deleteTimesheet).mockResolvedValueOnce(answer({ success: true }));
  await remove(0);
  expect(screen.queryByText('1:05')).toBeNull();
  expect(screen.getByText('10:00')).toBeVisible();
});

// Runs twice: once with the dialog not opened before, and once after hours were typed and erased,
// which must not pin the earlier day.
it.each(['', 'and hours were typed and erased'])(
  'proposes the day on which time is added, though the task stands open since yesterday %s',
  async (how) => {
    const add = () => userEvent.click(screen.getByRole('button', { name: 'Add Timesheet' }));
    if (how) {
      await add();
      await userEvent.type(screen.getByPlaceholderText('hours'), '4{Backspace}');
      await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
    }
    // Only Date is replaced, so timers keep running for the clicks. Months count from 0, so 3 is
    // April and the field should read 01/04/2030, though the tab was opened under the real date.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 3, 1, 9) });
    await add();
    expect(document.querySelector('[name=selectedDate]')).toHaveValue('01/04/2030');
    vi.useRealTimers();
  },
);
