/*
 * Plays two saves of one day's attendance with `get`, `post` and `put` of the shared `httpHelper`
 * replaced by spies.
 */
import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';
import { httpHelper } from '../http/httpHelper';
import { saveAttendance } from './attendanceService';

it('corrects the day whose first save got no answer instead of adding a second record', async () => {
  // At 03:30 UTC it is already 15 January from UTC-3:30 eastward, but still the 14th further west.
  const record = { id: 0, userId: 7, checkInTime: '2025-01-15T03:30:00.000Z', notes: '' };
  const post = vi.spyOn(httpHelper, 'post').mockRejectedValue(new AxiosError('Network Error', 'ERR_NETWORK'));
  // The stored record has id 4 and the one being saved id 0, so the two can be told apart.
  const get = vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: [{ ...record, id: 4 }] } as never);
  const put = vi.spyOn(httpHelper, 'put').mockResolvedValue({ data: { success: true } } as never);
  expect((await saveAttendance(record))?.data.success).toBe(false);

  expect((await saveAttendance({ ...record, notes: 'Late train' }))?.data.success).toBe(true);
  expect(get).toHaveBeenCalledWith('Attendance?userId=7&fromDate=1/15/2025&toDate=1/15/2025');
  expect(put).toHaveBeenCalledWith('Attendance/4', { ...record, id: 4, notes: 'Late train' });
  // The spy counts over both saves.
  expect(post).toHaveBeenCalledTimes(1);
});
