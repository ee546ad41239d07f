/*
 * Checks registerFirm and changePassword through what they return, which toasts they show and
 * whether a request goes out. The user service and the toasts are mocked, while the login store
 * and the error helpers are real, so the tests also cover how server replies turn into texts. The
 * stored user name 'meera' matters to the password change, which compares the new password with
 * it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { changeUserPassword, registerUser } from '@/core/api/userService';
import * as toasts from '@/core/feedback/toasts';
import { setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import { changePassword } from './changePassword';
import { registerFirm } from './registerFirm';

vi.mock('@/core/api/userService');
vi.mock('@/core/feedback/toasts');

/**
 * Collects the first argument of every toast, grouped by kind: success, then warning, then error.
 * Texts of different kinds therefore do not appear in the order of time.
 */
const shown = () =>
  [toasts.showSuccessToast, toasts.showWarningToast, toasts.showErrorToast].flatMap((toast) =>
    vi.mocked(toast).mock.calls.map(([text]) => text),
  );
/**
 * The casts let one helper serve both service calls and accept replies that hold only the parts a
 * test needs. The answer stays in force until it is replaced.
 */
const answer = (call: unknown, body: unknown) =>
  vi.mocked(call as typeof registerUser).mockResolvedValue(body as never);

// Resetting drops both the recorded calls and the answers, so no reply carries over. State inside
// registerFirm itself is not reset.
beforeEach(() => {
  vi.resetAllMocks();
  setUserLoginData({ token: 't', userId: 4, userName: 'meera' } as LoginRecord);
});

const firm = { userName: 'anita', password: 'Secret123', email: 'a@b.in', companyName: 'Anita & Co' };

// 'xANITA1' contains 'anita' once case is ignored, so it is refused.
test.each([
  ['an empty field', { ...firm, companyName: undefined }, 'companyName', 'Please enter all the details'],
  [
    'the user name in the password',
    { ...firm, password: 'xANITA1' },
    'password',
    'Password should not contain username',
  ],
])('registers nobody with %s', async (_name, form, field, text) => {
  expect(await registerFirm(form)).toEqual({ field, text });
  expect(shown()).toEqual([text]);
  expect(registerUser).not.toHaveBeenCalled();
});

// The third value separates the outcomes: null for done, a field with its text, or undefined for a
// failure without a field. The server's key 'Email' must come back as the form's 'email', with its
// messages joined by a space.
test.each([
  [{ data: { success: true } }, ['Registered successfully'], null],
  [{ data: { errorMessage: 'Taken' } }, ['Taken'], undefined],
  [
    { data: { errors: { Email: ['Wrong', 'Unknown'] } } },
    ['Wrong Unknown', 'Failed to register the user'],
    { field: 'email', text: 'Wrong Unknown' },
  ],
  [undefined, ['Failed to register the user'], undefined],
])('tells how the registration went: %j', async (reply, texts, wrong) => {
  answer(registerUser, reply);
  expect(await registerFirm(firm)).toEqual(wrong);
  expect(shown()).toEqual(texts);
});

// Uses a name of its own because the module remembers the lost try beyond this test. The last call
// shows that the hint is tied to that name: for 'uma' the server's text stands.
test('sends the founder to the log-in when the name is taken after an answer that got lost', async () => {
  const lost = { ...firm, userName: 'lakshmi' };
  const taken = { data: { errors: { userName: ['This user name is taken.'] } } };
  answer(registerUser, { data: { success: false, isInDoubt: true } });
  await registerFirm(lost);
  answer(registerUser, taken);
  const hint = expect.stringContaining('try to log in');
  expect(await registerFirm(lost)).toEqual({ field: 'userName', text: hint });
  expect(shown()).toContainEqual(hint);
  expect(await registerFirm({ ...lost, userName: 'uma' })).toMatchObject({
    text: 'This user name is taken.',
  });
});

const change = { currentPassword: 'Old12345', newPassword: 'New12345', confirmPassword: 'New12345' };

// 'new12345' differs from 'New12345' only in case, which is enough for a mismatch, whereas the
// user name is found in 'MEERA123' regardless of case.
test.each([
  ['an empty field', { ...change, currentPassword: '' }, 'Please enter all details.'],
  [
    'other letters',
    { ...change, confirmPassword: 'new12345' },
    "The new and confirm passowrds doesn't match.",
  ],
  [
    'the user name inside',
    { ...change, newPassword: 'MEERA123', confirmPassword: 'MEERA123' },
    'Password should not contain username',
  ],
])('sends no new password with %s', async (_name, form, text) => {
  await changePassword(form);
  expect(shown()).toEqual([text]);
  expect(changeUserPassword).not.toHaveBeenCalled();
});

// An error message may also be an object keyed by field, whose text is shown; without any reply
// the general text appears.
test.each([
  [{ data: { success: true } }, 'Password update.'],
  [{ data: { success: false, errorMessage: { currentPassword: 'Not yours' } } }, 'Not yours'],
  [undefined, 'Failed to update the password.'],
])('tells how the change went: %j', async (reply, text) => {
  answer(changeUserPassword, reply);
  await changePassword(change);
  expect(shown()).toEqual([text]);
});
