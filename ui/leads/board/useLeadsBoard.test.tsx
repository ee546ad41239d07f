import { act, renderHook, waitFor } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import type { Lead } from '@/core/types/lead';
import * as service from '../leadService';
import { useLeadsBoard } from './useLeadsBoard';

vi.mock('../leadService');
vi.mock('@/core/feedback/toasts');

const lead: Lead = { id: 5, name: 'Acme', mobile: '111', statusId: 1 };
const sent = () => vi.mocked(service.updateLead).mock.calls.map(([, body]) => body);

beforeEach(() => {
  vi.resetAllMocks();
  vi.mocked(service.getAllLeads).mockResolvedValue({ data: [lead] } as never);
  vi.mocked(service.getLeadTagAssignments).mockResolvedValue({ data: [] } as never);
  vi.mocked(service.updateLead).mockResolvedValue({ data: { success: true } } as never);
});

async function begin() {
  const { result } = renderHook(useLeadsBoard);
  await waitFor(() => expect(result.current.isRead).toBe(true));
  return result;
}

it('keeps what was changed in the editor when its card is moved', async () => {
  const board = await begin();
  board.current.markChanged(5);
  vi.mocked(service.getLead).mockResolvedValueOnce(undefined);
  await act(async () => board.current.leadUpdate(2, lead));
  expect(sent()).toEqual([]);

  vi.mocked(service.getLead).mockResolvedValueOnce({ data: { ...lead, mobile: '222' } } as never);
  await act(async () => board.current.leadUpdate(2, lead));
  expect(sent()).toMatchObject([{ id: 5, mobile: '222', statusId: 2 }]);
});

it('sends an unchanged lead as the board holds it, and still doubts one that changed while the board was read', async () => {
  const board = await begin();
  let answer: (reply: never) => void = () => undefined;
  vi.mocked(service.getAllLeads).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  let reading: Promise<unknown> = Promise.resolve();
  act(() => void (reading = board.current.reload()));
  board.current.markChanged(5);
  await act(async () => {
    answer({ data: [lead] } as never);
    await reading;
  });
  vi.mocked(service.getLead).mockResolvedValue({ data: lead } as never);
  await act(async () => board.current.leadUpdate(2, lead));
  expect(service.getLead).toHaveBeenCalledTimes(1);
  await act(async () => board.current.leadUpdate(1, lead));
  expect(service.getLead).toHaveBeenCalledTimes(1);
});
