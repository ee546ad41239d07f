/*
 * Renders the whole board against a mocked HTTP helper, so that reading, grouping and access
 * rights are tested together. Each test decides by URL what the server answers.
 */
import { render, screen } from '@testing-library/react';
import { MemoryRouter } from 'react-router';
import { expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import type { AccessCheck } from '@/core/access/canAccess';
import { AccessContext, type AccessContextValue } from '@/core/access/useAccess';
import { httpHelper } from '@/core/http/httpHelper';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup } from '@/core/lookups/useLookup';
import { LeadsBoard } from './LeadsBoard';

setUpTranslation();
vi.mock('@/core/feedback/toasts');

it('says why there are leads and none is shown', async () => {
  // Every list but the leads is empty, so the one lead has a status but no column to stand in.
  vi.spyOn(httpHelper, 'get').mockImplementation(
    async (url) => ({ data: url === 'Leads' ? [{ id: 5, name: 'Acme', statusId: 1 }] : [] }) as never,
  );
  render(<LeadsBoard />, { wrapper: MemoryRouter });
  expect(await screen.findByText(/shows leads by their CRM status/)).toBeVisible();
});

it('offers no change of a lead to a role that may only look at leads', async () => {
  const lists: Record<string, object[]> = {
    Leads: [{ id: 5, name: 'Acme', statusId: 1 }],
    'Filter/CRMStatus': [{ id: 1, name: 'New', showInBoard: true }],
  };
  vi.spyOn(httpHelper, 'get').mockImplementation(async (url) => ({ data: lists[url] ?? [] }) as never);
  // The test above answered this lookup with an empty list; it is read anew, after the mock is in
  // place, so that the column exists.
  void refreshLookup(lookups.crmStatuses);
  // Grants a check that asks for View or names no permissions, and refuses those for creating or
  // editing.
  const can = ({ permissions }: AccessCheck) => permissions?.includes('View') ?? true;
  render(<LeadsBoard />, {
    wrapper: ({ children }) => (
      <MemoryRouter>
        <AccessContext value={{ can, settled: true } as AccessContextValue}>{children}</AccessContext>
      </MemoryRouter>
    ),
  });
  // Waiting for the card comes first: on a page still loading, the missing button below would
  // prove nothing.
  expect(await screen.findByLabelText('Status of lead 5')).toBeDisabled();
  expect(screen.queryByLabelText('Add activity to lead 5')).not.toBeInTheDocument();
});
