import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce, isSince } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { Project, ProjectChecklistLine } from '../types/project';
import type { Unsaved } from '../types/unsaved';

export const getProjects = (companyId: number | undefined): HttpReply<Project[]> =>
  listOf(httpHelper.get(`Projects?companyId=${companyId}`));

/** With counts and creation dates, for the projects page. */
export const getProjectSearch = (companyId: number | undefined): HttpReply<Project[]> =>
  listOf(httpHelper.get(`Projects/search?companyId=${companyId}`));

/** Creates a project, and only one though the answer gets lost. */
export const saveProject = (project: Unsaved<Project>): HttpReply<ApiEnvelope<Project>> =>
  createOnce<Project>(project, {
    send: () => httpHelper.post('projects', project, true),
    find: async (since) => {
      const known = (await getProjectSearch(project.companyId))?.data;
      const isSame = ({ name, createdDate }: Project) =>
        name === project.name?.trim() && isSince(createdDate, since);
      return known && (known.find(isSame) ?? null);
    },
  });

export const editProject = (project: Project): HttpReply<ApiEnvelope<Project>> =>
  httpHelper.put('projects', project);

export const deleteProject = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`Projects/${id}`);

export const getProjectchecklist = (projectId: number): HttpReply<ProjectChecklistLine[]> =>
  listOf(httpHelper.get(`projectchecklist/${projectId}`));

export const saveProjectChecklist = (checklist: Omit<ProjectChecklistLine, 'id'>): HttpReply<ApiEnvelope> =>
  createOnce<ProjectChecklistLine>(checklist, {
    send: () => httpHelper.post('projectchecklist', checklist, true),
    find: async () => {
      const known = (await getProjectchecklist(checklist.projectId))?.data;
      return known && (known.find((one) => one.checkListName === checklist.checkListName) ?? null);
    },
  });

export const deleteProjectChecklist = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`projectchecklist/${id}`);
