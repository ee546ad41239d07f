/*
 * Drives `useStartedDraft` through rendered hooks, with the mocked `add` standing in for the
 * server, and checks which entries and request ids reach it and what the draft holds after the
 * reply. `add` and `drafts` are shared by the tests, so each test that saves resets `add` before
 * it opens a draft. Tests that leave a form and take it up again make named drafts of their own.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { Lookup } from '../lookups/lookups';
import { useLookup } from '../lookups/useLookup';
import { showInfoToast } from '../feedback/toasts';
import { draftsOf } from './draftsOf';
import { mayLeave } from './useAskBeforeBack';
import { useStartedDraft } from './useDraft';

interface Shelf {
  id?: number;
  name: string;
  room?: string;
}
vi.mock('../feedback/toasts');
const drafts = draftsOf<Shelf>();
const done = (id: number) => ({ data: { success: true, model: { id } } });
/** What a creation gives when its answer got lost. */
const lost = { data: { success: false, isInDoubt: true } };
/**
 * An undefined reply counts as not stored.
 */
const isStored = (reply: unknown) => Boolean((reply as typeof lost | undefined)?.data.success);
const open = () => renderHook(() => useStartedDraft(drafts, 'new', (): Shelf => ({ name: '' }))).result;
const add = vi.fn<(shelf: Shelf, requestId: string) => Promise<unknown>>();
const idsSent = () => add.mock.calls.map(([, id]) => id);

// `type` draws a new request id, while a save that is not stored keeps the old one. So the second
// try repeats the first id, and typing `Upper` changes it for the third.
it('names the same entries alike at each try, and others otherwise', async () => {
  add.mockReset().mockResolvedValue(lost);
  const draft = open();
  const save = () => act(() => draft.current.save({ add }, isStored));
  act(() => draft.current.type(() => ({ name: 'Top' })));
  await save();
  await save();
  act(() => draft.current.type(() => ({ name: 'Upper' })));
  await save();
  const [first, second, third] = idsSent();
  expect([second === first, third === first]).toEqual([true, false]);
});

// The first case needs no step of its own: a stored reply makes `save` itself take a new key and
// request id, as `discard` does in the second.
it.each<[string, (draft: ReturnType<typeof open>) => unknown]>([
  ['was stored', () => undefined],
  ['was discarded', ({ current }) => act(() => current.discard())],
])('takes the next entry for another record once the one before %s', async (how, end) => {
  // Only the first call has an answer set; the second gives undefined, but its id is recorded all
  // the same.
  add.mockReset().mockResolvedValueOnce(how === 'was stored' ? done(1) : lost);
  const draft = open();
  for (const name of ['Called', 'Called again']) {
    act(() => draft.current.type(() => ({ name })));
    await act(() => draft.current.save({ add }, isStored));
    if (name === 'Called') end(draft);
  }
  expect(new Set(idsSent()).size).toBe(2);
});

it('stores what was typed over the record before it, left and taken up again', async () => {
  const named = draftsOf<Shelf>('shelves');
  const openNamed = () => renderHook(() => useStartedDraft(named, 'new', (): Shelf => ({ name: '' })));
  add.mockReset().mockResolvedValue(done(7));
  const first = openNamed();
  act(() => first.result.current.type(() => ({ name: 'Top' })));
  await act(() => first.result.current.save({ add }, isStored));
  act(() => first.result.current.type(() => ({ name: 'Upper' })));
  first.unmount();
  // This form starts from an empty name again, so `Upper` can only come from what the drafts kept.
  const draft = openNamed().result;
  await act(() => draft.current.save({ add }, isStored));
  expect(add).toHaveBeenLastCalledWith({ name: 'Upper' }, expect.any(String));
});

it('lets a half-typed row wait, and says so where a copy comes back as the next new record', async () => {
  const rows = draftsOf<Shelf>('rows', { keepsStart: true, waits: true });
  const openRow = (source: string) =>
    renderHook(() => useStartedDraft(rows, source, (): Shelf => ({ name: '' })));
  const take = (source: string, typed?: string) => {
    const { result, unmount } = openRow(source);
    if (typed) act(() => result.current.type(() => ({ name: typed })));
    return { name: result.current.value.name, unmount };
  };
  const row = take('new copy', 'Half');
  // Asked while the row is still mounted with `Half` unsaved: `waits` keeps `useDraft` from
  // reporting it as something to ask about.
  expect(await mayLeave()).toBe(true);
  row.unmount();
  const again = take('new copy');
  expect(again.name).toBe('Half');
  expect(showInfoToast).not.toHaveBeenCalled();
  again.unmount();
  expect(take('new').name).toBe('Half');
  expect(showInfoToast).toHaveBeenCalledOnce();
});

it('keeps what the form fills in while a save is under way', async () => {
  let answer = (_: unknown) => {};
  // The reply stays pending until `answer` is called, which leaves room to fill in a field during
  // the save.
  add.mockReset().mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const draft = open();
  act(() => draft.current.type((old) => ({ ...old, name: 'Top' })));
  let saved: unknown;
  // `void` hides the pending promise from `act`, which would otherwise wait for an answer that is
  // given only further down.
  act(() => void (saved = draft.current.save({ add }, isStored)));
  act(() => draft.current.fillIn((old) => ({ ...old, room: 'Cellar' })));
  await act(async () => {
    answer(done(7));
    await saved;
  });
  // `room` was not in what was sent; `save` adds it to the stored record from what changed since
  // sending, so it does not count as unsaved.
  expect(draft.current.value).toEqual({ name: 'Top', room: 'Cellar' });
  expect(draft.current.isChanged).toBe(false);
});

it('offers no more what was deleted since, once the server has refused it', async () => {
  // Only `Date` is faked, so `waitFor` goes on polling with real timers.
  vi.useFakeTimers({ toFake: ['Date'] });
  const stored = [{ id: 1 }, { id: 2 }];
  // Each read hands out a copy, so the later `pop` shows only once the list is read again.
  const rooms = { key: 'rooms', read: async () => ({ data: [...stored] }) } as unknown as Lookup<{
    id: number;
  }>;
  const offered = renderHook(() => useLookup(rooms).list).result;
  await waitFor(() => expect(offered.current).toHaveLength(2));
  vi.advanceTimersByTime(10_000);
  stored.pop();
  add.mockReset().mockResolvedValueOnce({ status: 200, data: { success: false } });
  const draft = open();
  await act(() => draft.current.save({ add }, isStored));
  // `save` starts reading the lists after a refusal without awaiting it, hence the wait here.
  await waitFor(() => expect(offered.current).toEqual([{ id: 1 }]));
  vi.useRealTimers();
});
