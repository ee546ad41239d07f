import { render, screen } from '@testing-library/react';
import { MemoryRouter } from 'react-router';
import { expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { httpHelper } from '@/core/http/httpHelper';
import { LeadsBoard } from './LeadsBoard';

setUpTranslation();
vi.mock('@/core/feedback/toasts');

it('says why there are leads and none is shown', async () => {
  vi.spyOn(httpHelper, 'get').mockImplementation(
    async (url) => ({ data: url === 'Leads' ? [{ id: 5, name: 'Acme', statusId: 1 }] : [] }) as never,
  );
  render(<LeadsBoard />, { wrapper: MemoryRouter });
  expect(await screen.findByText(/shows leads by their CRM status/)).toBeVisible();
});
