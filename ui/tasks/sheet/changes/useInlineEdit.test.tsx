/*
 * Tests editing a row from opening to saving, with only the HTTP helper and the toasts mocked, so
 * the hook, the drafts and the task service run together. `openSheet` renders the sheet hook
 * beside the draft of row 5, `serve` sets what the following reads bring, and `accept` lets writes
 * succeed. A save reads the task again before it writes, so a test must serve the newer version
 * before calling `save`.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { httpHelper } from '@/core/http/httpHelper';
import { useDraft } from '@/core/records/useDraft';
import type { Task } from '@/core/types/task';
import { toEditRow } from '@/tasks/sheet/list/rowStates';
import type { SheetEdit } from '@/tasks/sheet/list/cellEditors';
import { rowDrafts, useInlineEdit } from './useInlineEdit';

vi.mock('@/core/http/httpHelper');
vi.mock('@/core/feedback/toasts');
beforeEach(() => {
  vi.clearAllMocks();
  // The drafts live outside the hook and outlast a test; one left over would open row 5 at the
  // start of the next.
  rowDrafts.kept?.keep('5', undefined);
});

const audit: Task = { id: 5, title: 'Audit', clientId: 3, projectId: 4 };
const settings = { refetchTasks: vi.fn(async () => undefined), highlight: vi.fn() };

/** The sheet with the row of task 5, as the list shows it. */
function openSheet(listed = audit) {
  const { result } = renderHook(() => {
    // Held in state so that `useDraft` gets the same object on each render.
    const [read] = useState(() => toEditRow(listed));
    return { sheet: useInlineEdit(settings), row: useDraft(rowDrafts, 5, read) };
  });
  const type = (cells: Partial<SheetEdit>) =>
    act(() => result.current.row.type((old) => ({ ...old, ...cells })));
  // Reads `result.current` at the time of the call, so it saves the draft as last typed.
  const save = () => act(() => result.current.sheet.saveEdit(result.current.row));
  return { result, type, save, start: (id: number) => act(() => result.current.sheet.startEdit(id)) };
}
const serve = (served: Task) => vi.mocked(httpHelper.get).mockResolvedValue({ data: served } as never);
const accept = () => vi.mocked(httpHelper.put).mockResolvedValue({ data: { success: true } } as never);

it('saves only what was changed in the row, and over new cells of a colleague only when asked twice', async () => {
  const task: Task = {
    ...audit,
    startDate: '2026-04-01T00:00:00',
    targetDate: '2026-04-30T00:00:00',
    taskAssignees: [{ id: 70, assigneeId: 7 }],
  };
  // A colleague has changed the target date, the assignee and the description, none of which is
  // typed in below.
  const theirs: Task = {
    ...task,
    targetDate: '2026-05-15T00:00:00',
    taskAssignees: [{ id: 80, assigneeId: 8 }],
    description: 'Theirs',
  };
  accept();
  const { start, type, save } = openSheet(task);
  serve(task);
  await start(5);
  type({ title: 'Audit 2026', startDate: '' });
  // The title was typed over 'Audit' and now reads 'Their audit', so the first save only warns.
  // The second one writes.
  serve({ ...theirs, title: 'Their audit' });
  await save();
  expect(showWarningToast).toHaveBeenCalledOnce();
  expect(httpHelper.put).not.toHaveBeenCalled();
  await save();
  expect(httpHelper.put).toHaveBeenCalledOnce();
  // Only the typed cells win: the new title and the emptied start date, which is sent as null. The
  // date of 15 May and assignee 8 stay.
  expect(vi.mocked(httpHelper.put).mock.lastCall?.[1]).toEqual({
    ...theirs,
    title: 'Audit 2026',
    startDate: null,
  });
});

