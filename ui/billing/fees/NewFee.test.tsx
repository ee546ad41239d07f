/*
 * Checks that a late answer from Zoho neither replaces a newer form nor reopens one that was
 * closed.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { isZohoReady } from '../zoho/zohoReady';
import { useNewFee } from './NewFee';

vi.mock('../zoho/zohoReady');

it('opens the form asked for last, however long Zoho takes to answer', async () => {
  // Replaced by the promise's own resolve, so the test decides when Zoho answers.
  let answer = (_: boolean) => {};
  vi.mocked(isZohoReady).mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const { result } = renderHook(useNewFee);
  act(() => void result.current.open({ id: 1 }, 'zohoInvoice'));
  await act(async () => result.current.open({ id: 2 }, 'payment'));
  expect(result.current.opened).toEqual({ task: { id: 2 }, action: 'payment' });
  act(() => result.current.close());
  // Zoho says yes only now, but the newest request is still the payment, so nothing opens.
  await act(async () => answer(true));
  expect(result.current.opened).toBeUndefined();
});
