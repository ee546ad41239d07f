import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, expect, it, vi } from 'vitest';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import type { Lookup } from './lookups';
import { useLookup } from './useLookup';

afterEach(() => vi.useRealTimers());

it('finds in an open form what a colleague has added since, without a read for every letter', async () => {
  // Only the date is faked, so real timers still drive the typing and rendering.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() });
  const stored = [{ id: 1, name: 'Annai Silks' }];
  // Returns a copy, so that the later push cannot reach the list already read.
  const read = vi.fn(() => Promise.resolve({ data: [...stored] }));
  const offered = { key: 'shops', read } as unknown as Lookup<(typeof stored)[0]>;
  function Form() {
    return <DropdownV2 data={asOptions(useLookup(offered).list)} />;
  }
  render(<Form />);
  const user = userEvent.setup();
  await user.click(screen.getByRole('combobox'));
  await screen.findByText('Annai Silks');
  // Ten seconds exceed the five between repeated reads, but not the minute a list counts as fresh.
  vi.advanceTimersByTime(10_000);
  stored.push({ id: 2, name: 'Zebra Traders' });
  await user.keyboard('zebra');
  await screen.findByRole('option', { name: 'Zebra Traders' });
  await user.keyboard(' tradesmen');
  expect(read).toHaveBeenCalledTimes(2);
});
