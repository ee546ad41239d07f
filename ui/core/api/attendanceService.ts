/*
 * Builds the requests for attendance records and hands them to `httpHelper`, which is looked up at
 * each call, so a spy placed on it takes effect. It keeps no state between calls.
 */
import { formatDate, toLocalDate, type DateInput } from '../format/dates';
import type { ApiEnvelope } from '../http/apiEnvelope';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { Attendance } from '../types/attendance';

/** The server spells the flag either way. */
type AttendanceReply = ApiEnvelope<Attendance> & { sucess?: boolean };

/**
 * Both ends go through the same conversion, so a single day is asked for by giving it twice: 15
 * January 2025 becomes `fromDate=1/15/2025&toDate=1/15/2025`.
 */
const attendanceOf = (userId: number | undefined, fromDate: DateInput, toDate: DateInput): string =>
  `Attendance?userId=${userId}&fromDate=${formatDate(toLocalDate(fromDate))}&toDate=${formatDate(toLocalDate(toDate))}`;

export const getAttendance = (
  userId: number | undefined,
  fromDate: DateInput,
  toDate: DateInput,
): HttpReply<Attendance[]> => listOf(httpHelper.get(attendanceOf(userId, fromDate, toDate)));

/**
 * The `id` argument is written after the spread and so wins over the record's own: id 4 with a
 * record of id 0 sends 4 in both path and body.
 */
export const updateAttendance = (id: number, attendance: Attendance): HttpReply<AttendanceReply> =>
  httpHelper.put(`Attendance/${id}`, { ...attendance, id });

export const saveAttendance = (attendance: Attendance): HttpReply<AttendanceReply> =>
  httpHelper.post('Attendance', attendance);

export const deleteAttendance = (id: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`Attendance/${id}`);

/** Rejects on failure: the sign-out decides whether it goes on. */
export const checkoutAttendanceOnLogout = (): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.patch('Attendance/checkout-on-logout', {}, true);
