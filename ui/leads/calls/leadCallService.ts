import type { AxiosResponse } from 'axios';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { postOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import { requestIdOf } from '@/core/http/requestIdOf';
import { namedBy } from '@/core/http/requestIds';
import type { Lead, LeadActivity, LeadTag } from '@/core/types/lead';
import type {
  AssignLeadsRequest,
  AssignLeadsResult,
  CallStatusUpdate,
  LeadCallActivityInput,
  LeadCallDetailsPatch,
  LeadCallRow,
  TeamCallSummary,
  TemporaryAssignRequest,
  TouchedLead,
} from '@/core/rules/leadCall';
import { announceRow } from './savedRows';

// Failures are thrown to the caller, who names their reason (`getLeadCallErrorKey`).

/** A maintenance page answers with status 200 too: taken for rows, it would empty the list. */
class UnexpectedReply extends Error {}

async function bodyOf<T>(
  reply: HttpReply<T>,
  isPromised: (body: unknown) => boolean,
): Promise<T | undefined> {
  const data = ((await reply) as AxiosResponse<T | undefined | null | ''>).data;
  if (data === undefined || data === null || data === '') return undefined;
  if (!isPromised(data)) throw new UnexpectedReply('Lead calls: not the promised kind of reply');
  return data;
}

const listIn = async <T>(reply: HttpReply<T[]>): Promise<T[]> => (await bodyOf(reply, Array.isArray)) ?? [];

const recordIn = <T>(reply: HttpReply<T>): Promise<T | undefined> =>
  bodyOf(reply, (body) => {
    const isRecord = typeof body === 'object' && !Array.isArray(body);
    return isRecord && (body as { success?: boolean }).success !== false;
  });

/** A lead without tags may come without the list of them. */
const withTags = (row: LeadCallRow): LeadCallRow => ({ ...row, tags: row.tags ?? [] });
const rowsIn = async (reply: HttpReply<LeadCallRow[]>) => (await listIn(reply)).map(withTags);

export const getCallDashboard = (date: string, userId?: number): Promise<LeadCallRow[]> =>
  rowsIn(
    httpHelper.get(
      `LeadCalls?${new URLSearchParams({ date, ...(userId ? { userId: String(userId) } : {}) })}`,
      undefined,
      true,
    ),
  );

/** Gives the whole list of today. */
export const allocateLeads = (count: number): Promise<LeadCallRow[]> =>
  rowsIn(postOnce('LeadCalls/allocate', { count }, crypto.randomUUID()));

export const previewAssignLeads = async (request: AssignLeadsRequest): Promise<number> =>
  (await recordIn(httpHelper.post<{ available?: number }>('LeadCalls/assign/preview', request, true)))
    ?.available ?? 0;

export const assignLeads = (request: AssignLeadsRequest, requestId: string) =>
  createdIn(postOnce<AssignLeadsResult>('LeadCalls/assign', request, requestId));

/** Whoever sees only the call lists is refused, which is no failure of his. */
const ifSeen = <T>(address: string): HttpReply<T> =>
  httpHelper.get<T>(address, undefined, true).catch(() => undefined);

/** The details and the tags of a lead as they are by now. */
export const getNewestLead = (leadId: number): HttpReply<Lead> => recordOf(ifSeen(`Leads/${leadId}`), leadId);
export const getNewestTags = (leadId: number): HttpReply<LeadTag[]> => listOf(ifSeen(`Leads/${leadId}/tags`));

/** Longer than any save takes: without an answer by then the user is told, and details are sent again. */
const SAVE_LIMIT = { timeout: 20_000 };

/** What is created, told in the words of all other creations. */
async function createdIn<T>(reply: HttpReply<T>): HttpReply<ApiEnvelope<T>> {
  const model = await recordIn(reply);
  return { ...(await reply)!, data: { success: true, model } };
}

type ChangedRow = Promise<LeadCallRow | undefined>;

async function changedRow(reply: HttpReply<LeadCallRow>): ChangedRow {
  const stored = await recordIn(reply);
  const row = stored && withTags(stored);
  if (row) announceRow(row);
  return row;
}

/** Each call in vain counts, and each outcome of a row once: what it becomes is another row. */
export const updateLeadCallStatus = (row: LeadCallRow, request: CallStatusUpdate): ChangedRow =>
  changedRow(
    httpHelper.put(`LeadCalls/${row.leadId}/status`, request, true, {
      ...SAVE_LIMIT,
      ...namedBy(requestIdOf(row, request)),
    }),
  );

/** The sales stage. */
export const updateLeadStatus = (leadId: number, statusId: number): ChangedRow =>
  changedRow(
    httpHelper.put(`LeadCalls/${leadId}/lead-status`, { statusId }, true, {
      ...SAVE_LIMIT,
      ...namedBy(),
    }),
  );

export const updateLeadCallDetails = (leadId: number, request: LeadCallDetailsPatch): ChangedRow =>
  changedRow(httpHelper.patch(`LeadCalls/${leadId}/details`, request, true, SAVE_LIMIT));

export const updateLeadCallTags = (leadId: number, tagIds: readonly number[]): ChangedRow =>
  changedRow(httpHelper.put(`LeadCalls/${leadId}/tags`, { tagIds }, true, SAVE_LIMIT));

export const addLeadCallNote = (leadId: number, note: string, requestId: string) =>
  createdIn(postOnce<LeadActivity>(`LeadCalls/${leadId}/notes`, { note }, requestId, SAVE_LIMIT));

export const addLeadCallActivity = (row: LeadCallRow, request: LeadCallActivityInput): ChangedRow =>
  changedRow(postOnce(`LeadCalls/${row.leadId}/activity`, request, requestIdOf(row, request), SAVE_LIMIT));

export const getLeadCallActivities = (leadId: number): Promise<LeadActivity[]> =>
  listIn(httpHelper.get(`LeadCalls/${leadId}/activity`, undefined, true));

/** Which numbers match is the server's decision. */
export const searchLeadsByPhone = (phone: string): Promise<LeadCallRow[]> =>
  rowsIn(httpHelper.get(`LeadCalls/search?phone=${encodeURIComponent(phone)}`, undefined, true));

export const getTeamCallSummary = (date: string): Promise<TeamCallSummary[]> =>
  listIn(httpHelper.get(`LeadCalls/team?date=${date}`, undefined, true));

export const getTouchedLeads = (date: string): Promise<TouchedLead[]> =>
  listIn(httpHelper.get(`LeadCalls/touched?date=${date}`, undefined, true));

export const temporaryAssignLead = (request: TemporaryAssignRequest): Promise<unknown> =>
  httpHelper.post('LeadCalls/temporary-assign', request, true, namedBy());

export const removeTemporaryAssignment = (assignmentId: number): Promise<unknown> =>
  httpHelper.delete(`LeadCalls/temporary-assign/${assignmentId}`, undefined, true, namedBy());
