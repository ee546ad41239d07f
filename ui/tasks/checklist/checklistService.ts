/*
 * Holds the server calls for checklist lines and templates. Reads of lists pass through listOf,
 * the creation of a single line or template through createOnce with the caller's request id, and
 * ticks through inTurn. The other calls go straight to httpHelper.
 */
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

/**
 * The key holds the line's id, so turns are taken per line: items 3 and 4 do not share one.
 */
export const patchTaskChecklistItem = (id: number, checked: boolean, order: number): HttpReply<ApiEnvelope> =>
  inTurn(`checklist item ${id}`, () => httpHelper.patch('TaskChecklist/Item', { id, checked, order }));

/**
 * The request id is the caller's to supply and to keep; none is made here.
 */
export const saveTaskChecklistItem = (entry: TaskChecklistEntry, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('TaskChecklist/Item', entry, requestId);

/** Gives a task the lines of a template. */
export const saveTaskChecklist = (request: TaskChecklistRequest): HttpReply<ApiEnvelope> =>
  httpHelper.post('TaskChecklist', request);

export const getAllChecklistTemplates = (): HttpReply<ChecklistTemplate[]> =>
  listOf(httpHelper.get('TaskChecklist/Templates'));

export const getChecklistTemplateItems = (id: number): HttpReply<ChecklistTemplateItem[]> =>
  listOf(httpHelper.get(`TaskChecklist/Templates/${id}/Items`));

/**
 * For new templates, which callers send with id 0. Changes to a stored one go through
 * updateChecklistTemplate, which takes no request id.
 */
export const saveChecklistTemplate = (
  template: ChecklistTemplate,
  requestId: string,
): HttpReply<ApiEnvelope<ChecklistTemplate>> => createOnce('TaskChecklist/Template', template, requestId);

export const updateChecklistTemplate = (template: ChecklistTemplate): HttpReply<ApiEnvelope> =>
  httpHelper.put('TaskChecklist/Template', template);

export const deleteChecklistTemplate = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`TaskChecklist/Template/${id}`);

export const getAllPublicChecklistTemplates = (): HttpReply<ChecklistTemplate[]> =>
  listOf(httpHelper.get('TaskChecklist/Templates/Public'));

/**
 * Public templates have their own paths, so an id from getAllPublicChecklistTemplates belongs here
 * and not in getChecklistTemplateItems.
 */
export const getPublicChecklistTemplateItems = (id: number): HttpReply<ChecklistTemplateItem[]> =>
  listOf(httpHelper.get(`TaskChecklist/Templates/Public/${id}/Items`));
