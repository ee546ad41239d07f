import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { EditedTeam, Team, TeamMembership } from '../types/team';

export const getAllTeams = (companyId: number | undefined): HttpReply<Team[]> =>
  listOf(httpHelper.get(`Teams?companyId=${companyId}`));

export const getTeamSearch = getAllTeams;

/** The replies' bodies may be anything here; `wasAccepted` tells a refusal. */
export const saveTeam = (team: EditedTeam, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('Teams', team, requestId);

export const editTeam = (team: EditedTeam): HttpReply<ApiEnvelope> => httpHelper.put('Teams', team);

export const getTeamMembers = (teamId: number): HttpReply<TeamMembership[]> =>
  listOf(httpHelper.get(`Teams/Member/${teamId}`));

/** The user as the select gives it. */
type NewMember = Omit<TeamMembership, 'id' | 'companyId' | 'userId'> & {
  companyId: number | undefined;
  userId: number | string;
};

export const saveTeamMember = (member: NewMember, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('Teams/Member', member, requestId);

/** Takes the id of the membership, not of the user. */
export const deleteTeamMember = (id: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`Teams/Member/${id}`);
