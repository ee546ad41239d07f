/*
 * Serves a firm's users: lists for pickers and for the grid, adding, editing and deleting, and
 * handing one user's work to another. Adding and editing go through readUser, which refuses bad
 * input before anything is written. The status and the transfer draw on the same selection of open
 * tasks and schedules, so what is announced is what gets moved. Changes that could cost the firm
 * its last administrator run inside keepAdministrator, and those that alter how somebody signs in
 * or what they may do end their sessions.
 */
import { mayReview } from '@/core/rules/mayReview';
import { signedIn, sees, admins, may } from '../access/access';
import { hashPassword, passwordFault } from '../access/passwords';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, refuse, refuseField, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { flag, list, num, text } from '../http/values';
import { mustName } from '../shared/named';
import { tellAssignees } from '../shared/notify';
import { makeFinder } from '../sheets/makeFinder';
import { fullNameOf } from '../shared/fullNameOf';
import { allowedClients } from '../store/allowedClients';
import type { ScheduleRow, TaskRow } from '../store/rows';
import { rankOf } from './defaultRoles';
import { keepAdministrator } from './keepAdministrator';
import type { Whole } from '../store/owned';
import type { TeamRow, UserRow } from './records';
import { TaskReader } from '../shared/TaskReader';

/**
 * Takes out the fields that must not leave the service, above all the password hash. Everything
 * else is passed on, so a new field of the row is sent to the browser unless it is named here.
 */
function shown({ passwordHash: _, pictureId: __, lastLogin: ___, ...user }: UserRow) {
  return user;
}

/** The lists that pickers read leave out what only the users grid shows. */
const short = ({ id, companyId, userName, fullName }: UserRow) => ({ id, companyId, userName, fullName });

const colleagues = (call: Call) => call.tables.users.of(call.companyId);

/** Finds the colleagues that a sheet names. */
export const makeUserFinder = (call: Call) =>
  makeFinder(colleagues(call), {
    kind: 'user',
    name: fullNameOf,
    code: { called: 'user name', of: ({ userName }) => userName },
  });

/**
 * Builds a complete row from the body, for a new user or for the known one being edited. Fields
 * missing from the body are not carried over from the known row, except the password hash.
 */
function readUser(
  call: Call,
  known?: UserRow,
): Whole<Omit<UserRow, 'id' | 'companyId' | 'pictureId' | 'lastLogin'>> {
  const { body } = call;
  requireFields(body, { userName: 'User name' });
  const userName = text(body.userName).trim();
  // User names are unique across all firms and regardless of case, hence all() instead of the
  // firm's own users. The known user is skipped so that an edit can keep its name.
  const isTaken = call.tables.users
    .all()
    .some((user) => user.id !== known?.id && user.userName.toLowerCase() === userName.toLowerCase());
  if (isTaken) refuseField('userName', 'This user name is taken.');
  const password = text(body.password);
  // A password can be left out if one is stored already or if the user gets no log-in.
  if (!password && !known?.passwordHash && body.hasAccount !== false)
    refuseField('password', 'Please enter a password.');
  const fault = password && passwordFault(password, userName);
  if (fault) refuseField('password', fault);
  const hasRoles = call.isOn('RoleBasedAccessControl');
  const chosen = call.tables.roles.get(num(body.roleId));
  // The lookup goes by id over the roles of all firms, so a role of another firm has to count as
  // none.
  const own = chosen?.companyId === call.companyId ? chosen : undefined;
  if (hasRoles && !own) refuseField('role', 'Please choose a role.');
  // An unknown rank becomes the plain user. With roles switched off, an edit from User to Admin
  // stores no role, while one that leaves the rank alone keeps the role that was sent.
  const role = rankOf(text(body.role)) || 'User';
  // A rank that was given since the firm gave up its roles counts when it takes them up again.
  const roleId = (hasRoles || !known || known.role === role) && own ? own.id : null;
  // Lifting the restriction empties the client list, so putting it back later starts from what the
  // body then names. A new user's rows carry userId 0, as the id is given only when the row is
  // added.
  const isRestricted = flag(body.isClientAccessRestricted);
  return {
    userName,
    fullName: text(body.fullName),
    email: text(body.email),
    phone: text(body.phone),
    role,
    roleId,
    hasAccount: body.hasAccount !== false,
    isClientAccessRestricted: isRestricted,
    userClients: isRestricted
      ? list(body.userClients).map((row, i) => ({
          id: num(row.id) || i + 1,
          userId: known?.id ?? 0,
          clientId: mustName(
            call,
            'clients',
            row.clientId,
            ...(known?.userClients ?? []).map((one) => one.clientId),
          ),
        }))
      : [],
    passwordHash: password ? hashPassword(password) : (known?.passwordHash ?? ''),
  };
}

