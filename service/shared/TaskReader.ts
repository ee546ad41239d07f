/*
 * Joins stored task rows with names, team, status, tags and fees from the tables of one call,
 * giving either the line of a list or the full detail record. The constructor settles once what
 * the caller may see of fees and comments, and the lookups for single fields then serve both
 * shapes. Rows handed to these shapes are taken as given, so whoever calls must have picked them
 * by the caller's rights, as the visible list does.
 */
import type { Task, TaskAssignee, TaskReviewer } from '@/core/types/task';
import type { TaskFee } from '@/core/types/taskFee';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskTag } from '@/core/types/taskTag';
import { everybody, isAdmitted, sees } from '../access/access';
import type { Call } from '../http/call';
import { daysBetween, today } from '../http/days';
import { fullNameOf } from './fullNameOf';
import type { Whole } from '../store/owned';
import type { FeeRow, TaskRow } from '../store/rows';

/** What the firm's own statuses stand for, by their `masterId`. */
export const DONE = 3;
export const PENDING_REVIEW = 4;

/** Turns stored tasks into what the client reads. */
export class TaskReader {
  /**
   * Team by user id, filled when a team is first asked for. It is not refreshed, so a reader
   * should not outlive a change of teams or members.
   */
  private teams: Map<number, { id: number; name: string }> | undefined;

  /**
   * Without the right, a list line still carries the field, with an empty fee list or a comment
   * count of 0, so its shape is the same for everybody.
   */
  private seesFees: boolean;
  private seesComments: boolean;

  constructor(private call: Call) {
    this.seesComments = isAdmitted(call, sees('TaskComment', everybody));
    this.seesFees = isAdmitted(call, sees('TaskPayments', everybody));
  }

  /** The tasks that the caller may see. */
  visible(): TaskRow[] {
    const tasks = this.call.tables.tasks.of(this.call.companyId);
    // When onlyClients is not set the caller has no client restriction, and the whole list of the
    // firm goes through unfiltered.
    return this.call.onlyClients ? tasks.filter((task) => this.call.maySeeTask(task)) : tasks;
  }

  masterOf(task: TaskRow): number {
    // Firms name their own statuses, so rules compare the masterId behind them. A status that is
    // not found counts as 1, that is as new and never as done.
    return this.call.tables.statuses.get(task.status)?.masterId ?? 1;
  }
  isDone(task: TaskRow) {
    return this.masterOf(task) === DONE;
  }

  /** A task belongs to the team of its first assignee. */
  teamOf(task: TaskRow): { id: number; name: string } | undefined {
    if (!this.teams) {
      this.teams = new Map();
      const { tables, companyId } = this.call;
      // The first team found keeps a user: if team A has members 5 and 7 and team B has 7, user 7
      // belongs to A. The order of the teams therefore decides.
      for (const team of tables.teams.of(companyId))
        for (const member of tables.members.of(team.id))
          if (!this.teams.has(member.userId)) this.teams.set(member.userId, team);
    }
    return this.teams.get(task.taskAssignees[0]?.assigneeId ?? 0);
  }

  nameOf(userId: number | undefined): string {
    // The id 0 means everybody and is no single person, so it is answered before the lookup.
    if (userId === 0) return 'All Users';
    const user = this.colleague(userId);
    return user ? fullNameOf(user) : '';
  }
  private loginOf(userId: number) {
    return userId === 0 ? 'All Users' : (this.colleague(userId)?.userName ?? '');
  }
  /** Tasks may name anybody's id, also one of another firm; of a deleted user the name stays. */
  private colleague(userId: number | undefined) {
    const user = this.call.tables.users.recall(userId ?? -1);
    // A user of another firm is treated like an unknown one, so the name and the login come out as
    // empty text.
    return user?.companyId === this.call.companyId ? user : undefined;
  }
  assignees(task: Pick<TaskRow, 'taskAssignees'>): TaskAssignee[] {
    return task.taskAssignees.map((row) => ({
      ...row,
      assigneeName: this.nameOf(row.assigneeId),
      assigneeUserName: this.loginOf(row.assigneeId),
    }));
  }
  reviewers(task: TaskRow): TaskReviewer[] {
    // An id of 0 is caught here because nameOf would call it "All Users", which is wrong for
    // reviewers.
    return task.taskReviewers.map((row) => ({
      ...row,
      reviewerName: row.reviewerId ? this.nameOf(row.reviewerId) : 'All Reviewers',
      reviewerUserName: row.reviewerId ? this.loginOf(row.reviewerId) : 'All Reviewers',
    }));
  }
  tags(task: TaskRow): TaskTag[] {
    // Ids whose tag is not found are dropped, so the result may be shorter than tagIds.
    return task.tagIds.map((id) => this.call.tables.tags.get(id)).filter((tag) => !!tag);
  }
  fee(row: FeeRow): TaskFee {
    // Takes the three bookkeeping fields out of what is sent; the payments are looked up by the id
    // of the fee.
    const { companyId: _, createdBy: __, createdDate: ___, ...fee } = row;
    return { ...fee, payments: this.call.tables.payments.of(row.id) };
  }

