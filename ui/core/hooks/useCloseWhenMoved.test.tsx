/*
 * Checks that the hook compares the anchor's place with the one read at mounting, and does not
 * close for the scroll event alone.
 */
import { useRef } from 'react';
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { useCloseWhenMoved } from './useCloseWhenMoved';

it('closes a layer for a scroll that moves its anchor, not for one that ended before the press', () => {
  const close = vi.fn();
  function Opener() {
    const anchor = useRef<HTMLButtonElement>(null);
    useCloseWhenMoved(anchor, close);
    return <button ref={anchor}>Portals</button>;
  }
  render(<Opener />);
  fireEvent.scroll(document);
  expect(close).not.toHaveBeenCalled();
  // Moves only this button: its place no longer matches the one kept, so the next scroll closes.
  screen.getByRole('button').getBoundingClientRect = () => ({ left: 0, top: -40 }) as DOMRect;
  fireEvent.scroll(document);
  expect(close).toHaveBeenCalledOnce();
});
