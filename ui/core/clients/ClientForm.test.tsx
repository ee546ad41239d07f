/*
 * Mounts the client form over a small stateful parent and checks the records that it hands back.
 * The lookup services are replaced by fixed replies, while the form and its controls run for real.
 * One test walks through country, groups and Enter; the other checks that showing a mobile number
 * leaves the stored text alone.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import type { Client } from '../types/client';
import { ClientForm } from './ClientForm';

const reply = (data: unknown) => Promise.resolve({ data });
// Mock calls are lifted above the imports, so `reply` may be used only inside these functions,
// which run later.
vi.mock('../api/lookupService', () => ({
  getCountries: () =>
    reply([
      { id: 1, name: 'India' },
      { id: 2, name: 'Nepal' },
    ]),
  getStates: (country: number) => reply(country === 1 ? [{ id: 7, name: 'Kerala' }] : []),
}));
vi.mock('../api/clientGroupService', () => ({ getClientGroups: () => reply([{ id: 4, name: 'Audit' }]) }));

function setUp(client: Partial<Client>) {
  // Refilled on each render, so a test reads the newest record here after its last action.
  const held: { client?: Client } = {};
  const saveClient = vi.fn();
  function Dialog() {
    const [record, setRecord] = useState<Client>({ id: 5, name: 'Kaveri', ...client });
    held.client = record;
    return <ClientForm client={record} setClient={setRecord} saveClient={saveClient} />;
  }
  render(<Dialog />);
  return { held, saveClient, user: userEvent.setup() };
}

it('hands back whole records and drops a state of another country', async () => {
  const { held, saveClient, user } = setUp({
    countryId: 1,
    stateId: 7,
    isActive: false,
    clientGroupIds: [99],
  });
  await screen.findByText('Kerala');
  await user.click(screen.getByLabelText('Country'));
  await user.click(screen.getByRole('option', { name: 'Nepal' }));
  await user.click(screen.getByLabelText('Client Groups'));
  await user.click(screen.getByRole('option', { name: 'Audit' }));
  // Enter bubbles from the input to the form, which must save exactly once.
  await user.type(screen.getByLabelText('Client Code'), 'K1{Enter}');
  // Group 99 is in no list, yet it has to survive the choice of group 4.
  expect(held.client).toMatchObject({
    ...{ id: 5, name: 'Kaveri', code: 'K1', isActive: false },
    ...{ countryId: 2, stateId: null, clientGroupIds: [99, 4] },
  });
  expect(saveClient).toHaveBeenCalledOnce();
});

it.each([
  ['9876543210', '+91 98765 43210'],
  ['98765 43210 / 0484 223344', '98765 43210 / 0484 223344'],
])('shows the stored mobile %s without changing it', async (mobile, shown) => {
  const { held } = setUp({ mobile });
  // The phone input arrives through a dynamic import, hence the long wait.
  await vi.waitFor(() => expect(screen.getByLabelText('Mobile')).toHaveValue(shown), 5000);
  fireEvent.focus(screen.getByLabelText('Mobile'));
  fireEvent.blur(screen.getByLabelText('Mobile'));
  expect(held.client?.mobile).toBe(mobile);
});
