import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import type { ReportedIssue } from '@/core/types/reportedIssue';

export const getMyIssues = (): HttpReply<ApiEnvelope<ReportedIssue[]>> => httpHelper.get('Issues/mine');

/** The form's parts: "title", "description", "issueCategory" and one image as "attachments". */
export const createIssue = (formData: FormData): HttpReply<ApiEnvelope<Pick<ReportedIssue, 'issueCode'>>> => {
  const [title, description, category] = ['title', 'description', 'issueCategory'].map((name) =>
    formData.get(name),
  );
  return createOnce<Pick<ReportedIssue, 'issueCode'>>(
    { title, description, category },
    {
      send: () => httpHelper.post('Issues', formData, true),
      find: async () => {
        const reply = await getMyIssues();
        // One that is being dealt with was sent before.
        const isSent = (issue: ReportedIssue) =>
          issue.status === 0 &&
          issue.title === title &&
          issue.description === description &&
          (issue.issueCategory ?? null) === category;
        return reply && (reply.data?.model?.find(isSent) ?? null);
      },
    },
  );
};