function create(call: Call) {
  return done(shown(call.tables.users.add({ ...readUser(call), companyId: call.companyId })));
}

function update(call: Call) {
  const user = call.own(call.tables.users, num(call.body.id));
  const change = readUser(call, user);
  // Their windows know rank and role from the sign-in, which outlasts weeks.
  const isOtherRole = change.role !== user.role || change.roleId !== (user.roleId ?? null);
  // Rank and role were compared above while the user still held the old values; after this write
  // there may be no difference left to find.
  keepAdministrator(call, () => call.tables.users.update(user.id, change));
  // A new password, a withdrawn log-in or another rank or role ends the sessions. Other edits,
  // such as a phone number, leave them running.
  if (call.body.password || !change.hasAccount || isOtherRole)
    call.services.sessions.endAllOf(user.id, call.token);
  return done(shown(user));
}

const isFor = ({ defaultAssigneeId, assignees }: ScheduleRow, userId: number) =>
  defaultAssigneeId === userId || assignees.some(({ assigneeId }) => assigneeId === userId);

/** Whom a schedule's tasks go to once one user's place is taken by another. */
function reassign(schedule: ScheduleRow, userId: number, toId: number): Partial<ScheduleRow> {
  // Both users are taken out and the new one is added once, so nobody is listed twice. Handing 4
  // to 7 turns 4, 7, 9 into 9, 7. If neither was listed, the list stays as it is and only the
  // default assignee can change.
  const others = schedule.assignees.filter(({ assigneeId }) => ![userId, toId].includes(assigneeId));
  const isListed = others.length < schedule.assignees.length;
  return {
    defaultAssigneeId: schedule.defaultAssigneeId === userId ? toId : schedule.defaultAssigneeId,
    assignees: isListed ? [...others, { id: 0, assigneeId: toId }] : others,
  };
}

const holds = (task: TaskRow, userId: number) => task.taskAssignees.some((a) => a.assigneeId === userId);

/**
 * Tasks that are done stay with whoever did them. Schedules are taken whether active or not, if
 * the user is the default assignee or is listed.
 */
function assignments(call: Call, userId: number) {
  const { tables } = call;
  const reader = new TaskReader(call);
  return {
    tasks: tables.tasks.of(call.companyId).filter((task) => holds(task, userId) && !reader.isDone(task)),
    schedules: tables.taskSchedules.of(call.companyId).filter((schedule) => isFor(schedule, userId)),
  };
}

function assignmentStatus(call: Call) {
  const { id: userId } = call.own(call.tables.users, call.id());
  const { tasks, schedules } = assignments(call, userId);
  const { leads, members, teams } = call.tables;
  // Somebody who leads a team and is also its member or reviewer counts once for it.
  const isIn = ({ id, leadUserId, teamReviewers }: TeamRow) =>
    leadUserId === userId ||
    teamReviewers?.some((reviewer) => reviewer.userId === userId) ||
    members.of(id).some((member) => member.userId === userId);
  return {
    leadCount: leads.of(call.companyId).filter(({ ownerUserId }) => ownerUserId === userId).length,
    teamCount: teams.of(call.companyId).filter(isIn).length,
    // They are handed on as well, and so counted; what they are about is for those who see the client.
    tasks: tasks.map((task) => ({
      id: task.id,
      title: call.maySeeTask(task) ? task.title : '',
      statusName: call.tables.statuses.get(task.status)?.name ?? '',
      targetDate: task.targetDate,
    })),
    schedules: schedules.map(({ id, taskTitle, period, startDate, endDate, clients }) => ({
      id,
      taskTitle: clients.every(({ clientId }) => call.maySeeClient(clientId)) ? taskTitle : '',
      period,
      startDate,
      endDate,
    })),
  };
}

