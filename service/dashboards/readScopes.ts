import type { Call } from '../http/call';
import type { TaskRow } from '../store/rows';
import type { TaskReader } from '../shared/TaskReader';
import { taskScope } from '../shared/taskScope';

/** The caller's tasks, those of the caller's teams, and all; with how far the caller may see. */
export function readScopes(call: Call, reader: TaskReader) {
  const { companyId, tables, user } = call;
  const allTeams = tables.teams.of(companyId);
  const { permission, team, isInTeam } = taskScope(call, reader);
  const tasks = reader.visible();
  const isMine = (task: TaskRow) => task.taskAssignees.some((a) => a.assigneeId === user.id);
  const waitsForMe = (task: TaskRow) =>
    reader.masterOf(task) === 4 && task.taskReviewers.some((r) => r.reviewerId === user.id);
  const inTeam = (task: TaskRow) => permission === 3 || isInTeam(task);
  return {
    permission,
    team,
    assigned: tasks.filter(isMine),
    my: tasks.filter((task) => isMine(task) || waitsForMe(task)),
    review: tasks.filter(waitsForMe),
    teams: permission > 1 ? tasks.filter((task) => reader.teamOf(task) && inTeam(task)) : [],
    all: permission === 3 ? tasks : [],
    teamList: permission === 3 ? allTeams : allTeams.filter((t) => team.includes(t.id)),
  };
}
