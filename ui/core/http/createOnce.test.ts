import { AxiosError } from 'axios';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUserLoginData } from '../session/loginStore';
import { createOnce } from './createOnce';
import { nullsAsMissing } from './emptyFields';
import { findSent, Unclear } from './findSent';
import { httpHelper } from './httpHelper';
import { noteRecords } from './seenRecords';
import { noteServerTime } from './serverClock';
import { saveEntry, type Entry } from './unanswered';

const at = Date.parse('2026-12-25T10:00:00Z');
const entered = { taskId: 5, userId: 7, text: 'Call ', minutes: 30, day: '2026-12-25', note: '', tags: [] };
const stored = { ...entered, id: 41, text: 'Call', day: '2026-12-25T00:00:00', note: null, tags: undefined };
const timed = (createdDate: string) => ({ ...stored, createdDate });

it.each<[string, object, number | undefined, 'it' | 'none' | 'unclear']>([
  ['the one just sent', stored, 40, 'it'],
  ['one that the window had seen before', { ...stored, id: 40 }, 40, 'none'],
  ['one of a colleague', { ...stored, userId: 8 }, 40, 'none'],
  ['one that differs in a single field', { ...stored, minutes: 45 }, 40, 'none'],
  ['one with a note, where none was entered', { ...stored, note: 'By phone' }, 40, 'none'],
  ['one made in another window this morning', timed('2026-12-25T06:00:00'), 40, 'none'],
  ['one made by a clock that is a little slow', timed('2026-12-25T09:58:00'), 40, 'it'],
  ['one of which nothing says when it came', stored, undefined, 'unclear'],
  ['one that a colleague has changed since', { ...stored, title: 'Audit', minutes: 45 }, 40, 'unclear'],
  ['an older one of that name', { ...stored, id: 40, title: 'Audit', minutes: 45 }, 40, 'none'],
  ['one made since, in a list never seen', timed('2026-12-25T10:00:01'), undefined, 'it'],
])('tells what counts as the one just sent: %s', (_, record, above, expected) => {
  const sent = { content: '', at, above };
  const title = (record as { title?: string }).title;
  const find = () => findSent([record], { ...entered, title }, sent);
  if (expected === 'unclear') expect(find).toThrow(Unclear);
  else expect(find()).toBe(expected === 'it' ? record : null);
});

const lost = new AxiosError('Network Error', 'ERR_NETWORK');
const post = vi.spyOn(httpHelper, 'post');
const get = vi.spyOn(httpHelper, 'get');
const list = 'task/5/comments';
const write = (form: Entry, text: string) =>
  saveEntry(form, async () => (await createOnce('comments', { text }, { list }))?.data);
let form: Entry;

let user = 0;
beforeEach(() => {
  setUserLoginData({ token: 't', userId: ++user } as never);
  form = { unanswered: [] };
  noteRecords(list, [{ id: 2 }]);
  post.mockReset().mockRejectedValueOnce(lost);
  post.mockImplementation(async () => ({ data: { success: true, model: { id: 4 } } }) as never);
  get.mockReset().mockResolvedValue({ data: [{ id: 3, text: 'Done' }] } as never);
});

it('looks for what got no answer before it is sent again, however long the service is gone', async () => {
  expect(await write(form, 'Done')).toMatchObject({ errorMessage: expect.stringContaining('may have been') });
  get.mockResolvedValueOnce(undefined);
  expect(await write(form, 'Done')).toMatchObject({ success: false });
  expect(await write(form, 'Done')).toMatchObject({ success: true, model: { id: 3 } });
  expect(post).toHaveBeenCalledTimes(1);
  // The next one with the same words is meant.
  expect(await write(form, 'Done')).toMatchObject({ success: true, model: { id: 4 } });
});

it.each([
  ['given up', async () => ({ unanswered: [] })],
  [
    'changed, and that was stored',
    async () => {
      await write(form, 'Done by phone');
      return form;
    },
  ],
])('stores the same words once more after an entry without an answer was %s', async (_, next) => {
  await write(form, 'Done');
  const entry = await next();
  post.mockClear();
  expect(await write(entry, 'Done')).toMatchObject({ success: true, model: { id: 4 } });
  expect(post).toHaveBeenCalledOnce();
});

it('sends an entry again that is missing on a page whose empty list came as null', async () => {
  await write(form, 'Done');
  get.mockResolvedValue({ data: nullsAsMissing({ items: null, totalCount: 0 }) } as never);
  expect(await write(form, 'Done')).toMatchObject({ success: true, model: { id: 4 } });
});

it('asks the user to look where nothing tells an older one from the one just sent', async () => {
  const other = 'task/6/notes';
  const save = () =>
    saveEntry(form, async () => (await createOnce('notes', { text: 'Done' }, { list: other }))?.data);
  await save();
  expect(await save()).toMatchObject({
    success: false,
    errorMessage: expect.stringContaining('Please look'),
  });
  expect(post).toHaveBeenCalledTimes(1);
  expect(await save()).toMatchObject({ success: true, model: { id: 4 } });
});

it('tells that an entry was stored before it was changed, and stores the changed one when it is saved again', async () => {
  await write(form, 'Done');
  expect(await write(form, 'Done by phone')).toMatchObject({
    success: false,
    errorMessage: expect.stringContaining('is stored after all'),
  });
  expect(post).toHaveBeenCalledTimes(1);
  expect(await write(form, 'Done by phone')).toMatchObject({ success: true, model: { id: 4 } });
});

it('finds its own record on a computer whose clock is ahead', async () => {
  const server = Date.now() - 3_600_000;
  noteServerTime(new Date(server).toUTCString());
  get.mockResolvedValue({
    data: [{ id: 3, text: 'Done', createdDate: new Date(server + 1000).toISOString() }],
  } as never);
  await write(form, 'Done');
  expect(await write(form, 'Done')).toMatchObject({ success: true, model: { id: 3 } });
  expect(post).toHaveBeenCalledTimes(1);
  noteServerTime(new Date().toUTCString());
});
