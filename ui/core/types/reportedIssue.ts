/**
 * The category is one of three fixed words and may be missing; the status is a number.
 */
export type IssueCategory = 'Issue' | 'Feedback' | 'FeatureRequest';

export interface ReportedIssue {
  issueCode: string;
  title: string;
  issueCategory?: IssueCategory | null;
  description?: string | null;
  attachments?: { fileUrl: string; fileName: string }[];
  /** 0 open, 1 in progress, 2 resolved, 3 closed. */
  status: number;
}