  /** One line of a list. */
  entry(task: TaskRow): Whole<TaskListEntry> {
    const { tables } = this.call;
    const client = tables.clients.get(task.clientId ?? 0);
    const status = tables.statuses.get(task.status);
    const team = this.teamOf(task);
    // Signed: 3 gives "Due in 3 days", -1 gives "Overdue by 1 day", and null means there is no
    // target date. For a finished task the number stays, but the text says "Completed" whatever
    // the date.
    const days = task.targetDate ? daysBetween(today(), task.targetDate) : null;
    return {
      id: task.id,
      title: task.title,
      clientId: task.clientId,
      clientName: client?.name ?? '',
      projectId: task.projectId,
      projectName: tables.projects.get(task.projectId ?? 0)?.name ?? '',
      statusId: task.status,
      status: status?.name ?? '',
      statusColor: status?.colorCode ?? '',
      priorityId: task.priorityId,
      priority: tables.priorities.get(task.priorityId)?.name ?? '',
      startDate: task.startDate,
      targetDate: task.targetDate,
      completedDate: task.completedDate,
      createdDate: task.createdDate,
      createdBy: task.createdBy,
      completedMinutes: task.completedMinutes,
      remainingMinutes: task.remainingMinutes,
      days,
      due: status?.masterId === DONE ? 'Completed' : dueText(days),
      isBillable: task.isBillable,
      invoiceStatusId: task.invoiceStatusId,
      teamId: team?.id ?? null,
      teamName: team?.name ?? '',
      contactPersonName: client?.contactPersonName ?? '',
      parentTaskId: task.parentTaskId,
      commentsCount: this.seesComments ? tables.comments.countOf(task.id) : 0,
      tags: this.tags(task),
      taskFee: this.seesFees ? tables.fees.of(task.id).map((fee) => this.fee(fee)) : [],
      taskAssignees: this.assignees(task),
      taskReviewers: this.reviewers(task),
    };
  }

  /** The whole record, as the task detail reads it. */
  task(row: TaskRow): Task {
    // Leaves out two fields that the detail does not carry. What follows the spread replaces
    // stored values, so adminNote must stay below it, or everybody would read the note meant for
    // admins.
    const { tagIds: _, constraintValues: __, ...task } = row;
    return {
      ...task,
      adminNote: this.call.user.role === 'Admin' ? row.adminNote : '',
      taskAssignees: this.assignees(row),
      taskReviewers: this.reviewers(row),
      childTasks: this.call.tables.tasks
        .naming('parentTaskId', row.id)
        .filter((t) => this.call.maySeeTask(t))
        .map((t) => ({
          id: t.id,
          title: t.title,
          status: t.status,
          targetDate: t.targetDate,
          isDeleted: false,
        })),
    };
  }
}

function dueText(days: number | null): string {
  // Must come first: null would pass the test for 0 and end as "Overdue by 0 days".
  if (days === null) return '';
  if (days === 0) return 'Due today';
  const count = Math.abs(days) === 1 ? '1 day' : `${Math.abs(days)} days`;
  return days > 0 ? `Due in ${count}` : `Overdue by ${count}`;
}
