/*
 * Tests the new-task row the way a user works in it: picking, typing, pressing Enter or Escape,
 * leaving and coming back. draw puts the row in a table with fixed lookups and passes what it
 * saves to a function of the test, which answers true for created and false for refused, at once
 * or when the test decides. A begun task outlives the row and belongs to the signed-in user, so
 * the user set before a test matters.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import type { OpenDraft } from '@/core/records/useDraft';
import { emptyLookups, TaskBoardContext } from '@/tasks/lookups/TaskBoardContext';
import type { SheetDraft } from '@/tasks/sheet/list/rowStates';
import { TaskSheetDraftRow } from './TaskSheetDraftRow';
import { Allowed } from '../../../../tests/Allowed';

const lookups = {
  ...emptyLookups,
  isList: false,
  statusOptions: [{ value: 1, label: 'To Do' }],
  clients: [
    { id: 0, name: 'All Clients' },
    { id: 3, name: 'Sri Traders' },
  ],
  projects: [{ id: 5, name: 'GST Returns' }],
};

function draw(add: (draft: SheetDraft, requestId: string) => Promise<boolean>, readMissing?: () => void) {
  const onCreate = (save: OpenDraft<SheetDraft>['save']) => save({ add }, Boolean);
  const { unmount } = render(
    <TaskBoardContext value={{ ...lookups, readMissing }}>
      <table>
        <tbody>
          <TaskSheetDraftRow onCreate={onCreate} onAddClient={vi.fn()} onAddProject={vi.fn()} />
        </tbody>
      </table>
    </TaskBoardContext>,
    { wrapper: Allowed },
  );
  // Told apart by their order alone: the client's box has to come before the project's in the row.
  const [client, project] = screen.getAllByRole('combobox') as [HTMLElement, HTMLElement];
  return { unmount, client, project, title: screen.getByLabelText<HTMLInputElement>('Title') };
}

const signIn = (userId: number) => setUserLoginData({ userId } as LoginRecord);
// Two sign-ins make sure that the user changes even if the last test ended as user 2, so a task
// begun there isn't given back in the next test.
beforeEach(() => {
  signIn(1);
  signIn(2);
});

it('names the task until the user does, and picks with Enter without saving', async () => {
  const onCreate = vi.fn(async () => true);
  const { client, project, title } = draw(onCreate);
  await userEvent.type(client, 'sri{Enter}');
  await userEvent.type(project, 'gst{Enter}');
  expect(title).toHaveValue('GST Returns for Sri Traders');
  // An emptied title counts as the user's own, so the name made of project and client must not
  // come back.
  await userEvent.clear(title);
  expect(title).toHaveValue('');
  // Escape first closes an open list, then gives the row up.
  await userEvent.type(client, '{ArrowDown}{Escape}');
  expect(client).toHaveAccessibleDescription('Sri Traders');
  // With the list closed, this Escape gives the row up and the client is back to its placeholder.
  await userEvent.keyboard('{Escape}');
  expect(client).toHaveAccessibleDescription('Select client');
  expect(onCreate).not.toHaveBeenCalled();
});

it('takes the next task at once, and puts a refused one back when the row is free', async () => {
  // Holds one answer for each call, in order: 0 is for First, 1 for Second and 2 for First when it
  // is sent again.
  const answers: ((isCreated: boolean) => void)[] = [];
  const onCreate = vi.fn(() => new Promise<boolean>((resolve) => answers.push(resolve)));
  const { client, project, title } = draw(onCreate);
  const typeTask = async (text: string) => {
    await userEvent.type(client, 'sri{Enter}');
    await userEvent.type(project, 'gst{Enter}');
    await userEvent.clear(title);
    await userEvent.type(title, text);
  };
  await typeTask('First');
  // The second Enter finds the next task's empty row.
  await userEvent.keyboard('{Enter}{Enter}');
  expect(onCreate).toHaveBeenCalledOnce();
  // The client is the first thing an empty row lacks, so Enter leads there instead of saving.
  expect(client).toHaveFocus();
  // A half-typed client keeps the row in use, so the refusal of First that comes next has to wait.
  await userEvent.keyboard('sr');
  await act(async () => answers[0]!(false));
  expect(title).toHaveValue('');
  await userEvent.keyboard('{Enter}');
  await typeTask('Second');
  await userEvent.keyboard('{Enter}');
  expect(onCreate).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'Second' }), expect.any(String));
  // Once Second is created the row is free, and the waiting First is put back into it.
  await act(async () => answers[1]!(true));
  expect(title).toHaveValue('First');

  // Under an open list of clients it would get the next task's.
  await userEvent.type(title, '{Enter}');
  await userEvent.click(client);
  await act(async () => answers[2]!(false));
  expect(title).toHaveValue('');
  // Clicking elsewhere closes the list, and only then does the refused task return.
  await userEvent.click(document.body);
  expect(title).toHaveValue('First');
});

it('gives a begun task back to the same user, until it is saved or given up', async () => {
  // Keeps just the latest call's answer, which is enough as no two saves are open at once here.
  let answer: (isCreated: boolean) => void = () => undefined;
  const onCreate = () => new Promise<boolean>((resolve) => (answer = resolve));
  const begin = async () => {
    const { client, project, title, unmount } = draw(onCreate);
    await userEvent.type(client, 'sri{Enter}');
    await userEvent.type(project, 'gst{Enter}');
    await userEvent.clear(title);
    await userEvent.type(title, 'Half');
    unmount();
  };
  // Draws a new row, reads its title and removes it again. Looking must not use up the begun task,
  // since the checks below build on one another.
  const titleOnReturn = () => {
    const { title, unmount } = draw(onCreate);
    const { value } = title;
    unmount();
    return value;
  };
  await begin();
  expect(titleOnReturn()).toBe('Half');

  // Left before the answer: it is not created twice, and a refusal gives it back.
  for (const isCreated of [false, true]) {
    // The refusal has to come first: it leaves Half in the row, which the second round then sends
    // and gets created.
    const { title, unmount } = draw(onCreate);
    await userEvent.type(title, '{Enter}');
    unmount();
    await act(async () => answer(isCreated));
    expect(titleOnReturn()).toBe(isCreated ? '' : 'Half');
  }

  await begin();
  const { title, unmount } = draw(onCreate);
  await userEvent.type(title, '{Escape}');
  unmount();
  expect(titleOnReturn()).toBe('');

  await begin();
  // Another user must not be shown what user 2 has begun.
  signIn(3);
  expect(titleOnReturn()).toBe('');
});

it('dates the first task of the morning today, though the row was open overnight', () => {
  signIn(4);
  // Months count from 0, so this is 5 May at 20:00. Only the date and the intervals are faked;
  // other timers keep running as usual.
  vi.useFakeTimers({ now: new Date(2026, 4, 5, 20), toFake: ['Date', 'setInterval', 'clearInterval'] });
  draw(async () => true);
  const start = screen.getByLabelText('Start Date');
  expect(start).toHaveValue('05/05/2026');
  // Twelve hours later it is 08:00 on 6 May, and the untouched row has to follow without being
  // drawn anew by the test.
  act(() => void vi.advanceTimersByTime(12 * 3_600_000));
  expect(start).toHaveValue('06/05/2026');
  // Otherwise the tests after this one would run on the halted clock.
  vi.useRealTimers();
});

it('asks again for lists that could not be read when the user comes to the row', async () => {
  const readMissing = vi.fn();
  const { client, title } = draw(async () => true, readMissing);
  await userEvent.click(title);
  // Going from one cell to another within the row isn't coming to it again, so the lists are asked
  // for just once.
  await userEvent.click(client);
  expect(readMissing).toHaveBeenCalledOnce();
});

it('goes to the target date that the firm asks for, and sends nothing without it', async () => {
  // The flag makes the target date required for this user.
  setUserLoginData({ userId: 5, featureFlags: ['IsDueDateMandatory'] } as LoginRecord);
  const onCreate = vi.fn(async () => true);
  const { client, project, title } = draw(onCreate);
  await userEvent.type(client, 'sri{Enter}');
  await userEvent.type(project, 'gst{Enter}');
  const target = screen.getByLabelText('Target Date');
  // A new row begins with a target date a week after the start, so it must be emptied to be
  // lacking.
  await userEvent.clear(target);
  await userEvent.type(title, '{Enter}');
  expect(target).toHaveFocus();
  expect(target).toBeInvalid();
  expect(onCreate).not.toHaveBeenCalled();
  // Typed with the day first, but saved as year, month and day. Enter in the date's own cell saves
  // the row as well.
  await userEvent.type(target, '30/04/2026{Enter}');
  expect(onCreate).toHaveBeenCalledWith(
    expect.objectContaining({ targetDate: '2026-04-30' }),
    expect.any(String),
  );
});

it('drops a date that is none with the row that is given up, and keeps a short one that was left', async () => {
  signIn(6);
  const { client } = draw(async () => true);
  // Looked up at each use, as the row may have another input after it is given up.
  const target = () => screen.getByLabelText('Target Date');
  // Read from the row because the date it begins with depends on the day the test runs.
  const shown = (target() as HTMLInputElement).value;
  await userEvent.clear(target());
  // February has no 31st. The date stays in the cell, marked as invalid, when the user goes on to
  // the client.
  await userEvent.type(target(), '31/02/2027');
  await userEvent.click(client);
  expect(target()).toBeInvalid();
  // The click opened the list of clients, so the first Escape closes it and the second gives the
  // row up, wrong date included.
  await userEvent.keyboard('{Escape}{Escape}');
  expect(target()).toHaveValue(shown);
  expect(client).toHaveFocus();

  await userEvent.clear(target());
  // A short date is read with the day first and written out in full once the cell is left: 5.3.27
  // becomes 5 March 2027.
  await userEvent.type(target(), '5.3.27');
  await userEvent.click(document.body);
  expect(target()).toHaveValue('05/03/2027');
});
