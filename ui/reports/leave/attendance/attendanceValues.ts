/*
 * Turns a stored attendance into the texts of the form and back, and checks the times in between.
 * Stored times are converted to local ones for the inputs and to UTC again for saving. The check
 * is meant to run before toAttendance, which itself refuses nothing and turns a half-typed time
 * into an empty text.
 */
import type { TFunction } from 'i18next';
import { convertLocalToUTC, formatToLocalDateTimeForInput } from '@/core/format/dates';
import type { Fault } from '@/core/records/useRecordForm';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { Attendance } from '@/core/types/attendance';
import { wholeDateTime } from './DateTimeInput';

/** What the form holds: the times as the clocks in India show them. */
export interface AttendanceValues {
  checkInTime: string;
  checkOutTime: string;
  checkInLocation: string;
  checkOutLocation: string;
  notes: string;
}

/**
 * A new record on "2024-05-06" starts with "2024-05-06T09:00" and "2024-05-06T18:00". An existing
 * one keeps its check-in, but where it has no check-out, 18:00 of the given day is proposed as
 * well.
 */
export const startValues = (day: string, record?: Attendance): AttendanceValues => ({
  checkInTime: record ? formatToLocalDateTimeForInput(record.checkInTime) : `${day}T09:00`,
  checkOutTime: formatToLocalDateTimeForInput(record?.checkOutTime) || `${day}T18:00`,
  checkInLocation: record?.checkInLocation ?? '',
  checkOutLocation: record?.checkOutLocation ?? '',
  notes: record?.notes ?? '',
});

/**
 * The id defaults to 0 for a record that is not stored yet; an update passes the stored one.
 */
export const toAttendance = (values: AttendanceValues, userId: number, id = 0): Attendance => ({
  id,
  userId: Number(userId),
  checkInTime: convertLocalToUTC(wholeDateTime(values.checkInTime)),
  checkOutTime: convertLocalToUTC(wholeDateTime(values.checkOutTime)),
  checkInLocation: values.checkInLocation,
  checkOutLocation: values.checkOutLocation,
  notes: values.notes,
});

/**
 * Reports the first fault only, so the order counts: the check-in must be whole before it can be
 * compared. A check-out of "T18:00" has lost its day and is refused, while a bare "T" has both
 * halves cleared and passes.
 */
export function checkTimes(values: AttendanceValues, t: TFunction): Fault<AttendanceValues> | undefined {
  const [from, to] = [wholeDateTime(values.checkInTime), wholeDateTime(values.checkOutTime)];
  const missing = (field: 'checkInTime' | 'checkOutTime', fields: string) => ({
    field,
    text: t('statusConstraint.requiredFieldsError', { fields }),
  });
  // A record without it would belong to no day.
  if (!from) return missing('checkInTime', t('leaveCalender.checkinTime'));
  // A time whose day was mistyped is no cleared check-out.
  if (/^T./.test(values.checkOutTime)) return missing('checkOutTime', t('leaveCalender.checkoutTime'));
  // Equal times are refused too, so 09:00 to 09:00 fails and 09:00 to 09:01 passes. Both texts
  // lack a zone and are parsed alike, which keeps the comparison fair.
  if (to && new Date(to) <= new Date(from))
    return { field: 'checkOutTime', text: t('attendance.checkOutErrorToast') };
  if (isFeatureFlagOn(featureFlags.DisablePastTimeInAttendance) && new Date(from) < new Date())
    return { field: 'checkInTime', text: t('attendance.pastTimeErrorToast') };
  return undefined;
}
