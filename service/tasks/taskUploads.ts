/*
 * Makes tasks from the rows of an uploaded sheet and keeps a record of each upload. Each row is
 * checked by a callback that answers with an error or with a function that makes the task, so a
 * faulty row does not stop the others. The tasks made are gathered for one round of notices to
 * their assignees, and the file is then stored with a summary of what failed. The remaining routes
 * give out the template and the earlier uploads.
 */
import { may, everybody } from '../access/access';
import { htmlOfPlainText } from '@/core/text/plainText';
import type { Call } from '../http/call';
import { storedDay } from '../http/days';
import { done, notFound } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { makeTemplate } from '../sheets/makeTemplate';
import { dayFault, readSheetDay } from '../sheets/sheetDay';
import { hiddenFrom, targetDateFault } from './saving/taskChecks';
import { createTaskAsUser } from './saving/newTask';
import { makeClientFinder, makeUserFinder } from '../admin/door';
import { tellAssignees } from '../shared/notify';
import type { TaskRow } from './records';
import { makeFinder } from '../sheets/makeFinder';
import { faultsByReason } from '../sheets/faultsByReason';
import { importRows, readUpload } from '../sheets/readUpload';

/**
 * Gives the template its columns and is passed to the upload reader as well. The headings must
 * agree with the cell names used in `upload`: 'Title *' is read as `title`, 'Start Date' as `start
 * date`.
 */
const EXAMPLE = {
  'Title *': 'GSTR-1 for December',
  Description: '',
  Client: 'C0001',
  Project: 'GST Returns',
  Assignee: 'meera',
  Priority: 'High',
  'Start Date': '01/12/2026',
  'Target Date': '11/12/2026',
};

/**
 * Shared by the template and the upload reader, so both work to the same limit.
 */
const MOST_ROWS = 2000;

async function upload(call: Call) {
  const { tables, companyId } = call;
  const sheet = readUpload(call, MOST_ROWS, EXAMPLE);
  const findClient = makeClientFinder(call, true);
  const [findProject, findPriority] = [
    makeFinder(tables.projects.of(companyId), { kind: 'project', name: ({ name }) => name }),
    makeFinder(tables.priorities.of(companyId), { kind: 'priority', name: ({ name }) => name }),
  ];
  const findUser = makeUserFinder(call);

  // Filled by the `keep` functions while the rows are imported, and read only afterwards for the
  // notices.
  const made: TaskRow[] = [];
  const { created, errors, unreadColumns } = importRows(sheet, false, (cells) => {
    if (!cells.title) return { error: 'The title is missing.' };
    const client = findClient(cells.client);
    const project = findProject(cells.project);
    const assignee = findUser(cells.assignee);
    const priority = findPriority(cells.priority);
    // `dayFault` already returns a row result that can be passed on, unlike `lack` below, which is
    // bare text. If both dates are faulty, the start date is the one reported.
    const fault = dayFault(cells['start date']) ?? dayFault(cells['target date']);
    if (fault) return fault;
    // Both dates are brought into their stored form here, because the search for an existing task
    // compares them with `===`.
    const startDate = storedDay(readSheetDay(cells['start date']));
    const targetDate = storedDay(readSheetDay(cells['target date']));
    const description = htmlOfPlainText(cells.description ?? '');
    const lack = targetDateFault(call, targetDate) ?? hiddenFrom(call, assignee?.id, [client?.id]);
    if (lack) return { error: lack };
    // Whoever corrects the rows that failed uploads the others with them once more.
    const isThere = tables.tasks
      .naming('title', cells.title)
      .some(
        (task) =>
          task.companyId === companyId &&
          !task.completedDate &&
          !task.parentTaskId &&
          (!description || task.description === description) &&
          task.clientId === (client?.id ?? null) &&
          (!project || task.projectId === project.id) &&
          (!assignee || task.taskAssignees.some(({ assigneeId }) => assigneeId === assignee.id)) &&
          task.startDate === startDate &&
          task.targetDate === targetDate,
      );
    // A row without description, project or assignee matches whatever the task has there, but
    // client and dates must be equal: a row without a client matches only a task without one.
    // Finished tasks and subtasks do not count, so a repeated job can be uploaded again once the
    // last one is done.
    if (isThere) return { error: 'This task is there already, and still open.' };
    // Nothing is created until `keep` is called, so a row that returned an error above leaves no
    // task.
    return {
      keep: () =>
        made.push(
          createTaskAsUser(call, {
            title: cells.title,
            description,
            clientId: client?.id,
            projectId: project?.id,
            priorityId: priority?.id,
            startDate,
            targetDate,
            taskAssignees: assignee ? [{ assigneeId: assignee.id }] : [],
          }),
        ),
    };
  });
  // Runs after the import, so the assignees are told about the whole upload together, with its
  // file name.
  tellAssignees(call, made, call.file.fileName);
  const told = faultsByReason(errors);
  // Unread columns are mentioned in the message but do not raise the failed count, which comes
  // from `errors` alone.
  if (unreadColumns.length) told.push(`These columns were not imported: ${unreadColumns.join(', ')}.`);
  // The file is awaited before `add` runs, so a record exists only once its file is stored. With
  // no faults to tell, the message is 'Processed'.
  tables.bulkUploads.add({
    companyId,
    createdBy: call.user.id,
    fileId: await call.store(call.file),
    fileName: call.file.fileName,
    createdDate: new Date().toISOString(),
    message: told.join('\n') || 'Processed',
    successCount: created,
    failedCount: errors.length,
  });
  // The answer carries no counts or faults; they are in the record that the list route returns.
  return done();
}

/** A sheet names the clients of its tasks: whoever sees only some of them opens no colleague's. */
const uploads = ({ tables, companyId, onlyClients, user }: Call) =>
  tables.bulkUploads.of(companyId).filter(({ createdBy }) => !onlyClients || createdBy === user.id);

/**
 * The list shows the last 20 uploads with the latest first: of 25, it gives the 25th down to the
 * 6th. The file id is replaced by a URL, and the firm and the uploader are left out.
 */
export const taskUploadRoutes: Route[] = [
  get('taskBulkUpload/template', may('Task', 'Create', everybody), () =>
    makeTemplate('TaskTemplate.xlsx', EXAMPLE, MOST_ROWS),
  ),
  get('taskBulkUpload', may('Task', 'Create', everybody), (call) =>
    uploads(call)
      .slice(-20)
      .reverse()
      .map(({ fileId, companyId: _, createdBy: __, ...row }) => ({
        ...row,
        fileUrl: call.fileUrl(fileId, row.fileName),
      })),
  ),
  get('taskBulkUpload/{id}', may('Task', 'Create', everybody), (call) => {
    // Searches the same narrowed list, so an upload that the caller would not see listed is
    // reported as not found.
    const { id, fileId, fileName } = uploads(call).find((row) => row.id === call.id()) ?? notFound();
    return { id, fileName, fileUrl: call.fileUrl(fileId, fileName) };
  }),
  post('taskBulkUpload', may('Task', 'Create', everybody), upload),
];
