import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, expect, it, vi } from 'vitest';
import { showErrorToast, showWaiting } from '../feedback/toasts';
import type { ClientCredential } from '../types/client';
import { PortalLaunchCell } from './PortalLaunchCell';

const saved = vi.hoisted((): { logIns: ClientCredential[] } => ({ logIns: [] }));
vi.mock('../api/clientCredentialService', () => ({
  getClientCredentials: () => Promise.resolve({ data: saved.logIns }),
}));
vi.mock('../feedback/toasts');

const open = vi.fn();
const bridge = globalThis as { desktop?: unknown };

async function launch(logIns: Partial<ClientCredential>[]) {
  vi.mocked(showWaiting).mockReturnValue(() => undefined);
  saved.logIns = logIns.map((logIn, i) => ({ id: i + 1, clientId: 3, ...logIn }));
  bridge.desktop = { portal: { open } };
  render(<PortalLaunchCell clientId={3} clientName="Kaveri" taskId={8} />);
  const user = userEvent.setup();
  await user.click(screen.getByRole('button', { name: /Launch/ }));
  return user;
}

afterEach(() => {
  delete bridge.desktop;
  vi.clearAllMocks();
});

it('says so when the client has no log-in', async () => {
  await launch([]);
  expect(await screen.findByText('No portal is saved for this client.')).toBeVisible();
});

it('sends the chosen log-in with the row, and names a refusal', async () => {
  open.mockResolvedValue({ ok: false, reason: 'not-https-url' });
  const user = await launch([
    { name: 'GST', portalUrl: 'gst.gov.in', userName: 'k', password: 'p' },
    { portalUrl: 'http://www.tax.example/login' },
    { name: 'Without address' },
  ]);
  expect(await screen.findByRole('button', { name: 'GST Auto-login' })).toBeEnabled();
  expect(screen.getByRole('button', { name: 'Without address' })).toBeDisabled();
  await user.click(screen.getByRole('button', { name: 'tax.example' }));
  expect(open.mock.calls).toEqual([
    [
      {
        ...{ clientId: 3, clientName: 'Kaveri', taskId: 8, credentialId: 2 },
        ...{ credentialName: 'tax.example', url: 'http://www.tax.example/login' },
      },
    ],
  ]);
  expect(showErrorToast).toHaveBeenCalledWith('Could not open the portal.');
});
