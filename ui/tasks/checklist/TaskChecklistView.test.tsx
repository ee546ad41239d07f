import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { getTaskChecklist } from './checklistService';
import { isAdmin } from '@/core/session/loginStore';
import { TaskChecklistView } from './TaskChecklistView';

vi.mock('./checklistService');
vi.mock('@/core/feedback/toasts');
vi.mock(import('@/core/session/loginStore'), async (original) => ({
  ...(await original()),
  isAdmin: vi.fn(),
}));

it('takes no new lines while the present ones are unknown, as a template would be added to them', async () => {
  vi.mocked(isAdmin).mockReturnValue(true);
  vi.mocked(getTaskChecklist).mockResolvedValueOnce(undefined);
  render(<TaskChecklistView taskId={5} />);

  const retry = await screen.findByRole('button', { name: 'Try again' });
  expect(screen.getAllByRole('button')).toEqual([retry]);

  vi.mocked(getTaskChecklist).mockResolvedValueOnce({
    data: [{ id: 1, taskId: 5, title: 'Pay the challan', order: 2, checked: false }],
  } as never);
  await userEvent.click(retry);
  expect(await screen.findByText('Pay the challan')).toBeVisible();
  expect(screen.getByRole('button', { name: 'Change checklist' })).toBeVisible();
});
