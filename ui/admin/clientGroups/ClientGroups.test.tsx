/*
 * Checks that a group opens for editing only once its members are known. First the read of the
 * group fails, which must give an error toast and no dialog. Then it succeeds, and the save must
 * carry both members along with the new name.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { editClientGroup, getClientGroup, getClientGroups } from '@/core/api/clientGroupService';
import { getAllClients } from '@/core/api/clientService';
import { showErrorToast } from '@/core/feedback/toasts';
import { ClientGroups } from './ClientGroups';
import { Allowed } from '../../../tests/Allowed';

vi.mock('@/core/api/clientGroupService');
vi.mock('@/core/api/clientService');
vi.mock('@/core/feedback/toasts');

const answer = (data: unknown) => ({ data }) as never;

it('never saves a group without members that it could not name or read', async () => {
  // The row has no member list, which is what makes the page read the group before opening it.
  const group = { id: 1, name: 'Audit', companyId: 2 };
  // Client 99 is not in the client list below, so it can only be shown by its id, yet it must
  // survive the save.
  const whole = { ...group, clientGroupClients: [{ clientId: 7 }, { clientId: 99 }] };
  vi.mocked(getClientGroups).mockResolvedValue(answer([group]));
  vi.mocked(getAllClients).mockResolvedValue(answer([{ id: 7, name: 'Rao Traders' }]));
  vi.mocked(getClientGroup).mockResolvedValue(undefined);
  render(
    <Allowed>
      <ClientGroups />
    </Allowed>,
  );
  const edit = await screen.findByRole('button', { name: /^View\/Edit/ }, { timeout: 10_000 });
  await userEvent.click(edit);
  expect(showErrorToast).toHaveBeenCalled();
  expect(screen.queryByRole('dialog')).toBeNull();

  // From here the same button finds the whole group, wrapped in a model field.
  vi.mocked(getClientGroup).mockResolvedValue(answer({ model: whole }));
  vi.mocked(editClientGroup).mockResolvedValue(answer({ success: true }));
  await userEvent.click(edit);
  await screen.findByText('Client ID: 99');
  await userEvent.type(screen.getByLabelText('Group Name'), ' 2026');
  await userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
  await waitFor(() => expect(editClientGroup).toHaveBeenCalledWith({ ...whole, name: 'Audit 2026' }));
}, 20_000);
