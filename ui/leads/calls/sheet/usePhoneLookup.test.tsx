/*
 * Checks that a second press during a phone search sends nothing, and that the reply to a search
 * the user has cleared is dropped without disturbing the one begun after it.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { searchLeadsByPhone } from '../leadCallService';
import { usePhoneLookup } from './usePhoneLookup';

vi.mock('../leadCallService');
vi.mock('@/core/feedback/toasts');

it('asks once for two presses, and brings nothing that the user has cleared meanwhile', async () => {
  // Each search stays open until its resolver is called, so the test decides when and in which
  // order replies arrive.
  const replies: ((rows: LeadCallRow[]) => void)[] = [];
  vi.mocked(searchLeadsByPhone).mockImplementation(() => new Promise((resolve) => replies.push(resolve)));
  const onFound = vi.fn();
  const { result } = renderHook(() => usePhoneLookup(onFound, vi.fn()));
  act(() => {
    result.current.lookUp('90120');
    result.current.lookUp('90120');
  });
  expect(replies).toHaveLength(1);
  act(() => result.current.forget());
  act(() => result.current.lookUp('98400'));
  // This answers the forgotten search for 90120. The one for 98400 must still count as running
  // afterwards.
  await act(async () => replies[0]!([]));
  expect(result.current.isLookingUp).toBe(true);
  await act(async () => replies[1]!([]));
  expect(onFound).toHaveBeenCalledExactlyOnceWith({ phone: '98400', rows: [] });
  expect(result.current.isLookingUp).toBe(false);
});
