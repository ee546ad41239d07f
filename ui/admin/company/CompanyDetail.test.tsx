/*
 * Takes the company page through one long visit: a failed first reading, a retry, a change of
 * country and a save. Services and toasts are mocked, the page is real. The steps depend on each
 * other, because each starts from what the one before left in the form.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { getCountries, getStates } from '@/core/api/lookupService';
import { editCompany, getCompany } from '@/core/company/companyService';
import { CompanyDetail } from './CompanyDetail';
import { Allowed } from '../../../tests/Allowed';

vi.mock('@/core/company/companyService');
vi.mock('@/core/api/lookupService');
vi.mock('@/core/feedback/toasts');

/**
 * The cast lets one helper stand for the reply of any service.
 */
const answer = (data: unknown) => ({ data }) as never;

it('offers no empty form for a record it could not read, and sends back what it does not show', async () => {
  // The plan is not shown on the page, which makes it the probe for fields that must survive a
  // save.
  const company = { id: 2, name: 'Rao LLP', countryId: 1, stateId: 33, plan: 'yearly' };
  // The first reply carries a page of HTML where a record is expected and has to count as a failed
  // reading. Later calls get the company.
  vi.mocked(getCompany).mockResolvedValueOnce(answer('<html>')).mockResolvedValue(answer(company));
  vi.mocked(getCountries).mockResolvedValue(
    answer([
      { id: 1, name: 'India' },
      { id: 2, name: 'Nepal' },
    ]),
  );
  // Only country 1 has states; for any other the reply is missing, as when the reading fails.
  vi.mocked(getStates).mockImplementation(async (id) =>
    id === 1 ? answer([{ id: 33, name: 'Tamil Nadu' }]) : undefined,
  );
  vi.mocked(editCompany).mockResolvedValue(answer({ success: true }));
  render(
    <Allowed>
      <CompanyDetail />
    </Allowed>,
  );
  const again = await screen.findByRole('button', { name: 'Try again' });
  // Without a record there is no save button, so blank fields cannot be written over the stored
  // company.
  expect(screen.queryByRole('button', { name: 'Save Details' })).toBeNull();
  await userEvent.click(again);
  await screen.findByText('Tamil Nadu');

  // The same country again: its state stays.
  await userEvent.click(screen.getByLabelText('Country'));
  await userEvent.click(await screen.findByRole('option', { name: 'India' }));
  expect(screen.getByText('Tamil Nadu')).toBeVisible();

  await userEvent.click(screen.getByLabelText('Country'));
  await userEvent.click(await screen.findByText('Nepal'));
  // The other country's states are gone even though Nepal's could not be read.
  await userEvent.click(screen.getByLabelText('State'));
  expect(screen.queryByText('Tamil Nadu')).toBeNull();
  // A colleague has changed another field meanwhile.
  vi.mocked(getCompany).mockResolvedValue(answer({ ...company, phone: '044 1234' }));
  await userEvent.click(screen.getByRole('button', { name: 'Save Details' }));
  await waitFor(() => expect(editCompany).toHaveBeenCalledTimes(1));
  // The save starts from the newest stored record, so the colleague's phone and the hidden plan
  // are kept, and only the user's change is laid over it. State 33 belonged to country 1 and is
  // dropped; toEqual treats an undefined stateId and a missing one alike.
  expect(vi.mocked(editCompany).mock.lastCall?.[0]).toEqual({
    ...company,
    phone: '044 1234',
    countryId: 2,
    stateId: undefined,
  });
});
