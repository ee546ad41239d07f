/*
 * Holds the blank issue form, checks its two required texts and packs the values into the
 * multipart parts that get posted.
 */
import type { IssueCategory } from '@/core/types/reportedIssue';

export interface IssueFormValues {
  title: string;
  description: string;
  issueCategory: IssueCategory;
}

export const EMPTY_ISSUE: IssueFormValues = { title: '', description: '', issueCategory: 'Issue' };

/** The catalogue key of the message for each field that is missing. */
export function findIssueErrors({ title, description }: IssueFormValues) {
  // A text of blanks counts as missing: a title of two spaces gives { title: 'issue.titleRequired'
  // }. Spreading false adds nothing, so a filled form gives {}.
  return {
    ...(!title.trim() && { title: 'issue.titleRequired' as const }),
    ...(!description.trim() && { description: 'issue.descriptionRequired' as const }),
  };
}

export function toFormData(
  { title, description, issueCategory }: IssueFormValues,
  attachment?: File,
): FormData {
  const parts = new FormData();
  parts.append('title', title);
  parts.append('description', description);
  if (issueCategory) parts.append('issueCategory', issueCategory);
  if (attachment) parts.append('attachments', attachment);
  return parts;
}
