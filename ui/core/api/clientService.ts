/*
 * Covers a company's clients, their groups and the figures of the client dashboard. Replies that
 * carry lists go through `listOf` and the dashboard's single records through `recordOf`. Creating
 * a client and switching its status take special routes through `createOnce` and
 * `putUntilAnswered`, whereas editing and deleting are plain requests.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce, putUntilAnswered } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { inTurn } from '../http/inTurn';
import { listOf, recordOf } from '../http/promised';
import type { Client } from '../types/client';
import type { ClientDashboardOverview, ClientRevenue } from '../types/clientDashboard';
import type { ClientGroup } from '../types/clientGroup';
import type { TaskListEntry } from '../types/taskListEntry';
import type { Unsaved } from '../types/unsaved';

export const getAllClients = (companyId: number | undefined): HttpReply<Client[]> =>
  listOf(httpHelper.get(`Clients?companyId=${companyId}`));

export const getClientSearch = (companyId: number | undefined, showInactive = false): HttpReply<Client[]> =>
  listOf(httpHelper.get(`Clients?companyId=${companyId}&showInactive=${showInactive}`));

/** The inactive ones too: for a save over the newest record, which a colleague may have switched off meanwhile. */
export async function getEveryClient(companyId: number | undefined): HttpReply<Client[]> {
  // Both reads start together, and a rejection of either one rejects the whole call.
  const [active, inactive] = await Promise.all([
    getClientSearch(companyId),
    getClientSearch(companyId, true),
  ]);
  // If either reply is missing the result is undefined, not half a list. Three active and two
  // inactive clients give five, the active ones first; duplicates are not removed, so the two
  // reads must not overlap. The remaining fields of the reply are those of the active read.
  return active && inactive && { ...active, data: [...active.data, ...inactive.data] };
}

export const saveClient = (client: Unsaved<Client>, requestId: string): HttpReply<ApiEnvelope<Client>> =>
  createOnce('clients', client, requestId);

/**
 * The client's id has to be in the body, as the path does not name it.
 */
export const editClient = (client: Client): HttpReply<ApiEnvelope<Client>> =>
  httpHelper.put('clients', client);

/**
 * Changes to one client share a key, such as "client 5", while another client has its own. The
 * body states the wanted value instead of a toggle, so a repeated request asks for the same
 * result.
 */
export const updateClientStatus = (id: number, isActive: boolean): HttpReply<ApiEnvelope> =>
  inTurn(`client ${id}`, () => putUntilAnswered(`clients/${id}/status`, { isActive }));

export const deleteClient = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`clients/${id}`);

/** The groups of a company; `clientGroupService` reads those of the signed-in user's own. */
export const getClientGroups = (companyId: number | undefined): HttpReply<ClientGroup[]> =>
  listOf(httpHelper.get(`ClientGroups?companyId=${companyId}`));

export const getClientDashboardOverview = (clientId: number): HttpReply<ClientDashboardOverview> =>
  recordOf(httpHelper.get(`ClientDashboard/${clientId}/overview`));

export const getClientDashboardRevenue = (clientId: number): HttpReply<ClientRevenue> =>
  recordOf(httpHelper.get(`ClientDashboard/${clientId}/revenue`));

export const getClientDashboardTasks = (clientId: number): HttpReply<TaskListEntry[]> =>
  listOf(httpHelper.get(`ClientDashboard/${clientId}/tasks`));
