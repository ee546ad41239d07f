import { act, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DesktopBridge, PortalFillState, PortalInfo } from '@/core/desktop/desktopBridge';
import type { PortalView } from '@/core/desktop/portalView';
import { PortalPage } from './PortalPage';

const info: PortalInfo = {
  clientName: 'Zido & Co',
  credentialName: 'GST',
  url: 'https://services.gst.gov.in/services/login',
  canAutoLogin: true,
  autoSubmit: false,
};
const ONLY = 'Portals open in the Kestrova desktop app.';

let tellStatus: (status: { state: PortalFillState }) => void;
const portal = {
  open: vi.fn(),
  info: vi.fn<DesktopBridge['portal']['info']>(),
  fill: vi.fn<DesktopBridge['portal']['fill']>(),
  setAutoSubmit: vi.fn(() => Promise.resolve()),
  onStatus: (listener: typeof tellStatus) => {
    tellStatus = listener;
    return () => undefined;
  },
};

beforeEach(() => {
  portal.info.mockResolvedValue(info);
  vi.stubGlobal('desktop', { portal });
});
afterEach(() => vi.unstubAllGlobals());

const findView = async () => {
  await screen.findByRole('toolbar');
  return document.querySelector<PortalView>('portal-view')!;
};

it.each([
  ['no host', () => vi.stubGlobal('desktop', undefined)],
  ['no portal window', () => portal.info.mockResolvedValue(null)],
  ['a host that fails', () => portal.info.mockRejectedValue(new Error('gone'))],
])('with %s it only says where portals open', async (_, prepare) => {
  prepare();
  render(<PortalPage />);
  await screen.findByText(ONLY);
  expect(screen.queryByRole('toolbar')).toBeNull();
});

it('shows what became of the login, and keeps it until something else is known', async () => {
  render(<PortalPage />);
  await findView();
  expect(screen.queryByRole('status')).toBeNull();
  act(() => tellStatus({ state: 'filled' }));
  expect(screen.getByRole('status')).toHaveTextContent('are filled in');
  const press = () => userEvent.click(screen.getByRole('button', { name: 'Fill login' }));
  portal.fill.mockResolvedValueOnce('idle');
  await press();
  expect(screen.getByRole('status')).toHaveTextContent('are filled in');
  portal.fill.mockResolvedValueOnce('not-login-page');
  await press();
  expect(screen.getByRole('status')).toHaveTextContent('Open the GST login page');

  const choice = screen.getByRole('checkbox', { name: 'Auto-login after CAPTCHA' });
  expect(choice).not.toBeChecked();
  await userEvent.click(choice);
  expect(portal.setAutoSubmit).toHaveBeenCalledWith(true);
});

it('has nothing about logins for other portals', async () => {
  portal.info.mockResolvedValue({ ...info, canAutoLogin: false });
  render(<PortalPage />);
  await findView();
  expect(screen.queryByRole('checkbox')).toBeNull();
  expect(screen.queryByRole('button', { name: 'Fill login' })).toBeNull();
});

it('follows the view', async () => {
  render(<PortalPage />);
  const view = await findView();
  const place = { address: 'https://a.example/', back: true };
  const [stop, reload] = [vi.fn(), vi.fn()];
  Object.assign(view, {
    getURL: () => place.address,
    canGoBack: () => place.back,
    canGoForward: () => false,
    stop,
    reload,
  });
  await userEvent.click(screen.getByRole('button', { name: 'Reload' }));
  expect(stop).toHaveBeenCalledOnce();
  fireEvent(view, new CustomEvent('loading-stopped'));
  expect(screen.getByLabelText('URL')).toHaveValue('https://a.example/');
  expect(screen.getByRole('button', { name: 'Back' })).toBeEnabled();
  expect(screen.getByRole('button', { name: 'Forward' })).toBeDisabled();
  await userEvent.click(screen.getByRole('button', { name: 'Reload' }));
  expect(reload).toHaveBeenCalledOnce();

  fireEvent(view, new CustomEvent('title-changed', { detail: 'Dashboard' }));
  fireEvent(view, new CustomEvent('title-changed', { detail: '' }));
  expect(document.title).toBe('Dashboard - GST - Zido & Co');
});
