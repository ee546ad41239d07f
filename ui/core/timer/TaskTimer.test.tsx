/*
 * Runs the timer widget from click to saved entry against the real store, session and dialog, with
 * the timesheet service, the questions and the toasts mocked. Before a test the storage is
 * emptied, a user signs in and the clock is faked, so measured spans come out exact. The helpers
 * press buttons by their accessible name, move the clock on, and read back what was stored,
 * offered or sent.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { saveTimesheet } from '../api/timesheetService';
import { alertDialog, confirmDialog } from '../feedback/dialogs';
import { clearUserLoginData, setUserLoginData } from '../session/loginStore';
import { HeaderTaskTimer } from './HeaderTaskTimer';
import { TaskTimer } from './TaskTimer';
import { TIMER_KEY } from './taskTimerStore';
import { onTimerAction } from './timerActions';

vi.mock('../api/timesheetService');
vi.mock('../feedback/dialogs');
vi.mock('../feedback/toasts');

/**
 * The store takes the owner of a new timer from the session, so a user has to be signed in first.
 */
const signIn = (userId: number) =>
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId, companyId: 2 });
/**
 * Reads the raw storage instead of calling readTimer, which may itself drop a timer; a missing key
 * comes out as null.
 */
const stored = () => JSON.parse(sessionStorage.getItem(TIMER_KEY) ?? 'null');
/**
 * Where several buttons share a name, place picks one in document order; the async act lets
 * promises started by the click go on before the next step.
 */
const press = async (name: string, place = 0) => {
  await act(async () => {
    fireEvent.click(screen.getAllByRole('button', { name })[place] as HTMLElement);
  });
};
/**
 * The async variant also runs promise callbacks between the ticks, and act applies the redraws
 * they cause.
 */
const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
/**
 * The form shows a zero as a blank field, which Number turns back into 0.
 */
const offered = () =>
  ['hours', 'mins'].map((field) => Number((screen.getByPlaceholderText(field) as HTMLInputElement).value));
/**
 * One pair of task id and minutes for each request, so an entry sent twice would show up as a
 * second pair.
 */
const saved = () => vi.mocked(saveTimesheet).mock.calls.map(([entry]) => [entry.taskId, entry.timeSpent]);

let actions: string[];
let stopListening: () => void;

// The computer's clock alone tells the time here.
vi.mock('./steadyNow', () => ({ steadyNow: () => Date.now() }));

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2025-01-31T10:00:00Z') });
  sessionStorage.clear();
  localStorage.clear();
  signIn(7);
  // The reset also clears calls and one-time replies left by the test before; afterwards a save
  // succeeds unless a test says otherwise.
  vi.mocked(saveTimesheet)
    .mockReset()
    .mockResolvedValue({ data: { success: true } } as never);
  actions = [];
  stopListening = onTimerAction((action, taskId) => actions.push(`${action} ${taskId}`));
});
afterEach(() => {
  // Without this the listener would go on filling the list during later tests.
  stopListening();
  clearUserLoginData();
  vi.useRealTimers();
});

