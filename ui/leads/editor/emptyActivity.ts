import type { LeadActivity } from '@/core/types/lead';

/** A new record each time, dated with the moment of the call. */
export const emptyActivity = (): LeadActivity => ({
  id: 0,
  leadId: 0,
  activityDate: new Date().toISOString(),
  action: '',
  note: '',
  nextAction: '',
  leadStatusId: undefined,
  createdBy: '',
  createdDate: 0,
});
