/*
 * Renders the checklist tab over a mocked service and checks that lines are added or replaced only
 * when the user has seen the present ones. One test starts with a read that fails, the other lets
 * the lines change between the first read and the save.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import {
  getAllChecklistTemplates,
  getChecklistTemplateItems,
  getTaskChecklist,
  saveTaskChecklist,
} from './checklistService';
import { showWarningToast } from '@/core/feedback/toasts';
import { isAdmin } from '@/core/session/loginStore';
import { TaskChecklistView } from './TaskChecklistView';

vi.mock('./checklistService');
vi.mock('@/core/feedback/toasts');
// The rest of the login store stays real; only isAdmin is replaced, so that a test can grant the
// right to change the checklist.
vi.mock(import('@/core/session/loginStore'), async (original) => ({
  ...(await original()),
  isAdmin: vi.fn(),
}));

it('takes no new lines while the present ones are unknown, as a template would be added to them', async () => {
  vi.mocked(isAdmin).mockReturnValue(true);
  // An undefined reply stands for a read that failed.
  vi.mocked(getTaskChecklist).mockResolvedValueOnce(undefined);
  render(<TaskChecklistView taskId={5} />);

  const retry = await screen.findByRole('button', { name: 'Try again' });
  // The retry button is the only one, so even an admin is offered neither a template nor a new
  // line here.
  expect(screen.getAllByRole('button')).toEqual([retry]);

  vi.mocked(getTaskChecklist).mockResolvedValueOnce({
    data: [{ id: 1, taskId: 5, title: 'Pay the challan', order: 2, checked: false }],
  } as never);
  await userEvent.click(retry);
  expect(await screen.findByText('Pay the challan')).toBeVisible();
  expect(screen.getByRole('button', { name: 'Change checklist' })).toBeVisible();
});

it("neither doubles nor replaces a colleague's lines that the user has not seen", async () => {
  const line = { id: 1, taskId: 5, title: 'Pay the challan', order: 1, checked: true };
  vi.mocked(isAdmin).mockReturnValue(true);
  vi.mocked(getTaskChecklist).mockResolvedValue({ data: [line] } as never);
  // The reply given once is used up first: the tab opens with an empty checklist, and later reads
  // bring the colleague's line.
  vi.mocked(getTaskChecklist).mockResolvedValueOnce({ data: [] } as never);
  vi.mocked(getAllChecklistTemplates).mockResolvedValue({ data: [{ id: 2, name: 'GST' }] } as never);
  vi.mocked(getChecklistTemplateItems).mockResolvedValue({ data: [{ ...line, id: 3 }] } as never);
  render(<TaskChecklistView taskId={5} />);

  await userEvent.click(await screen.findByRole('button', { name: 'Add Checklist' }));
  await userEvent.click(screen.getByRole('combobox'));
  await userEvent.click(await screen.findByRole('option', { name: 'GST' }));
  // This save reads the lines again, finds one where none was shown, and so must warn and send
  // nothing.
  await userEvent.click(screen.getByRole('button', { name: 'Save' }));
  expect(showWarningToast).toHaveBeenCalledWith(
    expect.stringContaining('changed the checklist in the meantime'),
  );
  expect(saveTaskChecklist).not.toHaveBeenCalled();
  // That read has also put the colleague's line into the tab. The second save therefore finds
  // nothing new, and with a line present it asks for a replacement instead of an addition.
  await userEvent.click(screen.getByRole('button', { name: 'Save' }));
  expect(vi.mocked(saveTaskChecklist).mock.lastCall?.[0].isReplace).toBe(true);
});
