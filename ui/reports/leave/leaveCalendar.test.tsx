/*
 * Plays through the whole leave calendar as its user would, with the services, dialogs and toasts
 * replaced by mocks. Each test starts from the same small world set up in beforeEach, opens the
 * calendar, and then changes single answers before the press that asks for them. Much of it is
 * about order in time: answers that come late, saves that never end and a clock that passes
 * midnight. The expected times hold for a time zone five and a half hours ahead of UTC.
 */
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter } from 'react-router';
import { beforeEach, expect, it, vi } from 'vitest';
import { AccessContext, type AccessContextValue } from '@/core/access/useAccess';
import { getAttendance, saveAttendance } from '@/core/api/attendanceService';
import {
  getLeaveRequests,
  getLeaveTypes,
  getPublicHolidays,
  getTeamLeaveRequest,
  patchLeaveRequest,
  saveLeaveRequest,
} from '@/core/api/leaveService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { setUserLoginData } from '@/core/session/loginStore';
import { LeaveCalendarContainer } from './LeaveCalendarContainer';

// Vitest lifts these calls above the imports, so the calendar already gets the mocked modules.
// Without a factory their functions return undefined until a test gives them an answer.
vi.mock('@/core/api/attendanceService');
vi.mock('@/core/api/leaveService');
vi.mock('@/core/feedback/dialogs');
vi.mock('@/core/feedback/toasts');

/**
 * The services answer with an object that holds data; the cast to never lets it stand for any of
 * their reply types.
 */
const answer = (data: unknown) => ({ data }) as never;
const roleHolds = new Set<string | undefined>();
const access = {
  // A check that passes no hasLegacyPermission is granted. Only one that passes false depends on
  // the features put into roleHolds.
  can: ({ feature, hasLegacyPermission = true }) => hasLegacyPermission || roleHolds.has(feature),
} as AccessContextValue;
/**
 * getByRole throws unless exactly one button fits, so each press also checks that the name is not
 * ambiguous.
 */
const press = (name: string | RegExp) => userEvent.click(screen.getByRole('button', { name }));
const dialog = async () => within(await screen.findByRole('dialog'));

beforeEach(() => {
  // Also takes away the answers of the test before, which is why all of them are given again
  // below.
  vi.resetAllMocks();
  roleHolds.clear();
  // Only Date is faked: waiting and typing need real timers. It is 11:30 on 17 December in the
  // tests' zone.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2025-12-17T06:00:00Z') });
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'me', userId: 1, companyId: 2 });
  vi.mocked(getPublicHolidays).mockResolvedValue(answer([]));
  vi.mocked(getLeaveRequests).mockResolvedValue(answer([]));
  vi.mocked(getLeaveTypes).mockResolvedValue(answer([{ id: 3, type: 'Casual', totalPerYear: 12 }]));
  vi.mocked(getTeamLeaveRequest).mockResolvedValue(answer([{ userId: 1, userName: 'me', taken: 0 }]));
  vi.mocked(getAttendance).mockResolvedValue(answer([]));
  // Vitest runs a function returned from beforeEach after the test.
  return () => vi.useRealTimers();
});

async function open() {
  render(
    <MemoryRouter>
      <AccessContext value={access}>
        <LeaveCalendarContainer />
      </AccessContext>
    </MemoryRouter>,
  );
  // The day's button is there only once the team list has come and its row is drawn.
  await screen.findByRole('button', { name: /16\/12\/2025/ });
}

it('offers no check-in form for a day whose record cannot be read', async () => {
  await open();
  await press(/16\/12\/2025/);
  // Undefined stands for a failed reading and holds for one call, so the second Check-In gets the
  // empty list again and opens the form.
  vi.mocked(getAttendance).mockResolvedValueOnce(undefined);
  await userEvent.click((await dialog()).getByRole('button', { name: 'Check-In' }));
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Failed to retrieve attendance data'));
  expect(screen.queryByLabelText('Check-in Location')).toBeNull();

  vi.mocked(saveAttendance).mockResolvedValue(answer({ sucess: true }));
  await press('Check-In');
  // Two quick clicks must still send a single record.
  await userEvent.dblClick(await screen.findByRole('button', { name: 'Save' }));
  // The id is 0 because no record was found for the day. The times are 09:00 and 18:00 local time,
  // five and a half hours ahead of those sent.
  expect(saveAttendance).toHaveBeenCalledExactlyOnceWith({
    id: 0,
    userId: 1,
    checkInTime: '2025-12-16T03:30:00.000Z',
    checkOutTime: '2025-12-16T12:30:00.000Z',
    checkInLocation: '',
    checkOutLocation: '',
    notes: '',
  });
});