describe('a timer', () => {
  it('leaves the pause out, over a reload as well, and logs its time once', async () => {
    const fetchTask = vi.fn();
    const task = <TaskTimer taskId={5} taskName="GST" fetchTask={fetchTask} />;
    const { unmount } = render(task);
    await press('Start timer');
    await pass(10);
    await press('Pause');
    // These 300 seconds fall into the pause and must not appear in the time read below.
    await pass(300);
    // Unmounting drops the component's state as a reload would, so the time has to come back from
    // the session storage.
    unmount();
    render(task);
    expect(screen.getByText('00:00:10')).toBeVisible();
    await press('Resume');
    await pass(80);
    // 10 seconds before the pause and 80 after it make 90, shown as 00:01:30.
    expect(screen.getByText('00:01:30')).toHaveAttribute('title', 'The task "5|GST" is running');

    await press('Stop');
    // The 90 seconds are offered as 0 hours and 2 minutes.
    expect(offered()).toEqual([0, 2]);
    // The reply is held back so that a second press and a close can happen while the request is
    // under way.
    let answer: (reply: unknown) => void = () => undefined;
    vi.mocked(saveTimesheet).mockReturnValue(new Promise((resolve) => (answer = resolve)) as never);
    await press('Save');
    await press('Saving...');
    await press('Close', 1);
    // Closing during the save must not remove the timer, since the outcome isn't known yet.
    expect(stored()).not.toBeNull();
    await act(async () => answer({ data: { success: true } }));
    expect(saved()).toEqual([[5, 2]]);
    expect(stored()).toBeNull();
    expect(fetchTask).toHaveBeenCalledOnce();
    expect(actions).toEqual(['started 5', 'paused 5', 'resumed 5', 'stopped 5']);
  });

  it('keeps the time and what was typed when saving fails', async () => {
    // An empty reply counts as a failure, and just once: the second save gets the successful reply
    // again.
    vi.mocked(saveTimesheet).mockResolvedValueOnce(undefined);
    render(<TaskTimer taskId={5} />);
    await press('Start timer');
    await pass(60);
    await press('Stop');
    fireEvent.change(screen.getByPlaceholderText('Please enter the Timesheet'), {
      target: { value: 'Filed' },
    });
    await press('Save');
    expect(screen.getByDisplayValue('Filed')).toBeVisible();
    // The timer is removed by closing the dialog, which a failed save doesn't do.
    expect(stored()).toMatchObject({ taskId: 5 });
    await press('Save');
    expect(stored()).toBeNull();
  });

  it('asks before the time it measured is dropped', async () => {
    render(<TaskTimer taskId={5} />);
    await press('Start timer');
    // An hour is more than the single minute that may be dropped without asking.
    await pass(3600);
    await press('Stop');
    vi.mocked(confirmDialog).mockResolvedValueOnce(false);
    await press('Close');
    expect(stored()).toMatchObject({ taskId: 5 });
    vi.mocked(confirmDialog).mockResolvedValueOnce(true);
    await press('Close');
    expect(stored()).toBeNull();
  });

  it('is the same in the header and in the task, which hears of the time logged there', async () => {
    const fetchTask = vi.fn();
    render(
      <>
        <header>
          <HeaderTaskTimer />
        </header>
        <TaskTimer taskId={5} taskName="GST" fetchTask={fetchTask} />
      </>,
    );
    await press('Start timer');
    await pass(1500);
    // Place 0 is the header's button and place 1 the task's, in the order they are rendered.
    await press('Pause', 0);
    expect(screen.getAllByText('00:25:00')).toHaveLength(2);
    await press('Resume', 1);
    await pass(300);
    await press('Stop', 0);
    await press('Save');
    // 1500 seconds before the pause and 300 after it make 1800, or 30 minutes.
    expect(saved()).toEqual([[5, 30]]);
    // The dialog was opened by the header's widget, which has no fetchTask; the task's own widget
    // hears of it through tellTimeLogged.
    expect(fetchTask).toHaveBeenCalledOnce();
    expect(screen.queryByRole('button', { name: 'Stop' })).toBeNull();
    // With no timer stored the header draws nothing, so the start button left is the task's.
    expect(screen.getAllByRole('button', { name: 'Start timer' })).toHaveLength(1);
  });
});

describe('starting another task', () => {
  // Leaves a timer of task 5 behind, running or paused, and then presses start in a widget of task
  // 6.
  const start = async (paused: boolean) => {
    const { unmount } = render(<TaskTimer taskId={5} taskName="GST" />);
    await press('Start timer');
    await pass(60);
    if (paused) await press('Pause');
    unmount();
    render(<TaskTimer taskId={6} taskName="Audit" />);
    await press('Start timer');
  };

  it('is refused while the timer runs', async () => {
    await start(false);
    expect(alertDialog).toHaveBeenCalled();
    expect(stored()).toMatchObject({ taskId: 5 });
  });

  // A row holds the answer to the question and the task whose timer is stored afterwards.
  it.each([
    [false, 5],
    [true, 6],
  ])('gives up a paused time only when agreed to (%s)', async (agreed, taskId) => {
    vi.mocked(confirmDialog).mockResolvedValue(agreed);
    await start(true);
    expect(stored()).toMatchObject({ taskId });
  });
});
