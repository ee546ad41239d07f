import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';
import { setUserLoginData } from '../session/loginStore';
import { createOnce } from './createOnce';
import { httpHelper } from './httpHelper';
import { noteRequestIds } from './requestIds';

const lost = new AxiosError('Network Error', 'ERR_NETWORK');

it('sends a creation again until its answer comes, to a server that remembers it, and for nobody else', async () => {
  vi.useFakeTimers();
  setUserLoginData({ token: 't', userId: 1 } as never);
  const post = vi.spyOn(httpHelper, 'post').mockRejectedValue(lost);
  const write = async () => {
    post.mockClear();
    const reply = createOnce('comments', {}, 'a');
    await vi.runAllTimersAsync();
    return (await reply)?.data;
  };
  const doubt = { isInDoubt: true, error: expect.stringMatching(/check before you save/) };
  expect(await write()).toMatchObject(doubt);
  expect(post.mock.calls.map(([, , , config]) => config?.params)).toEqual([{}]);

  noteRequestIds({ headers: { 'request-ids': 'remembered' } } as never);
  post.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  post.mockResolvedValueOnce({ data: { success: true } } as never);
  expect(await write()).toEqual({ success: true });
  expect(post.mock.calls.map(([, , , config]) => config?.params)).toEqual(Array(3).fill({ requestId: 'a' }));
  expect(await write()).toMatchObject(doubt);

  post.mockImplementationOnce(async () => {
    setUserLoginData({ token: 't', userId: 2 } as never);
    throw lost;
  });
  expect(await write()).toMatchObject(doubt);
  expect(post).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