it('opens the day that was pressed last, however late the other answers', async () => {
  await open();
  let answerLate = (_reply: never) => {};
  // Keeps the next answer back until answerLate is called, by which time another day is open.
  vi.mocked(getAttendance).mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  await press(/15\/12\/2025/);
  await press(/18\/12\/2025/);
  await screen.findByText(/December 18, 2025/);
  answerLate(answer([{ id: 9, userId: 1, checkInTime: '2025-12-15T03:30:00Z' }]));
  // Gives the late answer a turn to be handled before the dialog is looked at.
  await Promise.resolve();
  const actions = await dialog();
  expect(actions.getByText(/December 18, 2025/)).toBeVisible();
  // Tomorrow nobody has come yet.
  expect(actions.queryByRole('button', { name: /Check-In|View Attendance/ })).toBeNull();
});

it('keeps the request that is written when the answer for another dialog comes late', async () => {
  await open();
  const answers: ((reply: never) => void)[] = [];
  // Each call leaves its resolver in answers, so the test decides when the reply comes.
  const isLate = () => new Promise<never>((resolve) => answers.push(resolve));
  await press(/16\/12\/2025/);
  vi.mocked(getAttendance).mockImplementationOnce(isLate);
  await userEvent.click((await dialog()).getByRole('button', { name: 'Check-In' }));
  await press('Submit Leave Request');
  await userEvent.type(screen.getByLabelText('Reason'), 'Wedding');
  // This empty list would open the check-in form if the user were still waiting for it. By now a
  // leave request is being written, which must not be replaced.
  await act(async () => answers[0]!(answer([])));
  expect(screen.getByLabelText('Reason')).toHaveValue('Wedding');
  // Nothing is waited for any more.
  expect(document.querySelector('.loading-cover')).toBeNull();
});

it('asks before typed attendance is dropped, and stays until it is saved', async () => {
  await open();
  await press(/16\/12\/2025/);
  await userEvent.click((await dialog()).getByRole('button', { name: 'Check-In' }));
  await userEvent.type(await screen.findByLabelText('Notes'), 'At the client');
  // Looked up anew for each use, and the first is taken, as several buttons may bear that name.
  const close = () => screen.getAllByRole('button', { name: 'Close' })[0]!;
  await userEvent.click(close());
  // The mocked dialog gives undefined, which does not count as consent, so the typed text has to
  // stay.
  expect(confirmDialog).toHaveBeenCalledOnce();
  expect(screen.getByLabelText('Notes')).toHaveValue('At the client');

  // A promise that never settles holds the form in the middle of saving.
  vi.mocked(saveAttendance).mockReturnValue(new Promise(() => undefined));
  await press('Save');
  expect(close()).toBeDisabled();
});

it('sends a request with the days that it shows, and none without a day', async () => {
  await open();
  await press('New Leave');
  await press('Save');
  expect(showWarningToast).toHaveBeenCalledWith('Please choose at least one day');
  await userEvent.type(screen.getByLabelText('Start Date'), '19/12/2025');
  // Typing adds to what a field holds, so the end date is emptied first.
  await userEvent.clear(screen.getByLabelText('End Date'));
  await userEvent.type(screen.getByLabelText('End Date'), '22/12/2025');
  // The second box belongs to the end date: 19 to 22 December are 4 days, less one half makes 3.5.
  await userEvent.click(screen.getAllByLabelText('Half Day')[1]!);
  expect(screen.getByText('3.5')).toBeVisible();

  vi.mocked(saveLeaveRequest).mockResolvedValue(answer({ success: false, errorMessage: { a: 'No.' } }));
  await press('Save');
  expect(showErrorToast).toHaveBeenCalledWith('No.');
  // Once in all, so the first press of Save, made without a day, has sent nothing.
  expect(saveLeaveRequest).toHaveBeenCalledExactlyOnceWith(
    {
      companyId: 2,
      userId: 1,
      leaveTypeId: 3,
      fromDate: '2025-12-19',
      toDate: '2025-12-22',
      isStartSecondHalf: false,
      isEndFirstHalf: true,
      numberOfDays: 3.5,
    },
    expect.any(String),
  );
});

it('names nobody absent before their attendance is read, and reads each year by itself', async () => {
  // No attendance can be read at all in this test, so the absent days must show a dash and not a
  // number.
  vi.mocked(getAttendance).mockResolvedValue(undefined);
  await open();
  await press('Next');
  // The step from December to January changes the year, and with it the requests to be read; the
  // leave types are not read again.
  await waitFor(() => expect(getLeaveRequests).toHaveBeenLastCalledWith(2, 2026));
  expect(getLeaveTypes).toHaveBeenCalledTimes(1);
  await press('Calendar View');
  expect(screen.getByText('Absent Days:')).toHaveTextContent('Absent Days: –');
  // The month and the figures beside it.
  expect(screen.getAllByText('January 2026')).toHaveLength(2);
  await press('Team View');
  await waitFor(() => expect(getLeaveRequests).toHaveBeenLastCalledWith(2, 2025));
});

