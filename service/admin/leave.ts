/*
 * Keeps public holidays, leave types and leave requests, and reckons what each team member has
 * taken and carried over. A request is read and checked in one place for adding and for editing,
 * starts as pending, and then changes its status through a decision. Who may decide is worked out
 * afresh from the present users and leads, and the same answer steers the notices, the right to
 * approve and the lead shown in the list. The number of days is reckoned from the dates, whatever
 * the form says.
 */
import { signedIn, may, admins } from '../access/access';
import { LeaveStatus } from '@/core/types/leave';
import { localDateFormat } from '@/core/format/dates';
import { daysInYear, getNumberOfDays } from '@/core/rules/leaveDates';
import { isInTeam, leadOf, managesLeave, mayFileFor, seesLeave } from '../access/mayFileFor';
import { deleteOwn } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { readFormDay, today } from '../http/days';
import { done, refuse, requireFields } from '../http/reply';
import { del, get, patch, post, put, type Route } from '../http/router';
import { flag, num, text } from '../http/values';
import { named } from '../shared/named';
import { fullNameOf } from '../shared/fullNameOf';
import { CATEGORY, notify } from '../shared/notify';
import type { LeaveRequestRow } from './records';

/**
 * Stays text, because days are stored as text and compared by their first four characters.
 */
const yearOf = (call: Call) => call.query('year') ?? String(new Date().getFullYear());

const isSame = (a: string, b: string) => a.toLowerCase() === b.toLowerCase();

/**
 * On a change ownId keeps the record itself out of the search for duplicates; otherwise saving a
 * holiday with its date and name untouched would be refused.
 */
function readHoliday({ body, companyId, tables }: Call, ownId = 0) {
  requireFields(body, { holidayDate: 'Holiday date', reason: 'Reason' });
  const holidayDate = readFormDay(body.holidayDate, 'The holiday date') ?? '';
  const reason = text(body.reason).trim();
  // Two feasts may fall on one day.
  const isTaken = tables.holidays
    .of(companyId)
    .some((one) => one.id !== ownId && one.holidayDate === holidayDate && isSame(one.reason, reason));
  if (isTaken) refuse('This holiday is in the list already.');
  return { holidayDate, reason, isRestricted: flag(body.isRestricted) };
}

function readType({ body, companyId, tables }: Call, ownId = 0) {
  requireFields(body, { type: 'Leave type' });
  const type = text(body.type).trim();
  const [totalPerYear, maxCarryForward] = [num(body.totalPerYear), num(body.maxCarryForward)];
  // The smaller of the two is below zero as soon as one of them is, so 12 with -1 is refused.
  if (Math.min(totalPerYear, maxCarryForward) < 0) refuse('Days of leave can not be negative.');
  if (tables.leaveTypes.of(companyId).some((one) => one.id !== ownId && isSame(one.type, type)))
    refuse('There is a leave type of this name already.');
  return { type, totalPerYear, maxCarryForward };
}

/**
 * Rejected and cancelled leave frees its days for a new request and can not be cancelled again.
 */
const isStanding = ({ status }: LeaveRequestRow) =>
  status === LeaveStatus.Pending || status === LeaveStatus.Approved;

function checkMayFileFor(call: Call, userId: number) {
  if (!mayFileFor(call, userId)) refuse('You may not enter leave for this user.');
}

/**
 * Gives the fields that a new and a changed request share. Status and company are not among them,
 * so an edit leaves both as they are. On an edit before is the stored request, which must not
 * count as overlapping itself.
 */
function readRequest(call: Call, before?: LeaveRequestRow) {
  const { body, tables } = call;
  const user = call.own(tables.users, num(body.userId));
  checkMayFileFor(call, user.id);
  const fromDate = readFormDay(body.fromDate, 'The first day') ?? '';
  const toDate = readFormDay(body.toDate, 'The last day') ?? '';
  const [isStartSecondHalf, isEndFirstHalf] = [flag(body.isStartSecondHalf), flag(body.isEndFirstHalf)];
  const numberOfDays = getNumberOfDays({ fromDate, toDate, isStartSecondHalf, isEndFirstHalf });
  if (numberOfDays <= 0) refuse('Please check the dates.');
  // Two leaves overlap when each begins no later than the other ends: 3 to 5 March and 5 to 6
  // March share the 5th. They still pass if the first ends with the morning of the 5th and the
  // second begins with its afternoon. Comparing the days as text works because the year comes
  // first, then month and day.
  const isTaken = tables.leaveRequests.of(call.companyId).some(
    (other) =>
      other.id !== before?.id &&
      other.userId === user.id &&
      isStanding(other) &&
      other.fromDate <= toDate &&
      other.toDate >= fromDate &&
      // The halves of a day may belong to two leaves.
      !(other.isEndFirstHalf && isStartSecondHalf && other.toDate === fromDate) &&
      !(isEndFirstHalf && other.isStartSecondHalf && toDate === other.fromDate),
  );
  if (isTaken) refuse('There is leave on these days already.');
  return {
    userId: user.id,
    leadUserId: leadOf(call, user.id),
    // A firm may have no leave types.
    leaveTypeId: named(call, 'leaveTypes', body.leaveTypeId, before?.leaveTypeId) ?? 0,
    fromDate,
    toDate,
    isStartSecondHalf,
    isEndFirstHalf,
    numberOfDays,
    reason: text(body.reason),
  };
}

