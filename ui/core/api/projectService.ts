/*
 * Reads, stores and deletes projects and the lines of their checklists. Lists come back through
 * `listOf`, while new records go through `createOnce` with the caller's request id. A checklist
 * line can be added or deleted here but not edited.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { Project, ProjectChecklistLine } from '../types/project';
import type { Unsaved } from '../types/unsaved';

export const getProjects = (companyId: number | undefined): HttpReply<Project[]> =>
  listOf(httpHelper.get(`Projects?companyId=${companyId}`));

/** With counts and creation dates, for the projects page. */
export const getProjectSearch = (companyId: number | undefined): HttpReply<Project[]> =>
  listOf(httpHelper.get(`Projects/search?companyId=${companyId}`));

export const saveProject = (project: Unsaved<Project>, requestId: string): HttpReply<ApiEnvelope<Project>> =>
  createOnce('projects', project, requestId);

/**
 * The id travels inside the body, not in the path, so the project must be a stored one.
 */
export const editProject = (project: Project): HttpReply<ApiEnvelope<Project>> =>
  httpHelper.put('projects', project);

export const deleteProject = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`Projects/${id}`);

export const getProjectchecklist = (projectId: number): HttpReply<ProjectChecklistLine[]> =>
  listOf(httpHelper.get(`projectchecklist/${projectId}`));

export const saveProjectChecklist = (
  checklist: Omit<ProjectChecklistLine, 'id'>,
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('projectchecklist', checklist, requestId);

/**
 * Takes the id of the line, although `getProjectchecklist` puts a project's id in the same place
 * of the same path. Mixing them up compiles, as both are numbers.
 */
export const deleteProjectChecklist = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`projectchecklist/${id}`);
