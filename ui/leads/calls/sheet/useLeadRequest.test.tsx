/*
 * Checks that a request for leads whose answer is lost isn't sent a second time, and that only the
 * lead it brought is highlighted. The real list and request hooks run together over a mocked
 * service, whose stored rows play the server. A press may fail to read the list afterwards, and
 * the next press must then find the added lead by reading alone.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';
import { showSuccessToast } from '@/core/feedback/toasts';
import { LeadCallAssignmentType, type LeadCallRow } from '@/core/rules/leadCall';
import { allocateLeads, getCallDashboard } from '../leadCallService';
import { useCallList } from './useCallList';
import { useLeadRequest } from './useLeadRequest';

vi.mock('../leadCallService');
vi.mock('@/core/feedback/toasts');

it.each([
  ['only the answer gets lost', 0],
  ['the server is gone for a while', 1],
])('asks once for leads and counts only the added ones when %s', async (_what, failedReads) => {
  vi.clearAllMocks();
  const row = (leadId: number) =>
    ({ leadId, assignmentType: LeadCallAssignmentType.Allocated }) as LeadCallRow;
  const stored = [row(1), row(2)];
  const gone = new AxiosError('gone', AxiosError.ERR_NETWORK);
  vi.mocked(getCallDashboard).mockImplementation(async () => [...stored]);
  vi.mocked(allocateLeads).mockImplementation(async () => {
    // The lead is stored before the error is thrown: the server has done the work, and only its
    // answer is missing.
    stored.push(row(3));
    // Rejections queued here are used up first by the reads that follow; after them the stored
    // rows come back.
    for (let i = 0; i < failedReads; i += 1) vi.mocked(getCallDashboard).mockRejectedValueOnce(gone);
    throw gone;
  });
  const [highlight, showError] = [vi.fn(), vi.fn()];
  const { result } = renderHook(() => {
    const list = useCallList('2027-03-31', undefined);
    const track = <T,>(save: () => Promise<T>) => save();
    return useLeadRequest({ list, track, onAllocated: list.setRows, highlight, showError });
  });
  // There is one press more than there are failed reads. With one failure, the first press ends in
  // showError and the second finds lead 3.
  for (let press = 0; press <= failedReads; press += 1) {
    act(() => result.current.send());
    await waitFor(() => expect(result.current.isAllocating).toBe(false));
  }
  expect(allocateLeads).toHaveBeenCalledOnce();
  expect(highlight).toHaveBeenCalledExactlyOnceWith(3);
  expect(showSuccessToast).toHaveBeenCalledOnce();
  expect(showError).toHaveBeenCalledTimes(failedReads);
});
