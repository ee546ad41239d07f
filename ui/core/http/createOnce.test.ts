import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';

const lost = new AxiosError('Network Error', 'ERR_NETWORK');

it('names an entry only for a server that remembers names, and claims no more than that', async () => {
  const [{ createOnce }, { httpHelper }, { noteRequestIds }] = await Promise.all([
    import('./createOnce'),
    import('./httpHelper'),
    import('./requestIds'),
  ]);
  const post = vi.spyOn(httpHelper, 'post').mockRejectedValue(lost);
  const write = async () => (await createOnce('comments', {}, 'a'))?.data;
  expect(await write()).toMatchObject({
    isInDoubt: true,
    error: expect.stringMatching(/check before you save/),
  });
  expect(post.mock.lastCall?.[3]?.params).toEqual({});

  noteRequestIds({ headers: { 'request-ids': 'remembered' } } as never);
  expect((await write())?.error).toMatch(/may already have been saved.*not save it twice/);
  expect(post.mock.lastCall?.[3]?.params).toEqual({ requestId: 'a' });
});
