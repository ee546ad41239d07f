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

/** One member row of a team. */
export interface TeamMembership {
  id: number;
  teamId: number;
  companyId: number;
  userId: number;
  userName: string;
}
