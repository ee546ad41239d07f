import type { AxiosResponse } from 'axios';
import { postOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { sendOnce } from '@/core/http/requestIds';
import type { LeadActivity } from '@/core/types/lead';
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

/** Gives the whole list of today, and the same again when asked once more by someone who still has the `known` ones. */
export const allocateLeads = (count: number, known: readonly LeadCallRow[]): Promise<LeadCallRow[]> =>
  rowsIn(
    sendOnce([['allocate', known.map(({ leadId }) => leadId)]], (requestId) =>
      httpHelper.post('LeadCalls/allocate', { count }, true, { params: { requestId } }),
    ),
  );

export const previewAssignLeads = async (request: AssignLeadsRequest): Promise<number> =>
  (await recordIn(httpHelper.post<{ available?: number }>('LeadCalls/assign/preview', request, true)))
    ?.available ?? 0;

export const assignLeads = async (request: AssignLeadsRequest): Promise<AssignLeadsResult> =>
  (await recordIn(postOnce<AssignLeadsResult>('LeadCalls/assign', request))) ?? { assigned: 0, available: 0 };

/** Longer than any save takes: without an answer by then the user is told, and details are sent again. */
const SAVE_LIMIT = { timeout: 20_000 };

type ChangedRow = Promise<LeadCallRow | undefined>;

async function changedRow(reply: HttpReply<LeadCallRow>): ChangedRow {
  const stored = await recordIn(reply);
  const row = stored && withTags(stored);
  if (row) announceRow(row);
  return row;
}

/** Each call in vain counts. The same outcome is another one once the row shows what came before it. */
export const updateLeadCallStatus = (
  { leadId, callStatus, notPickedCount }: LeadCallRow,
  request: CallStatusUpdate,
): ChangedRow =>
  changedRow(
    sendOnce([['outcome', leadId, callStatus, notPickedCount, request]], (requestId) =>
      httpHelper.put(`LeadCalls/${leadId}/status`, request, true, { ...SAVE_LIMIT, params: { requestId } }),
    ),
  );

/** The sales stage. */
export const updateLeadStatus = (leadId: number, statusId: number): ChangedRow =>
  changedRow(httpHelper.put(`LeadCalls/${leadId}/lead-status`, { statusId }, true, SAVE_LIMIT));

export const updateLeadCallDetails = (leadId: number, request: LeadCallDetailsPatch): ChangedRow =>
  changedRow(httpHelper.patch(`LeadCalls/${leadId}/details`, request, true, SAVE_LIMIT));

export const updateLeadCallTags = (leadId: number, tagIds: readonly number[]): ChangedRow =>
  changedRow(httpHelper.put(`LeadCalls/${leadId}/tags`, { tagIds }, true, SAVE_LIMIT));

export const addLeadCallNote = (leadId: number, note: string): Promise<LeadActivity | undefined> =>
  recordIn(postOnce(`LeadCalls/${leadId}/notes`, { note }, SAVE_LIMIT));

export const addLeadCallActivity = (leadId: number, request: LeadCallActivityInput): ChangedRow =>
  changedRow(postOnce(`LeadCalls/${leadId}/activity`, request, SAVE_LIMIT));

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
  httpHelper.post('LeadCalls/temporary-assign', request, true);

export const removeTemporaryAssignment = (assignmentId: number): Promise<unknown> =>
  httpHelper.delete(`LeadCalls/temporary-assign/${assignmentId}`, undefined, true);