function edit(call: Call) {
  const request = call.own(call.tables.leaveRequests, num(call.body.id));
  // Checks the user whom the stored request belongs to; readRequest checks the one named in the
  // body. Without this first check somebody could take over a colleague's request by sending it
  // with their own id.
  checkMayFileFor(call, request.userId);
  // Otherwise the dates could be moved after the approval, and days would count as approved that
  // nobody decided on.
  if (request.status !== LeaveStatus.Pending) refuse('This request has been decided already.');
  return done(call.tables.leaveRequests.update(request.id, readRequest(call, request)));
}

/** Whoever leads the employee now, whoever did when leave was asked for; without a lead the administrators. */
function decidersOn(call: Call, { userId }: LeaveRequestRow): number[] {
  const lead = leadOf(call, userId);
  const managers = call.tables.users
    .of(call.companyId)
    .filter((user) => managesLeave(call, user))
    .map(({ id }) => id);
  const others = managers.filter((id) => id !== userId);
  // With lead 7 and managers 2 and 3 the answer is 7 alone, or 7, 2, 3 while LMSAdminApprove is
  // on.
  if (lead) return call.isOn('LMSAdminApprove') ? [lead, ...others] : [lead];
  // Employees decide on their own leave only if nobody else manages leave; without this way out
  // their request would wait for ever.
  return others.length ? others : managers;
}

const isDecider = (call: Call, request: LeaveRequestRow) => decidersOn(call, request).includes(call.user.id);

function tell(call: Call, userIds: number[], what: string, { fromDate, toDate }: LeaveRequestRow) {
  // The set drops the second date when both are equal, so leave of one day shows a single date.
  const days = [...new Set([fromDate, toDate])].map(localDateFormat).join(' – ');
  notify(call, userIds, {
    title: `${what}: ${days}`,
    actionLink: '/leave-calendar',
    category: CATEGORY.leave,
  });
}

function add(call: Call) {
  const values = { ...readRequest(call), companyId: call.companyId, status: LeaveStatus.Pending };
  const request = call.tables.leaveRequests.add(values);
  // readRequest has just found this user, so the row is there.
  const name = fullNameOf(call.tables.users.get(request.userId)!);
  tell(call, decidersOn(call, request), `${name} asks for leave`, request);
  return done(request);
}

function decide(call: Call) {
  const { leaveRequests } = call.tables;
  const request = call.own(leaveRequests, num(call.body.id));
  const status = num(call.body.status);
  const isCancelled = status === LeaveStatus.Cancelled;
  // Cancelling has rules of its own: whoever manages leave may cancel any standing request,
  // approved ones too, while employees may cancel only their own and no later than its first day.
  if (isCancelled) {
    const isOwn = request.userId === call.user.id;
    if (!managesLeave(call) && !(isOwn && request.fromDate >= today()))
      refuse('You may not cancel this leave.');
    if (!isStanding(request)) refuse('This leave has been rejected or cancelled already.');
  } else {
    if (!isDecider(call, request)) refuse('You may not decide on this request.');
    if (request.status !== LeaveStatus.Pending) refuse('This request has been decided already.');
  }
  leaveRequests.update(request.id, { status });
  const answer = status === LeaveStatus.Approved ? 'approved' : 'rejected';
  tell(call, [request.userId], `Leave ${isCancelled ? 'cancelled' : answer}`, request);
  return done();
}

/**
 * Takes leave that touches the year at all: from 2030-12-30 to 2031-01-02 it belongs to 2030 and
 * to 2031. That is why daysOf hands the year on when it adds up the days.
 */
