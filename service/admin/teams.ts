import { signedIn, may, admins, sees } from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, notFound, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { idOrNull, list, num, text } from '../http/values';
import { fullNameOf } from '../shared/fullNameOf';

function readTeam(call: Call) {
  const { body } = call;
  requireFields(body, { name: 'Team name' });
  return {
    name: text(body.name).trim(),
    description: text(body.description),
    isActive: body.isActive !== false,
    leadUserId: idOrNull(body.leadUserId),
    teamReviewers: list(body.teamReviewers).map((row, i) => ({
      id: num(row.id) || i + 1,
      userId: num(row.userId),
      userName: text(row.userName),
    })),
  };
}

function addMember(call: Call) {
  const { body, tables } = call;
  const team = call.own(tables.teams, num(body.teamId));
  const user = call.own(tables.users, num(body.userId));
  const known = tables.members.of(team.id).find((member) => member.userId === user.id);
  const row = {
    teamId: team.id,
    companyId: call.companyId,
    userId: user.id,
    userName: fullNameOf(user),
  };
  return done(known ?? tables.members.add(row));
}

export const teamRoutes: Route[] = [
  get('teams', signedIn, (call) => call.tables.teams.of(call.companyId)),
  post('teams', may('Teams', 'Create', admins), (call) =>
    done(call.tables.teams.add({ ...readTeam(call), companyId: call.companyId })),
  ),
  put('teams', may('Teams', 'Edit', admins), (call) =>
    done(call.tables.teams.update(call.own(call.tables.teams, num(call.body.id)).id, readTeam(call))),
  ),
  get('teams/member/{teamId}', sees('Teams', admins), (call) =>
    call.tables.members.of(call.own(call.tables.teams, call.id('teamId')).id),
  ),
  post('teams/member', may('Teams', 'Create', admins), addMember),
  del('teams/member/{id}', may('Teams', 'Delete', admins), (call) => {
    const member = call.tables.members.get(call.id()) ?? notFound();
    call.own(call.tables.teams, member.teamId);
    deleteRecord(call, 'members', member.id);
    return done();
  }),
];
