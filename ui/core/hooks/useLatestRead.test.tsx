/*
 * Checks which of several overlapping reads may set the data, with promises answered by hand in a
 * chosen order. The tests share one query client and all begin with key 5, yet don't meet: a read
 * that isn't kept has its component's own number in the query key.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useLatestRead } from './useLatestRead';

/** A read for each key, answered when the test says so. */
function openReads() {
  // Holds the newest read of each id: reading an id again replaces its resolver.
  const waiting = new Map<number, (data: string) => void>();
  const hook = renderHook(
    ({ id }) => useLatestRead(id, () => new Promise<string>((answer) => waiting.set(id, answer))),
    { initialProps: { id: 5 } },
  );
  const answer = (id: number) => act(async () => waiting.get(id)?.(`data of ${id}`));
  return { ...hook, answer };
}

it('never shows the data of a former key, however late it comes', async () => {
  const { result, rerender, answer } = openReads();
  rerender({ id: 6 });
  await answer(6);
  await answer(5);
  expect(result.current).toMatchObject({ data: 'data of 6', loading: false });
  rerender({ id: 7 });
  expect(result.current).toMatchObject({ data: undefined, loading: true });
});

it('is not disturbed by a re-read that was asked for under a former key', async () => {
  const { result, rerender, answer } = openReads();
  const reloadFormer = result.current.reload;
  rerender({ id: 6 });
  // Key 6 is wanted by now, so this gives undefined without cancelling or starting a read.
  await act(async () => void reloadFormer());
  await answer(6);
  await waitFor(() => expect(result.current.data).toBe('data of 6'));
});

it('reads anew for whoever has changed something while the first read runs', async () => {
  const answers: ((data: string) => void)[] = [];
  const { result } = renderHook(() =>
    useLatestRead(5, () => new Promise<string>((answer) => answers.push(answer))),
  );
  const reloaded = result.current.reload();
  // The reload's read is answered first; the first read was cancelled, so its later answer is
  // dropped.
  await act(async () => answers[1]?.('newer data'));
  await act(async () => answers[0]?.('older data'));
  expect(result.current).toMatchObject({ data: 'newer data', loading: false });
  expect(await reloaded).toBe('newer data');
});

it('reads again what failed, and only that, when the network is back', async () => {
  // The first fails, the first "online" takes the second, and the third must stay unused because
  // nothing has failed by then.
  const answers = [undefined, 'data', 'newer data'];
  const { result } = renderHook(() => useLatestRead(5, () => Promise.resolve(answers.shift())));
  await waitFor(() => expect(result.current.failed).toBe(true));
  await act(async () => void window.dispatchEvent(new Event('online')));
  await act(async () => void window.dispatchEvent(new Event('online')));
  expect(result.current).toMatchObject({ data: 'data', failed: false });
});
