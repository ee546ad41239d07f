/*
 * Checks the board's hook against a small server kept in a map: reads answer from it, a put writes
 * to it, and the test changes it in between as another user would.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import type { Lead } from '@/core/types/lead';
import { useLeadsBoard } from './useLeadsBoard';

vi.mock('@/core/feedback/toasts');

it("moves a card without undoing others' changes, and drops one whose lead is gone", async () => {
  const lead: Lead = { id: 5, name: 'Acme', mobile: '111', statusId: 1 };
  const stored = new Map([[5, lead]]);
  vi.spyOn(httpHelper, 'get').mockImplementation(async (url) => {
    if (url === 'Leads') return { data: [...stored.values()] } as never;
    if (url === 'Leads/tags/assignments') return { data: [] } as never;
    // The second part of the url is the id, so Leads/5 gives 5. For a lead that is gone the whole
    // answer is undefined.
    const found = stored.get(Number(url.split('/')[1]));
    return found && ({ data: found } as never);
  });
  const put = vi.spyOn(httpHelper, 'put').mockImplementation(async (_, body) => {
    stored.set(5, body as Lead);
    return { data: { success: true } } as never;
  });
  const { result } = renderHook(useLeadsBoard);
  await waitFor(() => expect(result.current.isRead).toBe(true));

  // The hook is then handed the old copy with mobile 111. Since the put replaces the stored lead,
  // 222 and 44 survive only if the body was built from a fresh read.
  stored.set(5, { ...lead, mobile: '222', clientId: 44 });
  await act(() => result.current.leadUpdate(2, lead));
  expect(result.current.leads).toMatchObject([{ mobile: '222', clientId: 44, statusId: 2 }]);

  stored.clear();
  await act(() => result.current.leadUpdate(3, lead));
  // Still the one put of the first move: for a lead that can't be found none is sent, and the
  // board is read again without it.
  expect(put).toHaveBeenCalledTimes(1);
  expect(result.current.leads).toEqual([]);
});
