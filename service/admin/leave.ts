import { LeaveStatus } from '@/core/types/leave';
import { mayManage, needManage } from '../access/mayManage';
import type { Call } from '../http/call';
import { done, refuse, requireFields } from '../http/reply';
import { del, get, patch, post, put, type Route } from '../http/router';
import { flag, num, text } from '../http/values';
import { fullNameOf } from '../store/fullNameOf';
import type { LeaveRequestRow } from './records';

const yearOf = (call: Call) => call.query('year') ?? String(new Date().getFullYear());
const today = () => new Date().toLocaleDateString('sv');

const leadOf = (call: Call, userId: number) => call.tables.employeeSettings.of(userId)[0]?.leadUserId ?? null;

function readHoliday({ body }: Call) {
  requireFields(body, { holidayDate: 'Holiday date', reason: 'Reason' });
  return {
    holidayDate: text(body.holidayDate).slice(0, 10),
    reason: text(body.reason).trim(),
    isRestricted: flag(body.isRestricted),
  };
}

function readType({ body }: Call) {
  requireFields(body, { type: 'Leave type' });
  return {
    type: text(body.type).trim(),
    totalPerYear: num(body.totalPerYear),
    maxCarryForward: num(body.maxCarryForward),
  };
}

const removeType = (call: Call) => {
  needManage(call, 'LeaveSettings', 'Delete');
  const { id } = call.own(call.tables.leaveTypes, call.id());
  if (call.tables.leaveRequests.of(call.companyId).some((request) => request.leaveTypeId === id))
    refuse('There are leave requests of this type.');
  call.tables.leaveTypes.remove(id);
  return done();
};

const isAdmin = (call: Call) => mayManage(call, 'LeaveSettings', 'Edit');

function mayFileFor(call: Call, userId: number) {
  const isSupervisor = call.user.role === 'Supervisor' && call.isOn('AllowSupervisorsToMarkLeave');
  return userId === call.user.id || leadOf(call, userId) === call.user.id || isAdmin(call) || isSupervisor;
}

function readRequest(call: Call, ownId = 0) {
  const { body, tables } = call;
  const user = call.own(tables.users, num(body.userId));
  if (!mayFileFor(call, user.id)) refuse('You may not enter leave for this user.');
  const [fromDate, toDate] = [text(body.fromDate).slice(0, 10), text(body.toDate).slice(0, 10)];
  const numberOfDays = num(body.numberOfDays);
  if (!fromDate || toDate < fromDate || !(numberOfDays > 0)) refuse('Please check the dates.');
  const isTaken = tables.leaveRequests
    .of(call.companyId)
    .some(
      (other) =>
        other.id !== ownId &&
        other.userId === user.id &&
        [LeaveStatus.Pending, LeaveStatus.Approved].some((status) => status === other.status) &&
        other.fromDate <= toDate &&
        other.toDate >= fromDate,
    );
  if (isTaken) refuse('There is leave on these days already.');
  return {
    userId: user.id,
    leadUserId: leadOf(call, user.id),
    leaveTypeId: call.own(tables.leaveTypes, num(body.leaveTypeId)).id,
    fromDate,
    toDate,
    isStartSecondHalf: flag(body.isStartSecondHalf),
    isEndFirstHalf: flag(body.isEndFirstHalf),
    numberOfDays,
    reason: text(body.reason),
  };
}

function edit(call: Call) {
  const request = call.own(call.tables.leaveRequests, num(call.body.id));
  if (request.status !== LeaveStatus.Pending) refuse('This request has been decided already.');
  return done(call.tables.leaveRequests.update(request.id, readRequest(call, request.id)));
}

function decide(call: Call) {
  const { leaveRequests } = call.tables;
  const request = call.own(leaveRequests, num(call.body.id));
  const status = num(call.body.status);
  const isOwn = request.userId === call.user.id;
  if (status === LeaveStatus.Cancelled) {
    if (!isAdmin(call) && !(isOwn && request.fromDate >= today())) refuse('You may not cancel this leave.');
  } else {
    const decides =
      request.leadUserId === call.user.id || (call.isOn('LMSAdminApprove') && isAdmin(call) && !isOwn);
    if (!decides) refuse('You may not decide on this request.');
    if (request.status !== LeaveStatus.Pending) refuse('This request has been decided already.');
  }
  leaveRequests.update(request.id, { status });
  return done();
}

const inYear = (call: Call, year = yearOf(call)) =>
  call.tables.leaveRequests
    .of(call.companyId)
    .filter(({ fromDate, toDate }) => fromDate.slice(0, 4) <= year && toDate.slice(0, 4) >= year);

function withUser(call: Call, request: LeaveRequestRow) {
  const user = call.tables.users.get(request.userId);
  return { ...request, user: user && { fullName: user.fullName, userName: user.userName } };
}

function team(call: Call) {
  const { tables, user } = call;
  const requests = inYear(call).filter(({ status }) => status === LeaveStatus.Approved);
  return tables.users
    .of(call.companyId)
    .filter(
      (member) =>
        member.id === user.id ||
        leadOf(call, member.id) === user.id ||
        isAdmin(call) ||
        user.role === 'Supervisor',
    )
    .map((member) => ({
      userId: member.id,
      fullName: fullNameOf(member),
      userName: member.userName,
      leadUserId: leadOf(call, member.id),
      taken: requests.reduce((sum, r) => (r.userId === member.id ? sum + r.numberOfDays : sum), 0),
      carryForwarded: 0,
    }));
}

export const leaveRoutes: Route[] = [
  get('publicholidays', (call) =>
    call.tables.holidays
      .of(call.companyId)
      .filter(({ holidayDate }) => holidayDate.startsWith(yearOf(call)))
      .sort((a, b) => a.holidayDate.localeCompare(b.holidayDate)),
  ),
  post('publicholidays', (call) => {
    needManage(call, 'LeaveSettings', 'Create');
    return done(call.tables.holidays.add({ ...readHoliday(call), companyId: call.companyId }));
  }),
  put('publicholidays', (call) => {
    needManage(call, 'LeaveSettings', 'Edit');
    const { id } = call.own(call.tables.holidays, num(call.body.id));
    return done(call.tables.holidays.update(id, readHoliday(call)));
  }),
  del('publicholidays/{id}', (call) => {
    needManage(call, 'LeaveSettings', 'Delete');
    call.tables.holidays.remove(call.own(call.tables.holidays, call.id()).id);
    return done();
  }),
  get('leavetypes', (call) => call.tables.leaveTypes.of(call.companyId)),
  post('leavetypes', (call) => {
    needManage(call, 'LeaveSettings', 'Create');
    return done(call.tables.leaveTypes.add({ ...readType(call), companyId: call.companyId }));
  }),
  put('leavetypes', (call) => {
    needManage(call, 'LeaveSettings', 'Edit');
    const { id } = call.own(call.tables.leaveTypes, num(call.body.id));
    return done(call.tables.leaveTypes.update(id, readType(call)));
  }),
  del('leavetypes/{id}', removeType),
  get('leaverequests', (call) => inYear(call).map((request) => withUser(call, request))),
  get('leaverequests/team', team),
  post('leaverequests', (call) =>
    done(
      call.tables.leaveRequests.add({
        ...readRequest(call),
        companyId: call.companyId,
        status: LeaveStatus.Pending,
      }),
    ),
  ),
  put('leaverequests', edit),
  patch('leaverequests', decide),
];
