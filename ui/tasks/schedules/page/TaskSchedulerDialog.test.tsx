/*
 * Presses save in the dialog while the clients of the chosen group are still unread, first with a
 * read that fails and then with one that succeeds. The services are mocked and the lookups are
 * filled by hand, so the test itself decides when each read ends.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { getClientGroup } from '@/core/api/clientGroupService';
import { lookups } from '@/core/lookups/lookups';
import { changeLookup } from '@/core/lookups/useLookup';
import { saveTaskSchedules } from '../taskSchedulerService';
import { TaskSchedulerDialog } from './TaskSchedulerDialog';
import { Allowed } from '../../../../tests/Allowed';

vi.mock('../taskSchedulerService');
vi.mock('@/core/http/httpHelper');
vi.mock('@/core/api/clientGroupService');
vi.mock('@/core/feedback/toasts');

it('saves a schedule with the clients of its group, though they are still being read or could not be', async () => {
  changeLookup(lookups.clients, () => [{ id: 7, name: 'Asha Traders' }] as never[]);
  changeLookup(lookups.clientGroups, () => [{ id: 3, name: 'Asha group' }] as never[]);
  // Each read of the group leaves its resolver here, in the order of the calls, and stays pending
  // until the test calls it.
  const replies: ((reply: never) => void)[] = [];
  vi.mocked(getClientGroup).mockImplementation(
    () => new Promise((resolve) => replies.push(resolve as never)),
  );
  const schedule = { taskTitle: 'Rent', period: 'monthly' } as const;
  render(
    <Allowed>
      <TaskSchedulerDialog schedule={schedule} isReadOnly={false} onClose={vi.fn()} onSaved={vi.fn()} />
    </Allowed>,
  );
  const save = () => userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
  const choose = async () => {
    await userEvent.click(screen.getByLabelText('Client Group'));
    await userEvent.click(await screen.findByRole('option', { name: 'Asha group' }));
    await save();
  };
  await choose();
  // The save has been pressed by now and waits for this read. An empty reply makes it fail, so an
  // alert must appear and nothing may be sent.
  replies[0]?.(undefined as never);
  await screen.findByRole('alert');
  expect(saveTaskSchedules).not.toHaveBeenCalled();

  // The second press has to read the group again, which is why its answer goes to replies[1].
  await save();
  replies[1]?.({ data: { model: { clientGroupClients: [{ clientId: 7 }] } } } as never);
  await waitFor(() => expect(saveTaskSchedules).toHaveBeenCalledOnce());
  // The reply names the client by id 7 only; the name sent along comes from the clients lookup.
  // Only the first argument is compared, as the second is a request id.
  expect(vi.mocked(saveTaskSchedules).mock.lastCall?.[0]).toEqual({
    ...schedule,
    clientGroupId: 3,
    clients: [{ clientId: 7, clientName: 'Asha Traders' }],
  });
}, 20_000);
