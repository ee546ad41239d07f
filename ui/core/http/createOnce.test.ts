import { AxiosError } from 'axios';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUserLoginData } from '../session/loginStore';
import { createOnce, findNew } from './createOnce';

let user = 0;
beforeEach(() => setUserLoginData({ token: 't', userId: ++user } as never));

const stored = { data: { success: true, model: { id: 4 } } } as never;
const send = vi.fn();
const find = vi.fn();
const create = async () => (await createOnce({ title: 'Audit' }, { send, find }))?.data;

it('looks for a record whose answer got lost before it sends it again', async () => {
  send.mockRejectedValueOnce(new AxiosError('Network Error', 'ERR_NETWORK')).mockResolvedValue(stored);
  expect(await create()).toMatchObject({
    success: false,
    errorMessage: expect.stringContaining('may have been'),
  });
  expect(find).not.toHaveBeenCalled();

  // Still no connection: nothing is sent blindly.
  find.mockResolvedValueOnce(undefined);
  expect(await create()).toMatchObject({ success: false });
  find.mockResolvedValueOnce({ id: 3 });
  expect(await create()).toEqual({ success: true, model: { id: 3 } });
  expect(send).toHaveBeenCalledTimes(1);

  // The next one with the same words is meant.
  expect(await create()).toEqual({ success: true, model: { id: 4 } });
  expect(find).toHaveBeenCalledTimes(2);
});

it('compares with what was there before the first try, however often the list was read since', async () => {
  const lost = new AxiosError('Network Error', 'ERR_NETWORK');
  const tryWith = (known: { id: number }[]) => createOnce('reminder', { send, find, known });
  send.mockReset().mockRejectedValueOnce(lost).mockResolvedValue(stored);
  find.mockReset().mockResolvedValueOnce(undefined).mockResolvedValueOnce({ id: 2 });
  await tryWith([{ id: 1 }]);
  await tryWith([{ id: 1 }, { id: 2 }]);
  await tryWith([{ id: 1 }, { id: 2 }]);
  expect(find.mock.calls.map(([, known]) => known)).toEqual([[{ id: 1 }], [{ id: 1 }]]);
  expect(send).toHaveBeenCalledOnce();
});

it('takes only a record that was not there before for the one that was sent', () => {
  const [older, sent] = [
    { id: 1, title: 'Payroll' },
    { id: 2, title: 'Payroll' },
  ];
  const isSent = ({ title }: typeof older) => title === 'Payroll';
  expect(findNew([older, sent], [older], isSent)).toBe(sent);
  expect(findNew([older], [older], isSent)).toBeNull();
  expect(findNew([older], undefined, isSent)).toBeNull();
  expect(findNew(undefined, [older], isSent)).toBeUndefined();
});
