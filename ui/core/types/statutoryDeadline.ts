/** A filing that is due. Any field but the id and the title may be missing. */
export interface StatutoryDeadline {
  id: number;
  title: string;
  formNumber?: string | null;
  dueDate?: string | null;
  urgency?: 'overdue' | 'due_this_week' | 'due_this_month' | 'upcoming';
  /** Negative when overdue. */
  daysRemaining?: number | null;
  /** The filing period, ready worded. */
  periodTag?: string | null;
  periodStart?: string | null;
  periodEnd?: string | null;
  financialYear?: string | null;
  assessmentYear?: string | null;
  governingBody?: string | null;
  filingPortal?: string | null;
  portalUrl?: string | null;
}
