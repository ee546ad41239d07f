/*
 * Draws a select whose choices come from `useAddFirstClient` and compares the options a user sees.
 * Each case varies the clients the service returns and the answer of `can`, and the offer to add
 * is expected only for a list that was read, is empty and belongs to a user who may add.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { AccessContext, type AccessContextValue } from '@/core/access/useAccess';
import { getAllClients } from '@/core/api/clientService';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { queryClient } from '@/core/lookups/queryClient';
import { useAddFirstClient } from './useAddFirst';

vi.mock('@/core/api/clientService');
void setUpTranslation();
// The query client is shared by the cases, so a list cached by one would otherwise answer the
// next.
beforeEach(() => queryClient.clear());

function Form() {
  const first = useAddFirstClient(() => undefined);
  return <DropdownV2 data={first.orAdd([{ value: 0, label: 'None' }])} />;
}

it.each([
  ['an empty firm', [], true, ['None', '+ Add New Client']],
  ['whoever may not add clients', [], false, ['None']],
  ['a firm with clients', [{ id: 1, name: 'Acme' }], true, ['None']],
  ['a list that could not be read', undefined, true, ['None']],
])('offers %s what it can use', async (_who, clients, mayAdd, offered) => {
  // With undefined clients the whole reply is undefined, unlike the empty firm's `{ data: [] }`.
  vi.mocked(getAllClients).mockResolvedValue((clients && { data: clients }) as never);
  render(
    <AccessContext value={{ can: () => mayAdd } as unknown as AccessContextValue}>
      <Form />
    </AccessContext>,
  );
  // The offer depends on a finished read, so the options are opened only after it.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await userEvent.click(screen.getByRole('combobox'));
  expect(screen.getAllByRole('option').map(({ textContent }) => textContent)).toEqual(offered);
});
