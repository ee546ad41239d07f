/*
 * Checks that a repeated press is dropped per row, and that a row is set free only after the
 * outcome is on the screen. The first test holds the promises open to choose which action ends
 * when, the second uses a real button without act.
 */
import { act, render, renderHook, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { useOneAtATime } from './useOneAtATime';

it('drops a second press on the same row only, and is busy until the last one ends', async () => {
  const ends: (() => void)[] = [];
  const action = vi.fn(() => new Promise<void>((resolve) => ends.push(resolve)));
  const { result } = renderHook(() => useOneAtATime());
  act(() => [1, 1, 2].forEach((row) => void result.current.run(action, row)));
  expect(action).toHaveBeenCalledTimes(2);
  // Row 1 ends while row 2 still runs: the count falls from 2 to 1, so busy stays true.
  await act(async () => ends[0]?.());
  expect(result.current.busy).toBe(true);
  await act(async () => ends[1]?.());
  expect(result.current.busy).toBe(false);
  act(() => void result.current.run(action, 1));
  expect(action).toHaveBeenCalledTimes(3);
});

it('takes no second press on what stands there until the end of the first is drawn', async () => {
  function Form() {
    const [isOpen, setOpen] = useState(true);
    const { run } = useOneAtATime();
    const save = async () => {
      await Promise.resolve();
      setOpen(false);
    };
    return (
      isOpen && <button onClick={() => void run(save).then(() => (left = button.isConnected))}>Save</button>
    );
  }
  let left: boolean | undefined;
  render(<Form />);
  const button = screen.getByRole('button');
  // As in a browser, where drawing waits for its turn.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', false);
  button.click();
  await vi.waitUntil(() => left !== undefined);
  vi.unstubAllGlobals();
  // The promise of run settles after its flushSync, so by then the button has left the document.
  expect(left).toBe(false);
});
