import i18next from 'i18next';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { changeNewest } from '@/core/http/changeNewest';
import { unreadOrGone } from '@/core/http/isGone';
import { createOnce, putUntilAnswered } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import type { Lookup } from '@/core/lookups/lookups';
import type {
  Lead,
  LeadActivity,
  LeadActivitySummary,
  LeadReportDetail,
  LeadTag,
  LeadTagAssignment,
} from '@/core/types/lead';
import type { TaskTagText } from '@/core/types/taskTag';

type Change = HttpReply<ApiEnvelope | undefined>;

export const getAllLeads = (): HttpReply<Lead[]> => listOf(httpHelper.get('Leads'));

export const getLead = (id: number): HttpReply<Lead> => recordOf(httpHelper.get(`Leads/${id}`), id);

/** The answer of a save that could not read the lead. */
export const leadUnread = (id: number) =>
  unreadOrGone(`Leads/${id}`, i18next.t('leadCalls.errors.LeadNotFound'));

/** Changes some fields of a lead, or what a function makes of the newest one; the whole lead is sent. */
export const changeLead = (
  id: number,
  changes: Partial<Lead> | ((newest: Lead) => Lead | undefined),
): HttpReply<ApiEnvelope> =>
  changeNewest<Lead, ApiEnvelope>(`Leads/${id}`, {
    read: () => getLead(id),
    merge: (newest) => (typeof changes === 'function' ? changes(newest) : { ...newest, ...changes }),
    send: (lead) => putUntilAnswered(`Leads/${id}`, lead),
    unread: () => leadUnread(id),
  });

export const addLeads = (lead: Lead, requestId: string): HttpReply<ApiEnvelope<Lead>> =>
  createOnce('Leads', lead, requestId);

export const deleteLead = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`Leads/${id}`);

/** The server carries its next action, that one's day and the stage over to the lead. */
export const createActivity = (
  activity: LeadActivity,
  requestId: string,
): HttpReply<ApiEnvelope<LeadActivity>> => createOnce('Leads/Activity', activity, requestId);

export const editLeadActivity = (activity: LeadActivity): HttpReply<ApiEnvelope> =>
  httpHelper.put('Leads/activity', activity);

/** Records them together or not at all. */
export const createActivitiesBulk = (activities: LeadActivity[], requestId: string): Change =>
  createOnce('Leads/Activity/bulk', activities, requestId);

export const getLeadActivities = (id: number): HttpReply<LeadActivity[]> =>
  listOf(httpHelper.get(`Leads/${id}/activity`));

const tagText = ({ name, colorCode }: TaskTagText): TaskTagText => ({ name, colorCode });

export const getAllTags = (): HttpReply<LeadTag[]> => listOf(httpHelper.get('Leads/tags'));

/** The firm's lead tags for screens that offer them; `refreshLookup(leadTags)` after a change. */
export const leadTags: Lookup<LeadTag> = { key: 'leadTags', read: getAllTags };

export const getLeadTagAssignments = (): HttpReply<LeadTagAssignment[]> =>
  listOf(httpHelper.get('Leads/tags/assignments'));

export const createTag = (tag: TaskTagText, requestId: string): HttpReply<ApiEnvelope<LeadTag>> =>
  createOnce('Leads/tags', tagText(tag), requestId);

export const updateTag = (tagId: number, tag: TaskTagText): Change =>
  putUntilAnswered(`Leads/tags/${tagId}`, tagText(tag));

/** Takes the tag off every lead as well. */
export const deleteTag = (tagId: number): Change => httpHelper.delete(`Leads/tags/${tagId}`);

export const getLeadTags = (id: number): HttpReply<LeadTag[]> => listOf(httpHelper.get(`Leads/${id}/tags`));

export const assignTagToLead = (id: number, tagId: number): Change =>
  httpHelper.post(`Leads/${id}/tags`, { tagId });

export const removeTagFromLead = (id: number, tagId: number): Change =>
  httpHelper.delete(`Leads/${id}/tags/${tagId}`);

/** Only the values that are given; 0 as an owner means everybody. */
const reportQuery = (values: Record<string, string | number>, ownerUserId: number | undefined) =>
  new URLSearchParams({ ...values, ...(ownerUserId ? { ownerUserId } : {}) } as Record<string, string>);

/** Both ends are ISO date-times in UTC. */
export const getLeadActivityReport = (
  fromDate: string,
  toDate: string,
  ownerUserId?: number,
): HttpReply<LeadActivitySummary> =>
  recordOf(httpHelper.get(`Leads/activity-report?${reportQuery({ fromDate, toDate }, ownerUserId)}`));

export const getLeadActivityReportDetails = (
  fromDate: string,
  toDate: string,
  statusId: number,
  ownerUserId?: number,
): HttpReply<LeadReportDetail[]> =>
  listOf(
    httpHelper.get(`Leads/activity-report/leads?${reportQuery({ fromDate, toDate, statusId }, ownerUserId)}`),
  );
