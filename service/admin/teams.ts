/*
 * Serves the teams of a firm and the members in them. Creating and editing share one reader that
 * turns the body into a whole team row, while members are rows of their own that point to a team.
 * Requests that name a team look it up through call.own before they read or change anything under
 * it.
 */
import { signedIn, may, admins, sees } from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, notFound, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { list, num, text } from '../http/values';
import { mustName, named } from '../shared/named';
import type { Whole } from '../store/owned';
import type { TeamRow } from './records';
import { fullNameOf } from '../shared/fullNameOf';

/**
 * An edit passes the team as it stands, so that the user ids already on it go along to the name
 * checks. A team counts as active unless the body says false, and a reviewer sent without an id is
 * numbered by place, the first one 1.
 */
function readTeam(call: Call, before?: TeamRow): Whole<Omit<TeamRow, 'id' | 'companyId'>> {
  const { body } = call;
  requireFields(body, { name: 'Team name' });
  return {
    name: text(body.name).trim(),
    description: text(body.description),
    isActive: body.isActive !== false,
    leadUserId: named(call, 'users', body.leadUserId, before?.leadUserId),
    teamReviewers: list(body.teamReviewers).map((row, i) => ({
      id: num(row.id) || i + 1,
      userId: mustName(call, 'users', row.userId, ...(before?.teamReviewers ?? []).map((one) => one.userId)),
      userName: text(row.userName),
    })),
  };
}

function addMember(call: Call) {
  const { body, tables } = call;
  const team = call.own(tables.teams, num(body.teamId));
  const user = call.own(tables.users, num(body.userId));
  // Adding somebody twice answers with the row that is there already, so a repeated request makes
  // no second member.
  const known = tables.members.of(team.id).find((member) => member.userId === user.id);
  const row = {
    teamId: team.id,
    companyId: call.companyId,
    userId: user.id,
    userName: fullNameOf(user),
  };
  return done(known ?? tables.members.add(row));
}

/**
 * Any signed-in user may list the teams, but listing members takes the right to see them. Members
 * whose user is gone are left out.
 */
export const teamRoutes: Route[] = [
  get('teams', signedIn, (call) => call.tables.teams.of(call.companyId)),
  post('teams', may('Teams', 'Create', admins), (call) =>
    done(call.tables.teams.add({ ...readTeam(call), companyId: call.companyId })),
  ),
  put('teams', may('Teams', 'Edit', admins), (call) => {
    const team = call.own(call.tables.teams, num(call.body.id));
    return done(call.tables.teams.update(team.id, readTeam(call, team)));
  }),
  get('teams/member/{teamId}', sees('Teams', admins), (call) =>
    call.tables.members
      .of(call.own(call.tables.teams, call.id('teamId')).id)
      .filter(({ userId }) => call.tables.users.get(userId)),
  ),
  post('teams/member', may('Teams', 'Create', admins), addMember),
  del('teams/member/{id}', may('Teams', 'Delete', admins), (call) => {
    // A member is found by id alone, so the check of its team on the next line has to come before
    // the deletion.
    const member = call.tables.members.get(call.id()) ?? notFound();
    call.own(call.tables.teams, member.teamId);
    deleteRecord(call, 'members', member.id);
    return done();
  }),
];
