/*
 * Saves the same half-day leave twice, the first time without getting an answer, while the
 * server's list holds only the other half of that day.
 */
import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';
import { httpHelper } from '../http/httpHelper';
import { saveLeaveRequest } from './leaveService';

it('never takes the leave of the other half of a day for the one whose answer got lost', async () => {
  const request = {
    companyId: 1,
    userId: 7,
    fromDate: '2027-02-16',
    toDate: '2027-02-16',
    numberOfDays: 0.5,
  };
  // Dates and user equal those of the request, so only the two half-day flags tell the leaves
  // apart.
  const firstHalf = { ...request, id: 4, status: 1, isStartSecondHalf: false, isEndFirstHalf: true };
  const secondHalf = { ...request, isStartSecondHalf: true, isEndFirstHalf: false };
  vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: [firstHalf] } as never);
  const post = vi
    .spyOn(httpHelper, 'post')
    .mockRejectedValueOnce(new AxiosError('Network Error', 'ERR_NETWORK'))
    .mockResolvedValue({ data: { success: true } } as never);
  expect((await saveLeaveRequest(secondHalf))?.data.success).toBe(false);
  expect((await saveLeaveRequest(secondHalf))?.data.success).toBe(true);
  // The second save must post again; a single post would mean that leave 4 had been mistaken for
  // the lost one.
  expect(post).toHaveBeenCalledTimes(2);
});
