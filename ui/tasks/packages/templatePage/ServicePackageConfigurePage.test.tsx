/*
 * Checks that a sub-task added on a package's page is stored with both the package it belongs to
 * and the task it was added under. The service is mocked, so the page reads a package with a
 * single task, and the test looks at what reaches `saveServicePackagetask`.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter, Route, Routes } from 'react-router';
import { expect, it, vi } from 'vitest';
import { Allowed } from '../../../../tests/Allowed';
import { getPackage, saveServicePackagetask } from '../servicePackageService';
import { ServicePackageConfigurePage } from './ServicePackageConfigurePage';

// Vitest lifts these calls above the imports, so the page gets the mocked service as well.
vi.mock('../servicePackageService');
vi.mock('@/core/feedback/toasts');

it('adds a sub-task to the package of the page', async () => {
  // Has to be set before the rendering, since the page reads its package as soon as it is mounted.
  vi.mocked(getPackage).mockResolvedValue({
    data: { id: 1, title: 'Start-up', servicePackageTasks: [{ id: 5, title: 'Register' }] },
  } as never);
  vi.mocked(saveServicePackagetask).mockResolvedValue({ data: { success: true } } as never);
  render(
    <MemoryRouter initialEntries={['/package/1']}>
      <Routes>
        <Route path="/package/:id" element={<ServicePackageConfigurePage />} />
      </Routes>
    </MemoryRouter>,
    { wrapper: Allowed },
  );
  await userEvent.click(await screen.findByRole('button', { name: 'Add Sub Task' }));
  await userEvent.type(screen.getByRole('textbox', { name: 'Task Title' }), 'Collect papers');
  await userEvent.click(screen.getByRole('button', { name: 'Save Package task' }));
  await waitFor(() => expect(saveServicePackagetask).toHaveBeenCalledOnce());
  // Compares the first argument alone, as the second is the request id. The 1 is the id in
  // `/package/1`, and the 5 is the id of the task whose button was clicked.
  expect(vi.mocked(saveServicePackagetask).mock.lastCall?.[0]).toMatchObject({
    servicePackageId: 1,
    parentServicePackageTaskId: 5,
    title: 'Collect papers',
  });
});
