import { render, renderHook, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { useInactiveClient } from '@/core/clients/useInactiveClient';
import { httpHelper } from '@/core/http/httpHelper';
import type { Client } from '@/core/types/client';
import { ClientEditor } from './ClientEditor';

const rao = { id: 7, name: 'Rao Traders', isActive: true };

/** A colleague has deactivated it. */
beforeEach(() => {
  vi.spyOn(httpHelper, 'get').mockImplementation(async (url) => {
    const isInactive = url.endsWith('showInactive=true');
    const clients = isInactive ? [{ ...rao, isActive: false }] : [{ id: 8, name: 'Uma Silks' }];
    return { data: url.startsWith('Clients?') ? clients : [] } as never;
  });
});

it('does not bring a client back to life that was deactivated while it was open', async () => {
  const put = vi.spyOn(httpHelper, 'put').mockResolvedValue({ data: { success: true } } as never);
  render(<ClientEditor client={rao as Client} onClose={() => {}} onSaved={() => {}} />);
  await userEvent.type(screen.getByLabelText(/Client Name/), ' LLP');
  await userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
  await waitFor(() => expect(put).toHaveBeenCalled());
  expect(put.mock.lastCall?.[1]).toMatchObject({ id: 7, name: 'Rao Traders LLP', isActive: false });
});

it('names the deactivated client of an older record', async () => {
  const { result, rerender } = renderHook(useInactiveClient, { initialProps: 7 });
  await waitFor(() => expect(result.current?.name).toBe('Rao Traders'));
  rerender(8);
  expect(result.current).toBeUndefined();
});
