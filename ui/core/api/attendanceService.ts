import { formatDate, formatToDateString, toInstant, toLocalDate, type DateInput } from '../format/dates';
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { Attendance } from '../types/attendance';

/** The server spells the flag either way. */
type AttendanceReply = ApiEnvelope<Attendance> & { sucess?: boolean };

export const getAttendance = (
  userId: number | undefined,
  fromDate: DateInput,
  toDate: DateInput,
): HttpReply<Attendance[]> =>
  listOf(
    httpHelper.get(
      `Attendance?userId=${userId}&fromDate=${formatDate(toLocalDate(fromDate))}&toDate=${formatDate(toLocalDate(toDate))}`,
    ),
  );

export const updateAttendance = (id: number, attendance: Attendance): HttpReply<AttendanceReply> =>
  httpHelper.put(`Attendance/${id}`, { ...attendance, id });

/** A day has one record: a try that got no answer is looked for before the next one, and then corrected. */
export const saveAttendance = (attendance: Attendance): HttpReply<AttendanceReply> => {
  const { userId, checkInTime } = attendance;
  const day = formatToDateString(toInstant(checkInTime));
  return createOnce<Attendance>(
    { userId, day },
    {
      send: () => httpHelper.post('Attendance', attendance, true),
      find: async () => {
        const known = (await getAttendance(userId, day, day))?.data;
        const stored = known?.find((one) => one.userId === userId);
        if (!known || !stored) return known && null;
        const { success, sucess } = (await updateAttendance(stored.id, attendance))?.data ?? {};
        return success || sucess ? stored : undefined;
      },
    },
  );
};

export const deleteAttendance = (id: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`Attendance/${id}`);

/** Rejects on failure: the sign-out decides whether it goes on. */
export const checkoutAttendanceOnLogout = (): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.patch('Attendance/checkout-on-logout', {}, true);
