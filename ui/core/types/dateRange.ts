/** Start and end in local time. A cleared period is the absence of a range. */
export type DateRange = [start: Date, end: Date];
