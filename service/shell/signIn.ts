/*
 * Answers the account requests: signing in, renewing and ending sessions, registering a company
 * with its first user, and changing a password or picture. Handlers take a Call, work on its
 * tables and services, and return a plain object or a Reply. A sign-in starts the session whose
 * tokens the later requests carry. The routes at the end decide who may call what: those that must
 * work without a valid access token take anyone, the others take ownRecords and act on call.user.
 */
import { anyone, ownRecords } from '../access/access';
import { hashPassword, isPassword, passwordFault } from '../access/passwords';
import type { Call } from '../http/call';
import { done, notFound, refuse, refuseField, refused, Reply, requireFields } from '../http/reply';
import { get, post, put, type Route } from '../http/router';
import { text } from '../http/values';
import type { UserRow } from '../store/rows';
import { addStartingLists } from '../shared/addStartingLists';
import { permissionsOf } from '../admin/door';
import { giveBillingCompanies } from '../billing/door';

const pictureUrl = (call: Call, user: UserRow) =>
  user.pictureId ? call.fileUrl(user.pictureId, 'picture') : '';

/**
 * Puts the tokens, the user and the company into one flat answer. A user whose company has no row
 * ends in notFound() instead of a half-filled record.
 */
function loginRecord(call: Call, user: UserRow, tokens: { token: string; refreshToken: string }) {
  const company = call.tables.companies.get(user.companyId) ?? notFound();
  return {
    ...tokens,
    userName: user.userName,
    userId: user.id,
    // The screens go by the rank of whoever has none.
    roleId: call.tables.roles.get(user.roleId ?? 0)?.permissions ? user.roleId : null,
    role: user.role,
    fullName: user.fullName ?? '',
    profileUrl: pictureUrl(call, user),
    companyId: company.id,
    companyName: company.name,
    companyEmail: company.email,
    companyAddress: company.address,
    featureFlags: company.featureFlags,
  };
}

/**
 * Ignores letter case and the spaces around the name asked for, so " Priya " finds priya. It
 * searches the users of every company, and register relies on that to keep a name unique across
 * all of them.
 */
const byName = (call: Call, userName: string) =>
  call.tables.users.all().find((u) => u.userName.toLowerCase() === userName.trim().toLowerCase());

function authenticate(call: Call) {
  const { userName, password } = call.body;
  const user = byName(call, text(userName));
  // An unknown name, a user without an account and a wrong password get the same answer, so it
  // doesn't tell which of them it was. Only an explicit false in hasAccount shuts a user out.
  if (!user || user.hasAccount === false || !isPassword(text(password), user.passwordHash))
    return new Reply(401, refused('Invalid user name or password.'));
  call.tables.users.update(user.id, { lastLogin: new Date().toISOString() });
  return loginRecord(call, user, call.services.sessions.start(user.id));
}

function refreshToken(call: Call) {
  const renewed = call.services.sessions.renew(text(call.body.refreshToken));
  if (!renewed) return new Reply(401, refused('Please sign in again.'));
  return { token: renewed.token, refreshToken: renewed.refreshToken };
}

function revokeToken(call: Call) {
  call.services.sessions.revoke(text(call.body.refreshToken));
  return done();
}

function register(call: Call) {
  const body = call.body;
  requireFields(body, {
    userName: 'User name',
    email: 'Email',
    password: 'Password',
    companyName: 'Organization name',
  });
  const userName = text(body.userName).trim();
  const password = text(body.password);
  // All checks come before the first add, so a refused registration leaves no company without a
  // user.
  if (byName(call, userName)) refuseField('userName', 'This user name is taken.');
  const fault =
    password === text(body.confirmPassword) ? passwordFault(password, userName) : 'The passwords differ.';
  if (fault) refuseField('password', fault);
  const company = call.tables.companies.add({
    name: text(body.companyName).trim(),
    email: text(body.email),
    address: '',
    // Otherwise no finished task would ever reach Billing.
    featureFlags: ['BillableByDefault'],
  });
  // Needs the id of the company added just before. With roleId null, the rank Admin alone decides
  // what this first user may do.
  const user = call.tables.users.add({
    companyId: company.id,
    userName,
    fullName: text(body.fullName) || userName,
    email: text(body.email),
    role: 'Admin',
    roleId: null,
    hasAccount: true,
    passwordHash: hashPassword(password),
  });
  addStartingLists(call.tables, company.id);
  giveBillingCompanies(call.tables);
  return done({ id: user.id });
}

function changePassword(call: Call) {
  const { currentPassword, newPassword, confirmPassword } = call.body;
  const user = call.user;
  // Compares with the hash stored so far, so both checks below must run before the update.
  const isTheirs = (password: unknown) => isPassword(text(password), user.passwordHash);
  // It is the new one already when the answer to the first try got lost.
  if (!isTheirs(currentPassword) && !isTheirs(newPassword)) refuse('The current password is wrong.');
  if (text(newPassword) !== text(confirmPassword)) refuse('The passwords differ.');
  const fault = passwordFault(text(newPassword), user.userName);
  if (fault) refuse(fault);
  call.tables.users.update(user.id, { passwordHash: hashPassword(text(newPassword)) });
  // The token of this request is passed along and stays good, so a client that missed the answer
  // can send the same change again.
  call.services.sessions.endAllOf(user.id, call.token);
  return done();
}

async function profilePicture(call: Call) {
  if (!call.file.type.startsWith('image/')) refuse('Please choose an image.');
  const pictureId = await call.store(call.file);
  // Read before the update, because call.user gives the new pictureId afterwards, as the returned
  // address needs. The old file goes last, so the row doesn't name a removed file if storing the
  // new one fails.
  const old = call.user.pictureId;
  call.tables.users.update(call.user.id, { pictureId });
  if (old) call.services.files.remove(old);
  return { success: true, profileUrl: pictureUrl(call, call.user) };
}

function permissions(call: Call) {
  // A user without a role is looked up under id 0 and gets an empty list when no such role exists.
  const role = call.tables.roles.get(call.user.roleId ?? 0);
  return role ? permissionsOf(role, call.company.featureFlags) : [];
}

export const signInRoutes: Route[] = [
  post('user/authenticate', anyone, authenticate),
  post('user/refresh-token', anyone, refreshToken),
  post('user/revoke-token', anyone, revokeToken),
  post('user/register', anyone, register),
  put('user/changepassword', ownRecords, changePassword),
  post('user/profilepic', ownRecords, profilePicture),
  get('user/me/permissions', ownRecords, permissions),
];
