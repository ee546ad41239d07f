/*
 * Plays through the calling page with its own hooks and a mocked http helper: outcomes by digit,
 * the note, a filter and a change of day. Three leads wait in the queue, and the heading of the
 * card tells which one stands there. The clock moves only when a test moves it, and a digit counts
 * only once the new lead has stood there for a while, so settle comes before the first press on a
 * lead.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { AxiosError } from 'axios';
import { MemoryRouter } from 'react-router';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { httpHelper } from '@/core/http/httpHelper';
import { setUserLoginData } from '@/core/session/loginStore';
import { CallingModePage } from './CallingModePage';

// The tests find buttons and notices by their English words and so need the catalogue.
void setUpTranslation();

const lead = (leadId: number) => ({
  leadId,
  companyName: `Firm ${leadId}`,
  mobile: `98400 0000${leadId}`,
  tags: [],
  callStatus: 0,
  notPickedCount: 0,
  isActionDue: false,
});

beforeEach(() => {
  // Reads the variable at each call, so that a later settle is noticed. It is declared further
  // down, which works because the function runs only once the module has been loaded.
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  localStorage.clear();
  setUserLoginData({ id: 3, token: 'token', companyId: 1 } as never);
  // Only the list of calls holds leads; a read of another url gets an empty list.
  vi.spyOn(httpHelper, 'get').mockImplementation(
    async (url) => ({ data: url.startsWith('LeadCalls?') ? [lead(1), lead(2), lead(3)] : [] }) as never,
  );
});

const firm = (name: string) => screen.findByRole('heading', { name });
/** The clock stands still, however busy the machine: only this lets a new lead have been seen. */
let now = Date.now();
const settle = () => void (now += 450);
const press = (key: string, target: Element = document.body) =>
  fireEvent.keyDown(target, { key, code: `Digit${key}` });

it('records one outcome for a double press, and keeps the note of one that failed', async () => {
  const put = vi.spyOn(httpHelper, 'put');
  put.mockImplementation(
    async (url) => ({ data: { ...lead(Number(url.split('/')[1])), callStatus: 3 } }) as never,
  );
  render(<CallingModePage />, { wrapper: MemoryRouter });
  await firm('Firm 1');
  settle();
  press('1');
  // Comes while the first press is still being saved. If it counted, there would be a second
  // request for the same call.
  press('1');
  await firm('Firm 2');
  // Firm 2 has only just appeared and the clock hasn't moved, so this press is dropped as well: it
  // was meant for the lead before.
  press('1');
  expect(put).toHaveBeenCalledTimes(1);

  const note = () => screen.getByRole<HTMLTextAreaElement>('textbox');
  fireEvent.change(note(), { target: { value: 'Asks for 2 offers' } });
  // In the note a digit is a digit.
  press('2', note());
  settle();
  // Fails the next request only; the one after it is answered as before.
  put.mockRejectedValueOnce(new AxiosError('Network Error'));
  press('3');
  await waitFor(() => expect(put).toHaveBeenCalledTimes(2));
  // The note is locked during saving, so its being writable again shows that the failure has been
  // dealt with.
  await waitFor(() => expect(note().readOnly).toBe(false));
  expect(note().value).toBe('Asks for 2 offers');
  // Needs no settle, since the same lead has stood there since before the failure.
  press('3');
  await firm('Firm 3');
  // A digit is a place among the buttons, not a status: 3 sends callStatus 2. The note that
  // outlived the failure goes along.
  expect(put.mock.lastCall).toEqual([
    'LeadCalls/2/status',
    expect.objectContaining({ callStatus: 2, note: 'Asks for 2 offers' }),
    true,
    expect.anything(),
  ]);
  expect(note().value).toBe('');
});

it('takes what is typed at once for the note, where a digit records nothing', async () => {
  // Cleared, so that calls from another test can't upset the check that nothing was sent.
  const put = vi.spyOn(httpHelper, 'put').mockClear();
  render(<CallingModePage />, { wrapper: MemoryRouter });
  await firm('Firm 1');
  settle();
  await userEvent.keyboard('Asks for 2 offers');
  expect(screen.getByRole<HTMLTextAreaElement>('textbox').value).toBe('Asks for 2 offers');
  expect(put).not.toHaveBeenCalled();
});

it('leads from a tile without leads back to those that are left', async () => {
  render(<CallingModePage />, { wrapper: MemoryRouter });
  await firm('Firm 1');
  // None of the three leads has an action due, so this filter leaves an empty queue.
  fireEvent.click(screen.getByRole('button', { name: /Action Due/ }));
  screen.getByText('No leads match these filters');
  fireEvent.click(screen.getByRole('button', { name: 'Clear filters' }));
  await firm('Firm 1');
});

it('left open goes on with the new day, though not under a follow-up that is being agreed', async () => {
  // Starts an hour before midnight UTC. The faked Date takes the place of the pinned one, so here
  // wait moves the clock and not settle.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: new Date('2027-03-31T23:00Z') });
  const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms));
  // The days asked for, in order, taken from the date in each url; urls without one drop out.
  const days = () =>
    vi.mocked(httpHelper.get).mock.calls.flatMap(([url]) => /date=([\d-]+)/.exec(String(url))?.[1] ?? []);
  vi.mocked(httpHelper.get).mockClear();
  render(<CallingModePage />, { wrapper: MemoryRouter });
  await firm('Firm 1');
  wait(450);
  press('4');
  await screen.findByRole('dialog');
  wait(2 * 3_600_000);
  // By now it is 1 April, 01:00 UTC, yet the open dialog holds the new reading back until it is
  // closed.
  expect(days()).toEqual(['2027-03-31']);
  fireEvent.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
  await waitFor(() => expect(days()).toEqual(['2027-03-31', '2027-04-01']));
  vi.useRealTimers();
});
