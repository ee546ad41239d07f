import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { inTurn } from '@/core/http/inTurn';
import { listOf } from '@/core/http/promised';
import type {
  ChecklistTemplate,
  ChecklistTemplateItem,
  TaskChecklistEntry,
  TaskChecklistRequest,
} from '@/core/types/checklist';

export const getTaskChecklist = (taskId: number): HttpReply<TaskChecklistEntry[]> =>
  listOf(httpHelper.get(`TaskChecklist?taskId=${taskId}`));

export const patchTaskChecklistItem = (id: number, checked: boolean, order: number): HttpReply<ApiEnvelope> =>
  inTurn(`checklist item ${id}`, () => httpHelper.patch('TaskChecklist/Item', { id, checked, order }));

/** Adds a line, and only one though the answer gets lost: no other has its words and its place. */
export const saveTaskChecklistItem = (entry: TaskChecklistEntry): HttpReply<ApiEnvelope> =>
  createOnce<TaskChecklistEntry>(entry, {
    send: () => httpHelper.post('TaskChecklist/Item', entry, true),
    find: async () => {
      const known = (await getTaskChecklist(entry.taskId))?.data;
      return known && (known.find((one) => one.title === entry.title && one.order === entry.order) ?? null);
    },
  });

/** Gives a task the lines of a template, and only once though the answer gets lost. */
export const saveTaskChecklist = (request: TaskChecklistRequest): HttpReply<ApiEnvelope> =>
  createOnce<TaskChecklistEntry>(request, {
    send: () => httpHelper.post('TaskChecklist', request, true),
    find: async () => {
      // A replacement leaves the same lines however often it is made.
      if (request.isReplace) return null;
      const known = (await getTaskChecklist(request.taskId))?.data;
      const isThere = ({ title, order }: TaskChecklistEntry) =>
        known?.some((one) => one.title === title && one.order === order);
      return known && request.checklistItems.every(isThere) ? (known[0] ?? null) : known && null;
    },
  });

export const getAllChecklistTemplates = (): HttpReply<ChecklistTemplate[]> =>
  listOf(httpHelper.get('TaskChecklist/Templates'));

export const getChecklistTemplateItems = (id: number): HttpReply<ChecklistTemplateItem[]> =>
  listOf(httpHelper.get(`TaskChecklist/Templates/${id}/Items`));

/** Stores a template, and only one though the answer gets lost. */
export const saveChecklistTemplate = (
  template: ChecklistTemplate,
): HttpReply<ApiEnvelope<ChecklistTemplate>> =>
  createOnce<ChecklistTemplate>(template, {
    send: () => httpHelper.post('TaskChecklist/Template', template, true),
    find: async () => {
      const known = (await getAllChecklistTemplates())?.data;
      const found = known?.findLast(({ name }) => name === template.name.trim());
      if (!found) return known && null;
      const items = (await getChecklistTemplateItems(found.id))?.data;
      const titles = (list: readonly ChecklistTemplateItem[] = []) =>
        JSON.stringify(list.map(({ title }) => title));
      return items && (titles(items) === titles(template.checklistTemplateItems) ? found : null);
    },
  });

export const updateChecklistTemplate = (template: ChecklistTemplate): HttpReply<ApiEnvelope> =>
  httpHelper.put('TaskChecklist/Template', template);

export const deleteChecklistTemplate = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`TaskChecklist/Template/${id}`);

export const getAllPublicChecklistTemplates = (): HttpReply<ChecklistTemplate[]> =>
  listOf(httpHelper.get('TaskChecklist/Templates/Public'));

export const getPublicChecklistTemplateItems = (id: number): HttpReply<ChecklistTemplateItem[]> =>
  listOf(httpHelper.get(`TaskChecklist/Templates/Public/${id}/Items`));
