/*
 * Renders the real client editor over a spied http helper, to check what a save sends when the
 * stored client has changed in the meantime. The second test walks one draft through several
 * sessions: typed text survives a sign-out, is laid over newer data, is held back on a clash and
 * finally dropped by the user. Its steps build on each other, so their order matters. The last
 * test covers the hook that finds deactivated clients.
 */
import { render, renderHook, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { useInactiveClient } from '@/core/clients/useInactiveClient';
import { showWarningToast } from '@/core/feedback/toasts';
import { httpHelper } from '@/core/http/httpHelper';
import { confirmDiscard } from '@/core/records/confirmDiscard';
import { mayLeave } from '@/core/records/useAskBeforeBack';
import { clearUserLoginData, setUserLoginData } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import { ClientEditor } from './ClientEditor';
import { Allowed } from '../../../tests/Allowed';

vi.mock('@/core/feedback/toasts');
vi.mock('@/core/records/confirmDiscard');

/**
 * The client as the editor was opened with it, still active.
 */
const rao = { id: 7, name: 'Rao Traders', isActive: true };

/**
 * The same user and company each time, so a later sign-in continues as the person who typed.
 */
const signIn = () => setUserLoginData({ token: 't', userId: 3, companyId: 2 } as never);

/** A colleague has deactivated it. */
beforeEach(() => {
  signIn();
  // The address decides the answer: the inactive list holds client 7, the other client list holds
  // only client 8, and the rest is empty.
  vi.spyOn(httpHelper, 'get').mockImplementation(async (url) => {
    const isInactive = url.endsWith('showInactive=true');
    const clients = isInactive ? [{ ...rao, isActive: false }] : [{ id: 8, name: 'Uma Silks' }];
    return { data: url.startsWith('Clients?') ? clients : [] } as never;
  });
});

it('does not bring a client back to life that was deactivated while it was open', async () => {
  const put = vi.spyOn(httpHelper, 'put').mockResolvedValue({ data: { success: true } } as never);
  render(<ClientEditor client={rao as Client} onClose={() => {}} onSaved={() => {}} />, { wrapper: Allowed });
  await userEvent.type(screen.getByLabelText(/Client Name/), ' LLP');
  await userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
  await waitFor(() => expect(put).toHaveBeenCalled());
  // The typed name goes out, but isActive comes from the stored record and not from the copy the
  // editor was opened with.
  expect(put.mock.lastCall?.[1]).toMatchObject({ id: 7, name: 'Rao Traders LLP', isActive: false });
});

it('lays what was typed before the session ended over what colleagues have stored since', async () => {
  const put = vi.spyOn(httpHelper, 'put').mockResolvedValue({ data: { success: true } } as never);
  // One matcher for both directions: first the warning must be absent, later it must appear.
  const told = expect.stringContaining('Someone else has changed');
  const open = (client: object) =>
    render(<ClientEditor client={client as Client} onClose={() => {}} onSaved={() => {}} />, {
      wrapper: Allowed,
    });
  const lost = open({ ...rao, address: '1, Temple Road' });
  await userEvent.type(screen.getByLabelText('Address'), ', Madurai');
  // The session ends before the editor goes away, so the text is still unsaved at that moment and
  // has to be kept for the next sign-in.
  clearUserLoginData();
  lost.unmount();
  signIn();

  // The colleague added an email and left the address alone, so the typed address does not clash
  // with anything.
  const newest = { ...rao, address: '1, Temple Road', email: 'rao@mills.example' };
  vi.mocked(httpHelper.get).mockResolvedValue({ data: [newest] } as never);
  const next = open(newest);
  expect(screen.getByLabelText('Email')).toHaveValue('rao@mills.example');
  expect(showWarningToast).not.toHaveBeenCalledWith(told);
  await userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
  await waitFor(() => expect(put).toHaveBeenCalled());
  // Both changes arrive: the colleague's email and the typed address.
  expect(put.mock.lastCall?.[1]).toMatchObject({ ...newest, address: '1, Temple Road, Madurai' });

  // onClose does nothing here, so the editor is still on screen after the save and can be typed
  // into again.
  await userEvent.type(await screen.findByLabelText('Address'), ' 625001');
  clearUserLoginData();
  next.unmount();
  signIn();
  // This time the stored address itself differs from the one the user typed over, which is a real
  // clash.
  const last = open({ ...newest, address: '2, Temple Road' });
  expect(screen.getByLabelText('Address')).toHaveValue('1, Temple Road, Madurai 625001');
  // Forgets the successful save above, so the check below sees only this click.
  put.mockClear();
  await userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
  expect(showWarningToast).toHaveBeenCalledWith(told);
  // With a clash the click warns and sends nothing.
  expect(put).not.toHaveBeenCalled();

  // The user agrees to drop it, and signs out.
  vi.mocked(confirmDiscard).mockResolvedValue(true);
  // Agreeing to the discard removes the draft as well, so the next editor shows the stored
  // address.
  expect(await mayLeave()).toBe(true);
  clearUserLoginData();
  last.unmount();
  signIn();
  open(newest);
  expect(screen.getByLabelText('Address')).toHaveValue('1, Temple Road');
});

it('names the deactivated client of an older record', async () => {
  const { result, rerender } = renderHook(useInactiveClient, { initialProps: 7 });
  await waitFor(() => expect(result.current?.name).toBe('Rao Traders'));
  // The inactive list has no client 8, and the name found for 7 must not linger.
  rerender(8);
  expect(result.current).toBeUndefined();
});
