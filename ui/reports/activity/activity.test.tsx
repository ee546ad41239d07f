import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { httpHelper } from '@/core/http/httpHelper';
import { LiveTab } from './team/LiveTab';

setUpTranslation();

it('tries again where it was asked to, after a failed read', async () => {
  const get = vi.spyOn(httpHelper, 'get').mockRejectedValueOnce(new Error('gone'));
  render(<LiveTab />);
  const again = await screen.findByRole('button', { name: 'Try again' });
  get.mockResolvedValue({
    data: [{ userId: 1, userName: 'Meera', isOnline: false, state: 'Offline' }],
  } as never);
  await userEvent.click(again);
  expect(await screen.findByText('0 / 1')).toBeVisible();
  expect(again).not.toBeInTheDocument();
});