function remove(call: Call) {
  const user = call.own(call.tables.users, call.queryId());
  if (user.id === call.user.id) refuse('You can not delete yourself.');
  // A review that was for nobody else would wait for good; "All Reviewers" has the id 0.
  const reader = new TaskReader(call);
  // Reviews that name others too are left alone here, and so are finished tasks. This comes before
  // the deletion, while the reviewer rows still name the user.
  for (const task of call.tables.tasks.naming('taskReviewers.reviewerId', user.id))
    if (task.taskReviewers.length === 1 && !reader.isDone(task))
      call.tables.tasks.update(task.id, { taskReviewers: [{ ...task.taskReviewers[0]!, reviewerId: 0 }] });
  keepAdministrator(call, () => deleteRecord(call, 'users', user.id));
  call.services.sessions.endAllOf(user.id);
  return done();
}

/**
 * All refusals come before the first write, so a transfer that is turned down leaves every task
 * and schedule where it was.
 */
function transfer(call: Call) {
  const { tables } = call;
  const from = call.own(tables.users, call.id());
  const to = call.own(tables.users, call.id('toId'));
  if (from.id === to.id) refuse('Please choose two different users.');
  const { tasks, schedules } = assignments(call, from.id);
  // For a user who may see all clients there is no set, and the comparison with false then finds
  // nothing hidden. Tasks without a client are never hidden either.
  const allowed = allowedClients(to);
  const isHidden = ({ clientId }: { clientId: number | null }) =>
    !!clientId && allowed?.has(clientId) === false;
  // A schedule counts once however many of its clients are hidden, and not at all if it is
  // inactive. Two hidden tasks and one such active schedule make 3 in the message.
  const hidden =
    tasks.filter(isHidden).length +
    schedules.filter(({ isActive, clients }) => isActive && clients.some(isHidden)).length;
  if (hidden) refuse(`${fullNameOf(to)} may not see the clients of ${hidden} of these tasks and schedules.`);
  // Kept by position, one list of ids for each task, because the loop below replaces the assignees
  // and the message needs to know who was there before.
  const before = tasks.map((task) => task.taskAssignees.map((a) => a.assigneeId));
  for (const task of tasks) {
    // If the new user is on the task already, the old one's row is dropped, so 4 and 7 become just
    // 7. Otherwise the row changes hands in its place and keeps its other fields, so 4 and 9
    // become 7 and 9.
    const isThere = holds(task, to.id);
    const rows = isThere ? task.taskAssignees.filter((a) => a.assigneeId !== from.id) : task.taskAssignees;
    tables.tasks.update(task.id, {
      taskAssignees: rows.map((a) => (a.assigneeId === from.id ? { ...a, assigneeId: to.id } : a)),
      updatedDate: new Date().toISOString(),
    });
  }
  // Called once with all tasks, which lets the new assignee get a single message with the total.
  tellAssignees(call, tasks, `From ${fullNameOf(from)}`, before);
  schedules.forEach((schedule) =>
    tables.taskSchedules.update(schedule.id, reassign(schedule, from.id, to.id)),
  );
  return { success: true, transferredTasks: tasks.length, transferredSchedules: schedules.length };
}

/**
 * The two lists for pickers are open to everybody signed in and carry only names and ids. The grid
 * and all changes need a permission on users.
 */
export const userRoutes: Route[] = [
  get('company/users', signedIn, (call) => colleagues(call).map(short)),
  get('company/reviewers', signedIn, (call) => colleagues(call).filter(mayReview).map(short)),
  get('user', sees('User', admins), (call) => colleagues(call).map(shown)),
  post('user', may('User', 'Create', admins), create),
  put('user', may('User', 'Edit', admins), update),
  del('user', may('User', 'Delete', admins), remove),
  get('user/{id}/task-assignment-status', sees('User', admins), assignmentStatus),
  post('user/{id}/transfer/{toId}', may('User', 'Edit', admins), transfer),
];
