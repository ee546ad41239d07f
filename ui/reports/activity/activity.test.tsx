import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { httpHelper } from '@/core/http/httpHelper';
import { UserDrilldown } from './day/UserDrilldown';
import { LiveTab } from './team/LiveTab';

// Nothing can be drawn here.
vi.mock('./day/DailyStatesChart', () => ({ DailyStatesChart: () => null }));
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

it('says that a read has failed while the next one runs, and shows nobody as they were before', async () => {
  const row = { userId: 1, userName: 'Meera', isOnline: true, state: 'Working' };
  const get = vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: [row] } as never);
  const { unmount } = render(<LiveTab />);
  await screen.findByText('1 / 1');
  unmount();
  get.mockRejectedValue(new Error('gone'));
  render(<LiveTab />);
  const again = await screen.findByRole('button', { name: 'Try again' });
  get.mockReturnValue(new Promise(() => undefined));
  await userEvent.click(again);
  expect(again).toBeVisible();
  expect(screen.queryByText('1 / 1')).toBeNull();
});

it('shows the last day of each new period, whatever day was chosen before', async () => {
  const minutes = { online: 60, working: 60 };
  vi.spyOn(httpHelper, 'get').mockImplementation(async (url) => {
    const days = [{ date: '2026-03-02T00:00:00', minutes, timesheetMinutes: 0 }];
    return { data: url.includes('timeline') ? [] : { days } } as never;
  });
  const until = (to: string) => <UserDrilldown range={{ from: '2026-03-01', to }} />;
  const { rerender } = render(until('2026-03-07'));
  const day = () => screen.findByLabelText('Day');
  await userEvent.clear(await day());
  await userEvent.type(await day(), '02/03/2026');
  expect(await day()).toHaveValue('02/03/2026');
  rerender(until('2026-03-05'));
  expect(await day()).toHaveValue('05/03/2026');
  rerender(until('2026-03-07'));
  expect(await day()).toHaveValue('07/03/2026');
});
