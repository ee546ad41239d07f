import type { Call } from '../http/call';
import { done } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { makeTemplate } from '../sheets/makeTemplate';
import { readSheetDay } from '../sheets/readSheet';
import { fullNameOf } from '../store/fullNameOf';
import { createTask } from './saveTask';
import { makeClientFinder } from '../admin/clientImports';
import { importRows, readUpload } from '../sheets/readUpload';

const EXAMPLE = {
  'Title *': 'GSTR-1 for December',
  Description: '',
  Client: 'Sri Murugan Traders',
  Project: 'GST Returns',
  Assignee: 'meera',
  Priority: 'High',
  'Start Date': '01/12/2026',
  'Target Date': '11/12/2026',
};

async function upload(call: Call) {
  const { tables, companyId } = call;
  const rows = readUpload(call, 2000);
  const findClient = makeClientFinder(call);
  const findIn = <T extends { id: number }>(list: T[], names: (row: T) => (string | null | undefined)[]) => {
    const ids = new Map(
      list.flatMap((row) => names(row).map((name) => [name?.toLowerCase(), row.id] as const)),
    );
    return (name: string | undefined) => (name ? ids.get(name.toLowerCase()) : undefined);
  };
  const findProject = findIn(tables.projects.of(companyId), (project) => [project.name]);
  const findUser = findIn(tables.users.of(companyId), (user) => [user.userName, fullNameOf(user)]);
  const findPriority = findIn(tables.priorities.of(companyId), (priority) => [priority.name]);

  const { created, errors } = importRows(rows, false, (cells) => {
    if (!cells.title) return { error: 'The title is missing.' };
    const [client, projectId, assigneeId] = [
      findClient(cells.client),
      findProject(cells.project),
      findUser(cells.assignee),
    ];
    if (cells.client && !client) return { error: `There is no client "${cells.client}".` };
    if (cells.project && !projectId) return { error: `There is no project "${cells.project}".` };
    if (cells.assignee && !assigneeId) return { error: `There is no user "${cells.assignee}".` };
    return () =>
      createTask(call, {
        title: cells.title,
        description: cells.description,
        clientId: client?.id,
        projectId,
        priorityId: findPriority(cells.priority),
        startDate: readSheetDay(cells['start date'] ?? ''),
        targetDate: readSheetDay(cells['target date'] ?? ''),
        taskAssignees: assigneeId ? [{ assigneeId }] : [],
      });
  });
  const first = errors[0];
  tables.bulkUploads.add({
    companyId,
    fileId: await call.store(call.file),
    fileName: call.file.fileName,
    createdDate: new Date().toISOString(),
    message: first ? `Row ${first.row}: ${first.message}` : 'Processed',
    successCount: created,
    failedCount: errors.length,
  });
  return done();
}

export const taskUploadRoutes: Route[] = [
  get('taskBulkUpload/template', () => makeTemplate('TaskTemplate.xlsx', EXAMPLE)),
  get('taskBulkUpload', (call) =>
    call.tables.bulkUploads
      .of(call.companyId)
      .slice(-20)
      .reverse()
      .map(({ fileId, companyId: _, ...row }) => ({ ...row, fileUrl: call.fileUrl(fileId, row.fileName) })),
  ),
  get('taskBulkUpload/{id}', (call) => {
    const { id, fileId, fileName } = call.own(call.tables.bulkUploads, call.id());
    return { id, fileName, fileUrl: call.fileUrl(fileId, fileName) };
  }),
  post('taskBulkUpload', upload),
];
