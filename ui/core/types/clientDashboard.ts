export interface ClientSummary {
  name: string;
  contactPersonName?: string | null;
  email?: string | null;
  mobile?: string | null;
  gstin?: string | null;
  pan?: string | null;
  since?: string | null;
}

export interface ClientTeamMember {
  userId: number;
  name: string;
  initials: string;
  /** The avatar's background. */
  color: string;
  role?: string | null;
}

export interface ClientDashboardOverview {
  client?: ClientSummary | null;
  team: ClientTeamMember[];
}

/** Amounts in rupees; `label` is the period's name as the server words it. */
export interface RevenuePeriod {
  label: string;
  billed: number;
  collected: number;
  pending: number;
}

export type ClientRevenue = Record<'month' | 'fy' | 'lastFy' | 'ytd', RevenuePeriod>;
