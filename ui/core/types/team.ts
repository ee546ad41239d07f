interface TeamReviewer {
  id?: number;
  userId: number;
  userName?: string;
}

export interface Team {
  id: number;
  companyId?: number;
  isActive?: boolean;
  name: string;
  description?: string | null;
  leadUserId?: number | null;
  teamReviewers?: TeamReviewer[];
}

/** As the form holds it: a lead that was chosen there is text, and untouched fields are absent. */
export type EditedTeam = Omit<Partial<Team>, 'leadUserId'> & { leadUserId?: number | string | null };

/** One member row of a team. */
export interface TeamMembership {
  id: number;
  teamId: number;
  companyId: number;
  userId: number;
  userName: string;
}
