/*
 * Goes once through the visible tasks and puts each into the lists where it belongs, so that the
 * callers of readScopes share one rule for who sees what. A task may land in several lists. The
 * permission decides at the end which of them are filled.
 */
import type { Call } from '../http/call';
import type { TaskRow } from '../store/rows';
import { PENDING_REVIEW, type TaskReader } from '../shared/TaskReader';
import { taskScope } from '../shared/taskScope';

/** The caller's tasks, those of the caller's teams, and all; with how far the caller may see. */
export function readScopes(
  call: Call,
  reader: TaskReader,
  isWanted: (task: TaskRow) => boolean = () => true,
) {
  const { companyId, tables, user } = call;
  const allTeams = tables.teams.of(companyId);
  const { permission, team, isInTeam } = taskScope(call, reader);
  const tasks: TaskRow[] = [];
  const assigned: TaskRow[] = [];
  const my: TaskRow[] = [];
  const review: TaskRow[] = [];
  const teams: TaskRow[] = [];
  for (const task of reader.visible()) {
    if (!isWanted(task)) continue;
    tasks.push(task);
    const isAssigned = task.taskAssignees.some((a) => a.assigneeId === user.id);
    const isMine = task.taskAssignees.some((a) => call.isMe(a.assigneeId));
    const waitsForMe =
      task.taskReviewers.some((r) => call.isReviewer(r.reviewerId)) &&
      reader.masterOf(task) === PENDING_REVIEW;
    // Nobody's own score counts what all were asked for.
    if (isAssigned) assigned.push(task);
    // One test for both reasons, so a task that is assigned to the caller and also waits for the
    // caller's review is listed once.
    if (isMine || waitsForMe) my.push(task);
    if (waitsForMe) review.push(task);
    // Rank 2 gets the tasks of its own teams, rank 3 those of any team; a task without a team is
    // in neither.
    if (permission > 1 && reader.teamOf(task) && (permission === 3 || isInTeam(task))) teams.push(task);
  }
  return {
    permission,
    team,
    assigned,
    my,
    review,
    teams,
    all: permission === 3 ? tasks : [],
    teamList: permission === 3 ? allTeams : allTeams.filter((t) => team.includes(t.id)),
  };
}
