import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { Lookup } from '../lookups/lookups';
import { useLookup } from '../lookups/useLookup';
import { draftsOf } from './draftsOf';
import { useStartedDraft, type Lay } from './useDraft';

interface Shelf {
  id?: number;
  name: string;
  room?: string;
}
const drafts = draftsOf<Shelf>();
const done = (said?: string, id?: number, made?: Partial<Shelf>) => ({
  headers: { 'request-ids': said },
  data: { success: true, model: id && { id, ...made } },
});
/** What a creation gives when its answer got lost. */
const lost = { data: { success: false, isInDoubt: true } };
const isStored = (reply: unknown) => Boolean((reply as typeof lost | undefined)?.data.success);
const open = () => renderHook(() => useStartedDraft(drafts, 'new', (): Shelf => ({ name: '' }))).result;
const add = vi.fn<(shelf: Shelf, requestId: string) => Promise<unknown>>();
const idsSent = () => add.mock.calls.map(([, id]) => id);

it('goes on with the record that an earlier try has stored, and changes what was typed since', async () => {
  add.mockReset().mockResolvedValueOnce(lost).mockResolvedValueOnce(done('repeated', 7));
  const draft = open();
  act(() => draft.current.type((old) => ({ ...old, name: 'Top' })));
  const change = vi.fn(async (_id: number, lay: Lay<Shelf>) => lay({ id: 7, name: 'Top', room: 'Cellar' }));
  await act(() => draft.current.save({ add, change }, isStored));
  act(() => draft.current.type((old) => ({ ...old, name: 'Upper' })));
  await act(() => draft.current.save({ add, change }, isStored));
  expect(new Set(idsSent()).size).toBe(1);
  expect(change.mock.calls).toEqual([[7, expect.any(Function)]]);
  expect(await change.mock.results[0]?.value).toEqual({ id: 7, name: 'Upper', room: 'Cellar' });
});

it.each([
  ['as the server has written it', 'TOP', 'Upper'],
  ['as a colleague has changed it', 'Attic', undefined],
])('goes over a record that an earlier try has stored, %s', async (_, name, laid) => {
  add
    .mockReset()
    .mockResolvedValueOnce(lost)
    .mockResolvedValue(done('repeated', 7, { name: 'TOP' }));
  const draft = open();
  const change = vi.fn(async (_id: number, lay: Lay<Shelf>) => lay({ id: 7, name })?.name);
  for (const typed of ['Top', 'Upper']) {
    act(() => draft.current.type((old) => ({ ...old, name: typed })));
    await act(() => draft.current.save({ add, change }, isStored));
  }
  expect(await change.mock.results[0]?.value).toBe(laid);
});

it.each([
  ['the first words', ['Called, no answer']],
  // As the last letter goes before the first new one is typed.
  ['words that were erased since', ['', 'Called, no answer']],
  ['the same words, typed anew,', ['', 'Called']],
])(
  'tells that %s are stored where nothing can be changed, and then stores these as well',
  async (_, steps) => {
    add.mockReset().mockResolvedValueOnce(lost).mockResolvedValue(done('repeated', 7));
    const draft = open();
    const save = () => act(() => draft.current.save({ add }, isStored));
    act(() => draft.current.type(() => ({ name: 'Called' })));
    await save();
    for (const name of steps) act(() => draft.current.type(() => ({ name })));
    expect(await save()).toMatchObject({ data: { success: false, errorMessage: /already been saved/ } });
    expect(draft.current.value.name).toBe(steps.at(-1));
    add.mockResolvedValue(done('remembered', 8));
    expect(await save()).toMatchObject({ data: { success: true } });
    const [first, second, third] = idsSent();
    expect(second).toBe(first);
    expect(third).not.toBe(first);
  },
);

it('makes no other record of the one that an earlier try has stored', async () => {
  add.mockReset().mockResolvedValueOnce(lost).mockResolvedValueOnce(done('repeated', 7));
  const change = vi.fn();
  const draft = open();
  const save = () => act(() => draft.current.save({ add, change }, isStored));
  act(() => draft.current.type(() => ({ name: 'Top' })));
  await save();
  for (const name of ['', 'Cellar']) act(() => draft.current.type(() => ({ name })));
  expect(await save()).toMatchObject({ data: { success: false, errorMessage: /already been saved/ } });
  expect(change).not.toHaveBeenCalled();
});

it.each<[string, (draft: ReturnType<typeof open>) => unknown]>([
  ['was stored', () => undefined],
  ['was discarded', ({ current }) => act(() => current.discard())],
])('takes the next entry for another record once the one before %s', async (how, end) => {
  add.mockReset().mockResolvedValueOnce(how === 'was stored' ? done('remembered', 1) : lost);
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
  add.mockReset().mockResolvedValue(done('remembered', 7));
  const first = openNamed();
  act(() => first.result.current.type(() => ({ name: 'Top' })));
  await act(() => first.result.current.save({ add }, isStored));
  act(() => first.result.current.type(() => ({ name: 'Upper' })));
  first.unmount();
  const draft = openNamed().result;
  await act(() => draft.current.save({ add }, isStored));
  expect(add).toHaveBeenLastCalledWith({ name: 'Upper' }, expect.any(String));
});

it('keeps what the form fills in while a save is under way', async () => {
  let answer = (_: unknown) => {};
  add.mockReset().mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const draft = open();
  act(() => draft.current.type((old) => ({ ...old, name: 'Top' })));
  let saved: unknown;
  act(() => void (saved = draft.current.save({ add }, isStored)));
  act(() => draft.current.fillIn((old) => ({ ...old, room: 'Cellar' })));
  await act(async () => {
    answer(done('remembered', 7));
    await saved;
  });
  expect(draft.current.value).toEqual({ name: 'Top', room: 'Cellar' });
  expect(draft.current.isChanged).toBe(false);
});

it('offers no more what was deleted since, once the server has refused it', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const stored = [{ id: 1 }, { id: 2 }];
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
  await waitFor(() => expect(offered.current).toEqual([{ id: 1 }]));
  vi.useRealTimers();
});
