/*
 * Runs `LeadChanges` against a small pretend server, under a clock that the tests move by hand.
 * Changes go through the replaced `patch` and `put` into `stored`, from which `get` answers, so a
 * colleague's edit is simulated by writing to `stored` directly. `answer` decides how the next
 * requests end, and `received` lists those that succeeded. A test usually changes fields, flushes
 * without awaiting and then advances the clock, because the requests can't finish before it moves.
 */
import { AxiosError, type AxiosResponse } from 'axios';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { setUserLoginData } from '@/core/session/loginStore';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { LeadChanges, type LeadDetails } from './LeadChanges';

/** The server: what it has of lead 7, and how it answers now. */
const stored: Record<string, unknown> = {};
/**
 * The two refusals carry a 4xx status and are not repeated by themselves; "not at all" has no
 * response, so it is retried.
 */
let answer: 'well' | 'not at all' | 'with no' | 'lead is gone' = 'well';
const received: unknown[] = [];

const take = async (_url: string, change: unknown) => {
  // On its way for a moment.
  await new Promise((resolve) => setTimeout(resolve, 50));
  // Read after the delay, so a request is decided by the value at its end, not at its start.
  if (answer === 'not at all') throw new AxiosError('Network Error');
  if (answer === 'with no')
    throw new AxiosError('refused', undefined, undefined, undefined, { status: 400 } as AxiosResponse);
  if (answer === 'lead is gone') {
    const response = { status: 404, data: { errorCode: 'LeadNotFound' } } as AxiosResponse;
    throw new AxiosError('gone', undefined, undefined, undefined, response);
  }
  // Reached on success only: failed tries leave neither `received` nor `stored` changed.
  received.push(change);
  Object.assign(stored, change);
  return { data: { leadId: 7 } } as never;
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(httpHelper, 'patch').mockImplementation(take as never);
  vi.spyOn(httpHelper, 'put').mockImplementation(take as never);
  // Tags are read at their own address and come as objects with an id, whereas the lead comes with
  // all its stored fields.
  vi.spyOn(httpHelper, 'get').mockImplementation((async (url: string) => ({
    data: url.endsWith('/tags') ? (stored.tagIds as number[]).map((id) => ({ id })) : { id: 7, ...stored },
  })) as never);
  // Unsent changes are kept per user, so somebody must be logged in before the first change.
  setUserLoginData({ userId: 3, token: 'token', companyId: 1 } as never);
  localStorage.clear();
  received.length = 0;
  // Emptied in place, since the mocks keep using this same object.
  for (const field of Object.keys(stored)) delete stored[field];
  answer = 'well';
});
afterEach(() => vi.useRealTimers());

function begin(record: LeadDetails = {}) {
  const changes = new LeadChanges();
  const host = { onSaved: vi.fn<(row: LeadCallRow) => void>(), onFailed: vi.fn() };
  changes.open(7, record, host);
  return { changes, host };
}
/**
 * Stops the old instance's retries, as the end of a window would; otherwise both instances would
 * send. What is kept for the next one must come through `pagehide`.
 */
function closeWindow() {
  vi.clearAllTimers();
  window.dispatchEvent(new Event('pagehide'));
}
/**
 * The async variant also lets promises settle between timers, which the chain of reading, sending
 * and retrying needs.
 */
const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

it('brings every word through an outage of 30 s in which the drawer is closed, and says "saved" only then', async () => {
  const { changes, host } = begin();
  answer = 'not at all';
  changes.change(7, { contactPerson: 'Uma' });
  void changes.flush(7);
  await wait(10_000);
  changes.change(7, { contactPerson: 'Uma Rao', email: 'uma@rao.in' });
  void changes.flush(7);
  changes.change(7, { mobile: '98400' });
  // The request with name and email is still on its way, so this only asks for another round. Its
  // failure cancels that round, and the retry later takes all three fields together.
  void changes.close(7);
  await wait(20_000);
  expect(changes.statusOf(7)).toBe('error');
  // Opened again, the form shows what isn't saved.
  expect(changes.open(7, {}, host)).toEqual({
    contactPerson: 'Uma Rao',
    email: 'uma@rao.in',
    mobile: '98400',
  });

  answer = 'well';
  // The pauses grow from 2 s to 4 s and 8 s and then stay at 10 s, so 12 s are sure to contain the
  // next try.
  await wait(12_000);
  expect(received).toEqual([{ contactPerson: 'Uma Rao', email: 'uma@rao.in', mobile: '98400' }]);
  expect(changes.statusOf(7)).toBe('saved');
  // Several tries have failed by now, but only the first of a row of failures is reported.
  expect(host.onFailed).toHaveBeenCalledTimes(1);
  expect(host.onSaved).toHaveBeenCalledTimes(1);
});