const inYear = (call: Call, year = yearOf(call)) =>
  call.tables.leaveRequests
    .of(call.companyId)
    .filter(({ fromDate, toDate }) => fromDate.slice(0, 4) <= year && toDate.slice(0, 4) >= year);

function withUser(call: Call, request: LeaveRequestRow) {
  const user = call.tables.users.recall(request.userId);
  // On an open request the lead is worked out for the reader, so several administrators each see
  // it as waiting for themselves. A decided one shows the lead that was stored with it.
  const isOpen = request.status === LeaveStatus.Pending;
  return {
    ...request,
    ...(isOpen && { leadUserId: isDecider(call, request) ? call.user.id : leadOf(call, request.userId) }),
    user: user && { fullName: user.fullName, userName: user.userName },
  };
}

const approvedIn = (call: Call, year?: string) =>
  inYear(call, year).filter(({ status }) => status === LeaveStatus.Approved);

const daysOf = (requests: LeaveRequestRow[], year: number) =>
  requests.reduce((sum, request) => sum + daysInYear(request, year), 0);

/** What was left over of each type in the year before, as far as the type lets it be taken along. */
function carriedForward(call: Call, requests: LeaveRequestRow[], year: number) {
  return call.tables.leaveTypes.of(call.companyId).reduce((sum, { id, totalPerYear, maxCarryForward }) => {
    const taken = daysOf(
      requests.filter(({ leaveTypeId }) => leaveTypeId === id),
      year,
    );
    // With 12 days a year and at most 5 to carry, 9 taken leave 3, 4 taken leave 8 and so 5, and
    // 14 taken give 0. The floor at zero keeps an overdrawn type from eating up what is left of
    // another.
    return sum + Math.max(0, Math.min(num(maxCarryForward), num(totalPerYear) - taken));
  }, 0);
}

function team(call: Call) {
  const { tables } = call;
  const requests = approvedIn(call);
  const year = Number(yearOf(call));
  // For 2031 the carry comes from the approved leave of 2030 alone; what was carried into 2030
  // itself is not added.
  const before = approvedIn(call, String(year - 1));
  return tables.users
    .of(call.companyId)
    .filter((member) => isInTeam(call, member.id))
    .map((member) => ({
      userId: member.id,
      fullName: fullNameOf(member),
      userName: member.userName,
      leadUserId: leadOf(call, member.id),
      taken: daysOf(
        requests.filter(({ userId }) => userId === member.id),
        year,
      ),
      carryForwarded: carriedForward(
        call,
        before.filter(({ userId }) => userId === member.id),
        year - 1,
      ),
    }));
}

/**
 * The routes for requests share one right, which only opens leave as such. Whose request may be
 * entered, changed or decided on is checked in the handlers, so a new route here has to do that
 * too.
 */
export const leaveRoutes: Route[] = [
  get('publicholidays', signedIn, (call) =>
    call.tables.holidays
      .of(call.companyId)
      .filter(({ holidayDate }) => holidayDate.startsWith(yearOf(call)))
      .sort((a, b) => a.holidayDate.localeCompare(b.holidayDate)),
  ),
  post('publicholidays', may('LeaveSettings', 'Create', admins), (call) =>
    done(call.tables.holidays.add({ ...readHoliday(call), companyId: call.companyId })),
  ),
  put('publicholidays', may('LeaveSettings', 'Edit', admins), (call) => {
    const { id } = call.own(call.tables.holidays, num(call.body.id));
    return done(call.tables.holidays.update(id, readHoliday(call, id)));
  }),
  del('publicholidays/{id}', may('LeaveSettings', 'Delete', admins), deleteOwn('holidays')),
  get('leavetypes', signedIn, (call) => call.tables.leaveTypes.of(call.companyId)),
  post('leavetypes', may('LeaveSettings', 'Create', admins), (call) =>
    done(call.tables.leaveTypes.add({ ...readType(call), companyId: call.companyId })),
  ),
  put('leavetypes', may('LeaveSettings', 'Edit', admins), (call) => {
    const { id } = call.own(call.tables.leaveTypes, num(call.body.id));
    return done(call.tables.leaveTypes.update(id, readType(call, id)));
  }),
  del('leavetypes/{id}', may('LeaveSettings', 'Delete', admins), deleteOwn('leaveTypes')),
  get('leaverequests', seesLeave, (call) => inYear(call).map((request) => withUser(call, request))),
  get('leaverequests/team', seesLeave, team),
  post('leaverequests', seesLeave, add),
  put('leaverequests', seesLeave, edit),
  patch('leaverequests', seesLeave, decide),
];
