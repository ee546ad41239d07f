import { act, renderHook, waitFor } from '@testing-library/react';
import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';
import { showSuccessToast } from '@/core/feedback/toasts';
import { LeadCallAssignmentType, type LeadCallRow } from '@/core/rules/leadCall';
import { allocateLeads, getCallDashboard } from '../leadCallService';
import { useLeadRequest } from './useLeadRequest';

vi.mock('../leadCallService');
vi.mock('@/core/feedback/toasts');

it('counts only the added leads while the list is not read yet, also when the answer gets lost', async () => {
  const row = (leadId: number) =>
    ({ leadId, assignmentType: LeadCallAssignmentType.Allocated }) as LeadCallRow;
  const stored = [row(1), row(2)];
  vi.mocked(getCallDashboard).mockImplementation(async () => [...stored]);
  vi.mocked(allocateLeads).mockImplementation(async () => stored);
  vi.mocked(allocateLeads).mockImplementationOnce(async () => {
    stored.push(row(3));
    throw new AxiosError('gone', AxiosError.ERR_NETWORK);
  });
  const [highlight, showError] = [vi.fn(), vi.fn()];
  const { result } = renderHook(() =>
    useLeadRequest({
      listedToday: () => undefined,
      track: (save) => save(),
      onAllocated: vi.fn(),
      highlight,
      showError,
    }),
  );
  act(() => result.current.send());
  await waitFor(() => expect(showError).toHaveBeenCalled());
  await waitFor(() => expect(result.current.isAllocating).toBe(false));
  act(() => result.current.send());
  await waitFor(() => expect(showSuccessToast).toHaveBeenCalled());
  expect(highlight).toHaveBeenCalledExactlyOnceWith(3);
  const [first, second] = vi.mocked(allocateLeads).mock.calls;
  expect(second).toEqual(first);
});
