/*
 * Draws the whole register against mocked services and checks what it asks of the server and what
 * it then shows. The mocked read cuts its pages out of the shared number `total`, so a test
 * changes what the server holds by setting that number. `openRegister` waits for the first page
 * before a test acts, and `reads` turns the recorded calls into page, filters and sort for
 * comparison. The set-up before each test puts back the count, the mocked read and the view
 * height.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { deleteTask, getTaskListPaged } from '@/core/api/taskService';
import { AccessContext } from '@/core/access/useAccess';
import { showErrorToast } from '@/core/feedback/toasts';
import type { TaskListFilters } from '@/core/types/taskListFilters';
import { TaskList } from './TaskList';

vi.mock('@/core/api/taskService', () => ({ getTaskListPaged: vi.fn(), deleteTask: vi.fn() }));
vi.mock('@/core/api/taskFeeService', () => ({ getInvoiceStatuses: async () => ({ data: [] }) }));
vi.mock('@/tasks/tags/taskTagService', () => ({
  taskTags: { key: 'taskTags', read: async () => ({ data: [] }) },
}));
vi.mock('@/core/feedback/dialogs', () => ({ confirmDialog: async () => true }));
vi.mock('@/core/feedback/toasts');
// Spreading the real module keeps its other exports working; only `isAdmin` is replaced.
vi.mock('@/core/session/loginStore', async (original) => ({
  ...(await original<object>()),
  isAdmin: () => true,
}));
vi.mock('@/tasks/detail/TaskSideModal', () => ({ TaskSideModal: () => null }));

/** Tasks on the server. */
let total = 0;
/** Page, filters and sort of each read. */
const reads = () =>
  vi.mocked(getTaskListPaged).mock.calls.map(([, page, , filters, column, direction]) => ({
    page,
    filters,
    sort: column && `${column} ${direction}`,
  }));

beforeEach(() => {
  total = 101;
  // Drops the calls and the queued one-time answers of the test before, so that `reads` starts
  // empty.
  vi.mocked(getTaskListPaged).mockReset();
  vi.mocked(getTaskListPaged).mockImplementation((async (_: number, page: number, size: number) => {
    // Ids run downwards from the total. With 101 tasks and a size of 50, page 1 holds 101 to 52,
    // and page 3 starts at 100 and holds the single task 1.
    const first = (page - 1) * size;
    // A page past the end gives an empty list rather than a negative length, as page 3 does once
    // the total is 100.
    const count = Math.max(0, Math.min(size, total - first));
    const items = Array.from({ length: count }, (_, i) => ({ id: total - first - i, title: `Task ${i}` }));
    return { data: { items, totalCount: total } };
  }) as never);
  // Only rows in sight are drawn, and here nothing has a height of its own.
  vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(600);
});
afterEach(() => {
  // Put here so that real timers come back even when a test fails halfway.
  vi.useRealTimers();
  vi.restoreAllMocks();
});

async function openRegister() {
  const can = { user: undefined, can: () => true, fetchFeaturesAndPermissions: async () => undefined };
  // A new client for each test shares no cached pages with the others, and without retries a
  // failed read shows at once.
  render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { retry: false } } })}>
      <AccessContext value={can as never}>
        <TaskList />
      </AccessContext>
    </QueryClientProvider>,
  );
  // 101 tasks at 50 a page make three pages.
  await screen.findByText('Page 1 of 3');
}
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

it('asks for the first page of a new filter, once, when typing has paused', async () => {
  await openRegister();
  press('Last page');
  await screen.findByText('101–101 of 101');
  // Forgets the reads made so far but keeps the mocked answer.
  vi.mocked(getTaskListPaged).mockClear();
  // Only now, because the waiting above needs real time to pass.
  vi.useFakeTimers();
  const box = screen.getByPlaceholderText('Title…');
  for (const value of ['g', 'gs', 'gst']) fireEvent.change(box, { target: { value } });
  expect(box).toHaveValue('gst');
  await act(() => vi.advanceTimersByTimeAsync(499));
  expect(reads()).toEqual([]);
  // 499 ms after the last key nothing has been asked; 10 ms later exactly one read has gone out,
  // for the last text and for page 1, although page 3 was showing.
  await act(() => vi.advanceTimersByTimeAsync(10));
  expect(reads()).toEqual([{ page: 1, filters: { titleSearch: 'gst' } satisfies TaskListFilters }]);
});

