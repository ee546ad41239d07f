import { act, render, screen } from '@testing-library/react';
import { startTransition, Suspense, useState } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { lazyPage } from './lazyPage';

afterEach(() => void vi.useRealTimers());

it('leaves the former page for a moment only while the next one is fetched', async () => {
  vi.useFakeTimers();
  let arrive: (pages: { Next: () => string }) => void = () => undefined;
  const Next = lazyPage(() => new Promise<{ Next: () => string }>((resolve) => (arrive = resolve)), 'Next');
  let leave: () => void = () => undefined;
  const Pages = () => {
    const [hasLeft, setLeft] = useState(false);
    leave = () => startTransition(() => setLeft(true));
    return <Suspense>{hasLeft ? <Next /> : 'the former page'}</Suspense>;
  };
  render(<Pages />);
  await act(async () => leave());
  expect(screen.getByText('the former page')).toBeVisible();
  await act(() => vi.advanceTimersByTimeAsync(300));
  expect(screen.queryByText('the former page')).toBeNull();
  expect(screen.getByRole('status')).toBeVisible();
  await act(async () => arrive({ Next: () => 'the next page' }));
  await act(() => vi.advanceTimersByTimeAsync(500));
  expect(screen.getByText('the next page')).toBeVisible();
});
