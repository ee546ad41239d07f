import type { TaskBoardPermission } from '@/core/types/taskBoardPermission';
import { isRegular } from '../access/access';
import type { Call } from '../http/call';
import type { TaskRow } from '../store/rows';
import type { TaskReader } from './TaskReader';

/** How much of the firm's tasks the user sees on the task views: the own ones, those of the own teams too, or all. */
export function taskScope(call: Call, reader: TaskReader) {
  const { companyId, tables, user } = call;
  const chosen = tables.employeeSettings.of(user.id)[0]?.taskBoardPermission;
  const byRank = user.role === 'Admin' ? 3 : isRegular(user) ? 1 : 2;
  const permission = (chosen ?? byRank) as TaskBoardPermission;
  const team = tables.teams
    .of(companyId)
    .filter((t) => t.leadUserId === user.id || tables.members.of(t.id).some((m) => m.userId === user.id))
    .map((t) => t.id);
  const isInTeam = (task: TaskRow) => team.includes(reader.teamOf(task)?.id ?? 0);
  const members = new Set(team.flatMap((id) => tables.members.of(id).map(({ userId }) => userId)));
  return {
    permission,
    team,
    isInTeam,
    isListed: (task: TaskRow) =>
      permission === 3 ||
      call.isOwnTask(task) ||
      // Also where they help another team, whose task it is.
      (permission === 2 && task.taskAssignees.some(({ assigneeId }) => members.has(assigneeId))),
  };
}

/** The tasks of the task views; what is opened by its link, chosen for something or reported stays whole. */
export function listedTasks(call: Call, reader: TaskReader): TaskRow[] {
  const { permission, isListed } = taskScope(call, reader);
  return permission === 3 ? reader.visible() : reader.visible().filter(isListed);
}
