/*
 * Replaces the request of the HTTP client with one that loses its answers, and looks at how often
 * and under which id each change goes out. The steps build on each other: first the server has not
 * said that it remembers ids, then it has, and at the end another user signs in.
 */
import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';
import { setUserLoginData } from '../session/loginStore';
import { createOnce, postOnce } from './createOnce';
import { httpHelper } from './httpHelper';
import { noteRequestIds } from './requestIds';

const lost = new AxiosError('Network Error', 'ERR_NETWORK');

it('sends a change again until its answer comes, to a server that remembers it, and for nobody else', async () => {
  vi.useFakeTimers();
  setUserLoginData({ token: 't', userId: 1 } as never);
  const request = vi.spyOn(httpHelper['client'], 'request').mockRejectedValue(lost);
  const sent = () => request.mock.calls.map(([{ params }]) => params as { requestId?: string });
  // The rejection is caught before the timers run, so the pauses between tries take no real time
  // and a failure comes back as data. mockClear forgets the calls but keeps the default answer,
  // which is the loss.
  const answerTo = async (send: () => Promise<{ data: unknown } | undefined>) => {
    request.mockClear();
    const reply = send().catch((error) => ({ data: error }));
    await vi.runAllTimersAsync();
    return (await reply)?.data;
  };
  const write = () => createOnce('comments', {}, 'a');
  const change = () => httpHelper.patch('comments', {});
  const doubt = { isInDoubt: true, error: expect.stringMatching(/check before you save/) };
  for (const send of [write, change]) {
    expect(await answerTo(send)).toMatchObject(doubt);
    // Without that promise from the server a second sending could store the change twice, so there
    // is one, without an id.
    expect(sent()).toEqual([{}]);
  }

  noteRequestIds({ headers: { 'request-ids': 'remembered' } } as never);
  const answerThird = () =>
    request
      .mockRejectedValueOnce(lost)
      .mockRejectedValueOnce(lost)
      .mockResolvedValueOnce({ data: { success: true } });
  answerThird();
  expect(await answerTo(write)).toEqual({ success: true });
  expect(sent()).toEqual(Array(3).fill({ requestId: 'a' }));
  expect(await answerTo(write)).toMatchObject(doubt);

  const ids: unknown[] = [];
  for (const _press of [1, 2]) {
    answerThird();
    expect(await answerTo(change)).toEqual({ success: true });
    // Three sendings of one press share an id, and the next press gets another.
    expect(new Set(sent().map(({ requestId }) => requestId)).size).toBe(1);
    ids.push(sent()[0]?.requestId);
  }
  // What sets a value takes effect again.
  expect(ids[0]).not.toBe(ids[1]);

  // A colleague may have changed the record since it was read.
  expect(await answerTo(() => httpHelper.put('clients', { id: 1, name: 'As read' }))).toMatchObject(doubt);
  expect(request).toHaveBeenCalledOnce();

  // Whoever deals with failures himself names what is to be sent again.
  expect(await answerTo(() => httpHelper.patch('notes', {}, true))).toBe(lost);
  expect(request).toHaveBeenCalledOnce();
  expect(await answerTo(() => postOnce('notes', {}, 'b'))).toBe(lost);
  expect(sent().length).toBeGreaterThan(2);

  // The user changes while the first sending is under way: a repeat would go out in the name of
  // user 2.
  request.mockImplementationOnce(async () => {
    setUserLoginData({ token: 't', userId: 2 } as never);
    throw lost;
  });
  expect(await answerTo(write)).toMatchObject(doubt);
  expect(request).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
