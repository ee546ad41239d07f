/** One user's presence on one day; times are ISO text in UTC on the wire. */
export interface Attendance {
  /** 0 for a new record. */
  id: number;
  userId: number;
  checkInTime?: string | null;
  checkOutTime?: string | null;
  checkInLocation?: string | null;
  checkOutLocation?: string | null;
  notes?: string | null;
}
