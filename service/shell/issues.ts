/*
 * Takes in the issues that users report, with their files, and lists each user their own. A report
 * stores its files first and then a row that names them by id; the list turns these ids into
 * addresses for download.
 */
import { ownRecords } from '../access/access';
import type { IssueCategory } from '@/core/types/reportedIssue';
import type { Call } from '../http/call';
import { done, requireFields } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { text } from '../http/values';

async function report(call: Call) {
  const { fields, files } = call.content;
  requireFields(fields, { title: 'Issue title', description: 'Description' });
  // If one file can't be stored, the whole call fails here and no issue is added.
  const kept = await Promise.all(
    files.map(async (file) => ({ fileId: await call.store(file), fileName: file.fileName })),
  );
  // An empty table gives KES-1001. The size is read after the wait for the files, so a report
  // added meanwhile is counted.
  const issue = call.tables.issues.add({
    userId: call.user.id,
    issueCode: `KES-${1000 + call.tables.issues.size + 1}`,
    title: text(fields.title),
    description: text(fields.description),
    issueCategory: (fields.issueCategory as IssueCategory | undefined) ?? null,
    status: 0,
    files: kept,
  });
  return done({ issueCode: issue.issueCode });
}

function mine(call: Call) {
  const issues = call.tables.issues.of(call.user.id).reverse();
  // The ids of row and user are left out of the answer.
  return done(
    issues.map(({ id: _, userId: __, files, ...issue }) => ({
      ...issue,
      attachments: files.map(({ fileId, fileName }) => ({
        fileName,
        fileUrl: call.fileUrl(fileId, fileName),
      })),
    })),
  );
}

export const issueRoutes: Route[] = [
  post('issues', ownRecords, report),
  get('issues/mine', ownRecords, mine),
];
