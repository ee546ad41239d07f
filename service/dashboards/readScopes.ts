import type { TaskBoardPermission } from '@/core/types/taskBoardPermission';
import type { Call } from '../http/call';
import type { TaskRow } from '../store/rows';
import type { TaskReader } from '../shared/TaskReader';

/** The caller's tasks, those of the caller's teams, and all; with how far the caller may see. */
export function readScopes(call: Call, reader: TaskReader) {
  const { tables, user } = call;
  const allTeams = tables.teams.of(call.companyId);
  const chosen = tables.employeeSettings.of(user.id)[0]?.taskBoardPermission;
  const byRank = user.role === 'Admin' ? 3 : user.role === 'Supervisor' ? 2 : 1;
  const permission = (chosen ?? byRank) as TaskBoardPermission;
  const team = allTeams
    .filter((t) => t.leadUserId === user.id || tables.members.of(t.id).some((m) => m.userId === user.id))
    .map((t) => t.id);
  const tasks = reader.visible();
  const isMine = (task: TaskRow) => task.taskAssignees.some((a) => a.assigneeId === user.id);
  const waitsForMe = (task: TaskRow) =>
    reader.masterOf(task) === 4 && task.taskReviewers.some((r) => r.reviewerId === user.id);
  const inTeam = (task: TaskRow) => permission === 3 || team.includes(reader.teamOf(task)?.id ?? 0);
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