it('filters by no day where a text stands that is none, and clears it with the other filters', async () => {
  await openRegister();
  const from = screen.getByLabelText('Target Date –');
  const leave = (value: string) => {
    fireEvent.change(from, { target: { value } });
    fireEvent.blur(from);
  };
  leave('12/01/2027');
  // The typed day comes before the month: 12/01/2027 is asked for as 12 January.
  await waitFor(() => expect(reads().at(-1)?.filters).toEqual({ targetDateFrom: '2027-01-12' }));
  leave('31/02/2027');
  // February has no day 31, so the filter falls away while the text stays in the box, marked
  // invalid.
  await waitFor(() => expect(reads().at(-1)?.filters).toEqual({}));
  expect(from).toBeInvalid();
  press('Clear filters');
  expect(from).toHaveValue('');
  expect(from).toBeValid();
});

it('sorts up, down and not at all', async () => {
  await openRegister();
  for (const read of ['due asc', 'due desc']) {
    press('Due');
    await waitFor(() => expect(reads().at(-1)?.sort).toBe(read));
  }
  press('Due');
  await waitFor(() => expect(reads().at(-1)?.sort).toBeUndefined());
});

it('goes to the new last page when the last task of a page is deleted, and stays when that is refused', async () => {
  await openRegister();
  press('Last page');
  // Page 3 holds one task, number 1, the first of its page and so titled "Task 0".
  const remove = await screen.findByRole('button', { name: 'Delete 1 | Task 0' });
  vi.mocked(deleteTask).mockResolvedValueOnce({
    data: { success: false, error: 'It has an invoice.' },
  } as never);
  fireEvent.click(remove);
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('It has an invoice.'));
  expect(screen.getByText('Page 3 of 3')).toBeInTheDocument();

  vi.mocked(deleteTask).mockImplementation((async () => {
    // The server now has two full pages, so page 3 no longer exists and the register has to land
    // on page 2.
    total = 100;
    return { data: { success: true } };
  }) as never);
  fireEvent.click(remove);
  expect(await screen.findByText('51–100 of 100')).toBeInTheDocument();
});

it('draws the rows that a jump of the scroll bar brings into sight, and no others', async () => {
  await openRegister();
  const drawn = () =>
    [...document.querySelectorAll<HTMLElement>('.task-list-row')].map((row) => row.dataset.task);
  // Page 1 runs from task 101 in its first row to task 52 in its last.
  expect(drawn()).toContain('101');
  expect(drawn()).not.toContain('52');
  const area = document.querySelector('.task-list-scroller') as HTMLElement;
  // This comes to 1370, so the view of 600 reaches down to 1970.
  area.scrollTop = 50 * 38 - 530;
  fireEvent.scroll(area);
  expect(drawn()).toContain('52');
  expect(drawn()).not.toContain('101');
});

it('turns the page once when the wheel goes on past the end', async () => {
  await openRegister();
  const area = document.querySelector('.task-list-scroller') as HTMLElement;
  const wheel = (deltaY: number, deltaX = 0) => fireEvent.wheel(area, { deltaY, deltaX });
  wheel(100);
  // A step back throws away the distance gathered before it. Were the first 100 kept, the next
  // would bring it to 190, more than the 140 at most that turns the page below.
  wheel(-10);
  wheel(100);
  // The 500 sideways must not count towards turning the page.
  wheel(10, 500);
  expect(screen.getByText('Page 1 of 3')).toBeInTheDocument();
  wheel(30);
  await screen.findByText('51–100 of 101');
  // What is left of the same swing.
  for (let i = 0; i < 5; i += 1) wheel(100);
  expect(screen.getByText('Page 2 of 3')).toBeInTheDocument();
});

it('says that the tasks could not be read, which is not that there are none', async () => {
  await openRegister();
  // A read that resolves to nothing counts as failed. It is answered so only once, so trying again
  // gets page 2.
  vi.mocked(getTaskListPaged).mockResolvedValueOnce(undefined);
  press('Next page');
  expect(await screen.findByText('Failed to load tasks')).toBeInTheDocument();
  press('Try again');
  expect(await screen.findByText('51–100 of 101')).toBeInTheDocument();
});
