/*
 * Serves projects, their task counts and the checklist lines of a project. `readProject` reads the
 * body for both adding and changing, while `search` works out the counts anew on each request
 * instead of storing them. A checklist line knows only its project, so the checklist routes pass
 * that project through `call.own` before they read, add or delete a line.
 */
import { signedIn, sees, everybody, may, leadersOr, admins } from '../access/access';
import { deleteOwn, deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, notFound, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';
import type { Whole } from '../store/owned';
import type { ProjectRow } from './records';
import { TaskReader } from '../shared/TaskReader';

/**
 * Leaves out the company and the day of creation. The route that adds a project supplies them, and
 * a change therefore can't overwrite them.
 */
function readProject({
  body,
  tables,
  companyId,
}: Call): Whole<Omit<ProjectRow, 'id' | 'companyId' | 'createdDate'>> {
  requireFields(body, { name: 'Project name' });
  // Without a category the company's first one is used, or 1 if it has none. An empty estimate is
  // stored as the text '0'.
  return {
    name: text(body.name).trim(),
    description: text(body.description),
    categoryId: num(body.categoryId) || (tables.categories.of(companyId)[0]?.id ?? 1),
    defaultEstimate: text(body.defaultEstimate) || '0',
  };
}

/**
 * Goes through the tasks once and gathers the counts by project. It counts what the reader gives
 * as visible for this call, so two users can get different numbers for the same project.
 */
function search(call: Call) {
  const reader = new TaskReader(call);
  const counts = new Map<number, { totalCount: number; completedCount: number }>();
  for (const task of reader.visible()) {
    // A task outside of any project counts nowhere.
    if (!task.projectId) continue;
    const count = counts.get(task.projectId) ?? { totalCount: 0, completedCount: 0 };
    count.totalCount += 1;
    if (reader.isDone(task)) count.completedCount += 1;
    counts.set(task.projectId, count);
  }
  // Starts from the projects and not from the counts, so that a project without visible tasks
  // still appears, with zeros. Three tasks of which one is done give totalCount 3 and
  // completedCount 1. The spread makes a new object, which keeps the counts out of the stored row.
  return call.tables.projects
    .of(call.companyId)
    .map((project) => ({ ...project, ...(counts.get(project.id) ?? { totalCount: 0, completedCount: 0 }) }));
}

export const projectRoutes: Route[] = [
  get('projects', signedIn, (call) => call.tables.projects.of(call.companyId)),
  get('projects/search', sees('Project', everybody), search),
  post('projects', may('Project', 'Create', leadersOr('ProjectForAll')), (call) =>
    done(
      call.tables.projects.add({
        ...readProject(call),
        companyId: call.companyId,
        createdDate: new Date().toISOString(),
      }),
    ),
  ),
  put('projects', may('Project', 'Edit', leadersOr('ProjectForAll')), (call) =>
    done(
      call.tables.projects.update(call.own(call.tables.projects, num(call.body.id)).id, readProject(call)),
    ),
  ),
  del('projects/{id}', may('Project', 'Delete', admins), deleteOwn('projects')),
  get('projectchecklist/{projectId}', sees('Project', everybody), (call) =>
    call.tables.projectLines.of(call.own(call.tables.projects, call.id('projectId')).id),
  ),
  post('projectchecklist', sees('Project', leadersOr('ProjectForAll')), (call) => {
    requireFields(call.body, { checkListName: 'Checklist item' });
    // The id to store is taken from the project that was found, not straight from the body.
    const projectId = call.own(call.tables.projects, num(call.body.projectId)).id;
    return done(call.tables.projectLines.add({ projectId, checkListName: text(call.body.checkListName) }));
  }),
  del('projectchecklist/{id}', sees('Project', leadersOr('ProjectForAll')), (call) => {
    const line = call.tables.projectLines.get(call.id()) ?? notFound();
    // Called for its check alone: the id of a line says nothing about whose project it belongs to.
    // It has to come before the deletion.
    call.own(call.tables.projects, line.projectId);
    deleteRecord(call, 'projectLines', line.id);
    return done();
  }),
];