it('sends what a closed window has left behind, once', async () => {
  const { changes } = begin();
  answer = 'not at all';
  changes.change(7, { name: 'Annai Silks' });
  void changes.flush(7);
  await wait(100);

  closeWindow();
  answer = 'well';
  const next = new LeadChanges();
  next.resume({ onSaved: vi.fn(), onFailed: vi.fn() });
  await wait(30_000);
  expect(received).toEqual([{ name: 'Annai Silks' }]);
  // The lead isn't open here, so its entry is dropped once nothing waits, and the status is "idle"
  // rather than "saved".
  expect(next.status()).toBe('idle');
  expect(localStorage).toHaveLength(0);
});

it('leaves what a colleague has written meanwhile until the user has seen it, and their tags always', async () => {
  const opened = { mobile: '90000', email: '', tagIds: [1, 2] };
  const { changes, host } = begin(opened);
  Object.assign(stored, opened);
  answer = 'not at all';
  changes.change(7, { mobile: '98411' });
  changes.change(7, { email: 'uma@rao.in' });
  changes.change(7, { tagIds: [1, 2, 4] });
  void changes.flush(7);
  await wait(200);
  closeWindow();
  answer = 'well';
  Object.assign(stored, { mobile: '98400', tagIds: [1, 3] });
  const next = new LeadChanges();
  next.resume(host);
  await wait(200);
  // The number was 90000 when the user began and is 98400 now, so it is held back while the email
  // goes out. Tags are merged instead: the user added 4, the colleague removed 2 and added 3,
  // which makes 1, 3 and 4.
  expect(received).toEqual([{ email: 'uma@rao.in' }, { tagIds: [1, 3, 4] }]);
  expect(host.onFailed).toHaveBeenLastCalledWith({ errorCode: 'ChangedMeanwhile' });
  expect(next.open(7, stored, host)).toMatchObject({ mobile: '98411' });
  // Closing lifts the hold. The colleague's number has been learnt as the known one meanwhile, so
  // the user's number no longer counts as a conflict and is sent.
  void next.close(7);
  await wait(100);
  expect(received.at(-1)).toEqual({ mobile: '98411' });
});

it('is not "saved" while a refused field is not, keeps it out of later requests and tries it again on closing', async () => {
  const { changes, host } = begin();
  answer = 'with no';
  changes.change(7, { mobile: '1' });
  void changes.flush(7);
  // Long enough for several retries, had the refusal been treated like an outage.
  await wait(30_000);
  expect(host.onFailed).toHaveBeenCalledTimes(1);
  answer = 'well';
  changes.change(7, { email: 'a@b.in' });
  void changes.flush(7);
  await wait(100);
  expect(received).toEqual([{ email: 'a@b.in' }]);
  // The email was saved, but a refused field still in the draft keeps the status at "error".
  expect(changes.statusOf(7)).toBe('error');
  void changes.close(7);
  await wait(100);
  expect(received).toEqual([{ email: 'a@b.in' }, { mobile: '1' }]);
  expect(changes.status()).toBe('idle');
});

it('forgets the changes of a lead that somebody has deleted once it is left', async () => {
  const { changes, host } = begin();
  answer = 'lead is gone';
  changes.change(7, { mobile: '1' });
  void changes.flush(7);
  await wait(100);
  expect(changes.statusOf(7)).toBe('error');
  changes.change(7, { mobile: '12' });
  // For a deleted lead, closing empties the draft before it flushes. The later "12" is therefore
  // never sent, and the host hears of no second failure.
  void changes.close(7);
  await wait(100);
  expect(changes.status()).toBe('idle');
  expect(host.onFailed).toHaveBeenCalledTimes(1);
});

it('never lets an older text overtake a newer one', async () => {
  const { changes } = begin({ email: 'a@b.in' });
  for (const name of ['A', 'An', 'Annai']) {
    changes.change(7, { name });
    void changes.flush(7);
  }
  changes.change(7, { stateId: 4 });
  changes.change(7, { countryId: 2, stateId: undefined });
  void changes.flush(7);
  await wait(200);
  // "A" is on its way when the others are typed, so "An" is skipped and the newest values share
  // the second request. State 4 was unset before it could be sent; an empty state travels as
  // `clearState`, and `toEqual` ignores the undefined `stateId` beside it.
  expect(received).toEqual([{ name: 'A' }, { name: 'Annai', countryId: 2, clearState: true }]);

  // A name that was wiped out is none: its last letters are not sent.
  changes.change(7, { name: 'B', email: '' });
  // Withdrawn before the flush, so "B" never leaves. The emptied email differs from the known one
  // and is a change like any other.
  changes.withdraw(7, 'name');
  void changes.flush(7);
  await wait(100);
  expect(received.at(-1)).toEqual({ email: '' });
});
