import { AxiosError, type AxiosResponse } from 'axios';
import { beforeEach, expect, it, vi } from 'vitest';
import * as toasts from '../feedback/toasts';
import { setUserLoginData } from '../session/loginStore';
import { createOnce } from './createOnce';
import { httpHelper } from './httpHelper';
import { noteRequestIds } from './requestIds';

const lost = new AxiosError('Network Error', 'ERR_NETWORK');
const refused = new AxiosError('Refused', 'ERR_BAD_REQUEST', undefined, undefined, {
  status: 400,
} as AxiosResponse);
const post = vi.spyOn(httpHelper, 'post');
const write = async (body: object) => (await createOnce('comments', body))?.data;
const sentIds = () => post.mock.calls.map(([, , , config]) => config?.params.requestId as string);

const hear = (said?: string) => noteRequestIds({ headers: { 'request-ids': said } } as never);

let user = 0;
beforeEach(() => {
  hear('remembered');
  setUserLoginData({ token: 't', userId: ++user } as never);
  post.mockReset().mockResolvedValue({ data: { success: true } } as never);
});

it('sends an entry under the same id until there is an answer, and then under another', async () => {
  const entry = (createdDate: string) => ({ text: 'Done', tags: [{ id: 1, name: 'GST' }], createdDate });
  post.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  expect(await write(entry('10:00'))).toMatchObject({ success: false, isInDoubt: true });
  await write(entry('10:01'));
  // As it comes back from a note.
  await write({ note: null, tags: [{ name: 'GST', id: 1 }], text: 'Done' });
  await write(entry('10:03'));
  const [first, second, third, next] = sentIds();
  expect([second, third]).toEqual([first, first]);
  expect(next).not.toBe(first);
});

it.each<[string, string, () => unknown]>([
  ['the same id', 'other words were sent', () => write({ text: 'Done by phone' })],
  ['the same id', 'it was refused', () => post.mockRejectedValueOnce(refused) && write({ text: 'Done' })],
  ['another id', 'a colleague has signed in', () => setUserLoginData({ userId: ++user } as never)],
])('sends an entry without an answer under %s after %s', async (id, _, between) => {
  post.mockRejectedValueOnce(lost);
  await write({ text: 'Done' });
  await between();
  await write({ text: 'Done' });
  const ids = sentIds();
  expect(ids.at(-1) === ids[0] ? 'the same id' : 'another id').toBe(id);
});

it('takes two that are on their way at once for two', async () => {
  await Promise.all([write({ text: 'Call' }), write({ text: 'Call' })]);
  expect(new Set(sentIds()).size).toBe(2);
});

it('tells when a save may have been stored, and when saving again has stored nothing', async () => {
  post.mockRejectedValueOnce(lost);
  expect((await write({ text: 'Done' }))?.error).toMatch(/may have been stored.*doesn't store it twice/);
  const tell = vi.spyOn(toasts, 'showInfoToast');
  hear('repeated');
  expect(tell).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("isn't stored twice"));
});

it('sends no ids to a server that has not said that it remembers them, and claims less', async () => {
  vi.resetModules();
  const [{ createOnce: create }, { httpHelper: other }] = await Promise.all([
    import('./createOnce'),
    import('./httpHelper'),
  ]);
  const send = vi.spyOn(other, 'post').mockRejectedValue(lost);
  expect((await create('comments', {}))?.data.error).toMatch(/may have been stored.*look before you save/);
  expect(send.mock.lastCall?.[3]?.params).toEqual({ requestId: undefined });
});
