import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce, holdsEntered } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import { getUserCompanyId } from '../session/loginStore';
import type { EditedTeam, Team, TeamMembership } from '../types/team';

export const getAllTeams = (companyId: number | undefined): HttpReply<Team[]> =>
  listOf(httpHelper.get(`Teams?companyId=${companyId}`));

export const getTeamSearch = getAllTeams;

/** The replies' bodies may be anything here; `wasAccepted` tells a refusal. */
export const saveTeam = (team: EditedTeam): HttpReply<ApiEnvelope> =>
  createOnce<EditedTeam>(team, {
    send: () => httpHelper.post('Teams', team, true),
    find: async () => {
      const known = (await getAllTeams(getUserCompanyId()))?.data;
      return (
        known &&
        (known.findLast(holdsEntered<EditedTeam>(team, ['name', 'description', 'leadUserId'])) ?? null)
      );
    },
  });

export const editTeam = (team: EditedTeam): HttpReply<ApiEnvelope> => httpHelper.put('Teams', team);

export const getTeamMembers = (teamId: number): HttpReply<TeamMembership[]> =>
  listOf(httpHelper.get(`Teams/Member/${teamId}`));

/** The user as the select gives it. */
type NewMember = Omit<TeamMembership, 'id' | 'companyId' | 'userId'> & {
  companyId: number | undefined;
  userId: number | string;
};

export const saveTeamMember = (member: NewMember): HttpReply<ApiEnvelope> =>
  createOnce<TeamMembership>(member, {
    send: () => httpHelper.post('Teams/Member', member, true),
    find: async () => {
      const known = (await getTeamMembers(member.teamId))?.data;
      return known && (known.find(({ userId }) => userId === Number(member.userId)) ?? null);
    },
  });

/** Takes the id of the membership, not of the user. */
export const deleteTeamMember = (id: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`Teams/Member/${id}`);