it('saves nothing and keeps the row open when the newest task cannot be read first', async () => {
  const { result, start, type, save } = openSheet();
  serve(audit);
  await start(5);
  type({ title: 'Audit 2026' });
  // Fails the read that comes before the write, so there is no newest task to lay the title over.
  vi.mocked(httpHelper.get).mockResolvedValue(undefined as never);
  await save();
  expect(httpHelper.put).not.toHaveBeenCalled();
  expect(showErrorToast).toHaveBeenCalledOnce();
  expect(result.current.sheet.edit?.taskId).toBe(5);
});

it('reads the list again when the task of a row cannot be opened, as it may be gone', async () => {
  const { result, start } = openSheet();
  vi.mocked(httpHelper.get).mockResolvedValue(undefined as never);
  await start(5);
  expect(result.current.sheet.edit).toBeUndefined();
  expect(settings.refetchTasks).toHaveBeenCalledOnce();
});

it('saves what was typed before the task had arrived, over what colleagues have changed in it', async () => {
  const { result, type, save } = openSheet();
  // This read never ends, which shows that the row opens without waiting for its task.
  vi.mocked(httpHelper.get).mockReturnValueOnce(new Promise(() => undefined));
  act(() => void result.current.sheet.startEdit(5));
  expect(result.current.sheet.edit?.taskId).toBe(5);
  type({ title: 'Audit 2026' });
  const theirs: Task = { ...audit, projectId: 9, description: 'Theirs' };
  serve(theirs);
  accept();
  await save();
  expect(httpHelper.put).toHaveBeenCalledOnce();
  // Project 9 and the description survive, as neither was typed in. The dates, which the task
  // lacks, go out as null.
  expect(vi.mocked(httpHelper.put).mock.lastCall?.[1]).toEqual({
    ...theirs,
    title: 'Audit 2026',
    startDate: null,
    targetDate: null,
  });
});

it.each([true, false])(
  'leaves the next row open when the former is saved, and gives a refused one back after it: %s',
  async (success) => {
    const { result, start, type } = openSheet();
    // Answers each read with the id at the end of its address, so rows 5 and 6 get their own
    // tasks.
    vi.mocked(httpHelper.get).mockImplementation(
      async (address) => ({ data: { ...audit, id: Number(address.split('/').at(-1)) } }) as never,
    );
    // Holds back the reply to the write, so that row 6 can be opened while row 5 is still on its
    // way.
    let answer = (_reply: never) => {};
    vi.mocked(httpHelper.put).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)) as never);
    await start(5);
    type({ title: 'Audit 2026' });
    // Not awaited, because the save cannot end before `answer` is called.
    act(() => void result.current.sheet.saveEdit(result.current.row));
    await waitFor(() => expect(httpHelper.put).toHaveBeenCalled());
    await start(6);
    // `isSaving` speaks of the open row only: 5 is being sent, but 6 is open.
    expect(result.current.sheet.isSaving).toBe(false);
    await act(async () => answer({ data: { success } } as never));
    expect(result.current.sheet.edit?.taskId).toBe(6);
    act(() => result.current.sheet.cancelEdit());
    // Closing row 6 brings back the last draft that is left. A refused row 5 still has one; an
    // accepted one was dropped.
    expect(result.current.sheet.edit?.taskId).toBe(success ? undefined : 5);
  },
);

// The second title is the one the row started with, so typing back to it must still count as a
// change.
it.each(['Audit 2026-27', 'Audit'])(
  'stores the title %s over its own one, whose answer was lost',
  async (last) => {
    const { start, type, save } = openSheet();
    serve(audit);
    await start(5);
    type({ title: 'Audit 2026' });
    vi.mocked(httpHelper.put).mockResolvedValueOnce(undefined as never);
    await save();
    // The first write did arrive although its reply was lost. The title now read is the user's
    // own, so no warning may come.
    serve({ ...audit, title: 'Audit 2026' });
    accept();
    type({ title: last });
    await save();
    expect(showWarningToast).not.toHaveBeenCalled();
    expect(vi.mocked(httpHelper.put).mock.lastCall?.[1]).toMatchObject({ title: last });
  },
);
