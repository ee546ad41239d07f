/*
 * Spreads a firm's users evenly over its teams and stores each team before its members, whose rows
 * need the team's id.
 */
import type { Tables } from '../store/Database';
import { fullNameOf } from '../shared/fullNameOf';
import type { UserRow } from '../admin/records';

/** Each team gets its share of the staff; its first supervisor leads it. */
export function addTeams(tables: Tables, companyId: number, users: UserRow[], names: string[]) {
  return names.map((name, t) => {
    const members = users.filter((_, i) => i % names.length === t);
    // A team made up of plain users is led by the firm's first user, who may belong to another
    // team, so `users` must not be empty.
    const lead = members.find((user) => user.role !== 'User') ?? users[0]!;
    const team = tables.teams.add({
      companyId,
      name,
      description: '',
      isActive: true,
      leadUserId: lead.id,
      teamReviewers: [{ id: t + 1, userId: lead.id, userName: fullNameOf(lead) }],
    });
    for (const user of members)
      tables.members.add({
        teamId: team.id,
        companyId,
        userId: user.id,
        userName: fullNameOf(user),
      });
    return team;
  });
}