it('shows the leave of whichever month the calendar is turned to, and all requests that wait', async () => {
  const request = (id: number, day: string, userName: string) => ({
    ...{ id, userId: id, companyId: 2, leaveTypeId: 3, leadUserId: 1, numberOfDays: 2, status: 1 },
    ...{ fromDate: day, toDate: `${day.slice(0, 9)}9`, user: { userName } },
  });
  const asked = [request(5, '2025-12-18', 'asha'), request(6, '2026-01-08', 'bala')];
  // Answers with the requested year only, so a count of 2 needs the requests of both 2025 and
  // 2026.
  vi.mocked(getLeaveRequests).mockImplementation((_, year) =>
    Promise.resolve(answer(asked.filter(({ fromDate }) => fromDate.startsWith(String(year))))),
  );
  await open();
  await press('2 Requests');
  expect((await dialog()).getByText(/bala requested/)).toHaveTextContent('from 08/01/2026 to 09/01/2026');

  // Another one was quicker: the row goes, the others stay.
  vi.mocked(patchLeaveRequest).mockImplementation(async ({ id }) => {
    // Changes the first request as if someone else had decided it, so the next reading no longer
    // finds it waiting although this approval fails.
    asked.splice(0, 1, { ...asked[0]!, status: 2 });
    return answer({ success: false, errorMessage: { a: `${id} has been decided already.` } });
  });
  await userEvent.click((await dialog()).getAllByRole('button', { name: 'Approve' })[0]!);
  await waitFor(() => expect(screen.queryByText(/asha requested/)).toBeNull());
  expect((await dialog()).getByText(/bala requested/)).toBeVisible();
  await userEvent.click((await dialog()).getAllByRole('button', { name: 'Close' })[0]!);

  await press('Calendar View');
  await press('Next');
  // One for each day of the leave, the 8th and the 9th.
  expect(await screen.findAllByRole('button', { name: 'bala' })).toHaveLength(2);
  expect(screen.getAllByText('January 2026')).toHaveLength(2);
});

it('moves today at midnight, and offers the settings to those whom they admit', async () => {
  await open();
  expect(screen.queryByRole('button', { name: 'Settings' })).toBeNull();
  const today = () => document.querySelector('.is-today')?.textContent;
  expect(today()).toContain('17');
  // The interval is faked as well, before the calendar is drawn anew, so that the clock can be
  // pushed on by hand. 18:20 UTC is 23:50 local time.
  vi.useFakeTimers({
    toFake: ['Date', 'setInterval', 'clearInterval'],
    now: new Date('2025-12-17T18:20:00Z'),
  });
  cleanup();
  roleHolds.add('LeaveSettings');
  await open();
  expect(screen.getByRole('button', { name: 'Settings' })).toBeVisible();
  // Twenty minutes on it is 00:10 on the 18th.
  act(() => void vi.advanceTimersByTime(20 * 60_000));
  expect(today()).toContain('18');
});

it('left open over New Year moves on to January with its leave, but not from a month stepped to', async () => {
  const heading = () => screen.getByRole('heading', { level: 3 }).textContent;
  // Both rounds start at 23:50 on 31 December. A calendar left at the current month follows the
  // clock into 2026, whereas one stepped back to November keeps its month and the year 2025.
  for (const { isStepped, month, year } of [
    { isStepped: false, month: 'January 2026', year: 2026 },
    { isStepped: true, month: 'November 2025', year: 2025 },
  ]) {
    vi.useFakeTimers({
      toFake: ['Date', 'setInterval', 'clearInterval'],
      now: new Date('2025-12-31T18:20:00Z'),
    });
    await open();
    if (isStepped) fireEvent.click(screen.getByRole('button', { name: 'Previous' }));
    act(() => void vi.advanceTimersByTime(20 * 60_000));
    expect([heading(), vi.mocked(getTeamLeaveRequest).mock.lastCall]).toEqual([month, [year]]);
    // Takes the calendar away, or the next round would find two headings.
    cleanup();
  }
});

it('reads the attendance of a large team only for those in sight', async () => {
  const team = Array.from({ length: 200 }, (_, i) => ({
    userId: i + 1,
    userName: `me ${1000 + i}`,
    taken: 0,
  }));
  vi.mocked(getTeamLeaveRequest).mockResolvedValue(answer(team));
  await open();
  const asked = () => new Set(vi.mocked(getAttendance).mock.calls.map(([userId]) => userId));
  await waitFor(() => expect(asked()).toContain(5));
  // Leaves room for some rows beyond the visible ones, yet far below the 200 of the team.
  expect(asked().size).toBeLessThan(60);
  const box = document.querySelector('.leave-grid-box')!;
  // 44 is the grid's ROW_HEIGHT and has to change with it. The position is set by hand and the
  // event fired, since the test's document has no layout to scroll.
  box.scrollTop = 200 * 44;
  fireEvent.scroll(box);
  await waitFor(() => expect(asked()).toContain(200));
  // Jumping to the end must not read the members passed over.
  expect(asked()).not.toContain(100);
});
