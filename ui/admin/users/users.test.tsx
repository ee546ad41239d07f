/*
 * Tests the user form's rules, from the plain functions to whole saves through the rendered
 * dialog. The services are mocked: the dialog tests script the replies to reading and saving, then
 * check what the save functions were given. open, type and save work the form through its labels
 * and buttons, so these tests also run the form's own checks and the order of its calls.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { getEmployee, getEmployeeGrades, saveEmployeeDetail } from './employeeService';
import { editUser, getUserSearch, saveUser } from '@/core/api/userService';
import { showErrorToast } from '@/core/feedback/toasts';
import { httpHelper } from '@/core/http/httpHelper';
import { getUserId } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import { findStaffFault, shownSettings } from './staffMember';
import { UserForm } from './UserForm';

vi.mock('./employeeService');
vi.mock('@/core/api/userService');
vi.mock('@/core/feedback/toasts');
// Spied on rather than replaced, so that a single function can be given another answer, as
// getUserId is below.
vi.mock('@/core/session/loginStore', { spy: true });

/**
 * The type never fits wherever a reply is expected, so one helper serves all the mocked functions.
 */
const answer = (data: unknown) => ({ data, status: 200 }) as never;
/**
 * The capitals make the search for an administrator ignore case. As the second user in the form's
 * list, this one becomes the default line manager only by role.
 */
const boss = { id: 3, userName: 'boss', role: 'ADMIN' };
const arun = { id: 8, userName: 'arun', role: 'User', hasAccount: true };
const onClose = vi.fn();

const open = (user: object, clients: object[] = []) =>
  render(
    <UserForm
      user={{ userName: '', ...user }}
      users={[arun, boss]}
      clients={clients as Client[]}
      onStored={() => {}}
      onClose={onClose}
    />,
  );
const type = (label: string | RegExp, text: string) => userEvent.type(screen.getByLabelText(label), text);
const save = () => userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));

beforeEach(() => {
  vi.resetAllMocks();
  // An empty list still lets a change go on, with the user as opened; a missing one would stop it.
  vi.mocked(getUserSearch).mockResolvedValue(answer([]));
  // Junior comes first and so is the default grade.
  vi.mocked(getEmployeeGrades).mockResolvedValue(answer([{ grade: 'Junior' }, { grade: 'Senior' }]));
});

// Number ignores the spaces around ' 40 ', while '40h' and a missing value give NaN, which fails
// both bounds. 168 is the upper bound and still passes. The password is refused although its
// 'ARUN' differs in case from the user name.
it.each([
  [{ totalHoursPerWeek: ' 40 ' }, undefined],
  [{ totalHoursPerWeek: 168 }, undefined],
  [{ totalHoursPerWeek: '0.5' }, 'totalHoursPerWeek'],
  [{ totalHoursPerWeek: '40h' }, 'totalHoursPerWeek'],
  [{}, 'totalHoursPerWeek'],
  [{ totalHoursPerWeek: 40, password: 'xARUNx1' }, 'password'],
  [{ totalHoursPerWeek: 40, password: 'abc', userName: '' }, undefined],
])('finds what is wrong with %o', (values, field) => {
  expect(findStaffFault({ userName: 'arun', ...values })?.field).toBe(field);
});

// The last user is an Admin but has no id, and without one the role doesn't count: the result is 1
// instead of 3.
it.each([
  [{ ...boss }, 3],
  [{ ...arun, role: 'Supervisor' }, 2],
  [arun, 1],
  [{ userName: 'new', role: 'Admin' }, 1],
])('takes no tasks away from %o when the first settings are saved', (user, permission) =>
  expect(shownSettings(user, undefined, [boss], []).taskBoardPermission).toBe(permission),
);

it('makes a new user once, also when the settings are refused first', async () => {
  // The id in model is what the retry needs; without it addStaffMember would treat the reply as
  // refused.
  vi.mocked(saveUser).mockResolvedValue(answer({ success: true, model: { id: 21 } }));
  vi.mocked(editUser).mockResolvedValue(answer({ success: true }));
  // Refuses only the first save of the settings, when user 21 is stored already.
  vi.mocked(saveEmployeeDetail).mockResolvedValueOnce(
    answer({ success: false, errorMessage: 'No such grade.' }),
  );
  open({ role: 'Supervisor', hasAccount: true });
  // Waits for the grades, so that the default grade is in the form before it is saved.
  await screen.findByText('Junior');
  await type('User Name', 'devi');
  await type(/Work Hours/, '40');
  await save();
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('No such grade.'));
  expect(onClose).not.toHaveBeenCalled();

  vi.mocked(saveEmployeeDetail).mockResolvedValue(answer({ success: true }));
  // Null says that no settings are stored, so the retry may go on; undefined would stop it as
  // unread.
  vi.mocked(getEmployee).mockResolvedValue(answer(null));
  vi.mocked(getUserSearch).mockResolvedValue(answer([{ id: 21, userName: 'devi', role: 'Supervisor' }]));
  await save();
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  expect(saveUser).toHaveBeenCalledTimes(1);
  expect(editUser).toHaveBeenCalledWith(
    expect.objectContaining({ id: 21, userName: 'devi', userClients: [] }),
  );
  // The permission is 1 because the form was opened without an id; with one, a Supervisor would
  // get 2. Manager 3 is the administrator, and the hours stay the text that was typed.
  expect(saveEmployeeDetail).toHaveBeenLastCalledWith({
    userId: 21,
    userName: 'devi',
    totalHoursPerWeek: '40',
    grade: 'Junior',
    taskBoardPermission: 1,
    leadUserId: 3,
  });
});

it('never saves defaults over settings that were not read', async () => {
  // Only the first reading fails; the one after 'Try again' gets the record below.
  vi.mocked(getEmployee).mockResolvedValueOnce(undefined);
  open(arun);
  await screen.findByRole('alert');
  // These hours are typed before the settings are there and must outlive the second reading.
  await type(/Work Hours/, '20');
  await save();
  expect(showErrorToast).toHaveBeenCalled();
  expect(editUser).not.toHaveBeenCalled();

  vi.mocked(getEmployee).mockResolvedValue(
    answer({ id: 5, userId: 8, totalHoursPerWeek: 40, monthlyCTC: 900 }),
  );
  vi.mocked(editUser).mockResolvedValue(answer({ success: true }));
  vi.mocked(saveEmployeeDetail).mockResolvedValue(answer({ success: true }));
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  await waitFor(() => expect(screen.getByLabelText('Monthly CTC')).toHaveValue(900));
  await save();
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  // Three sources meet here: id 5 comes from the newest stored record, the hours from typing, and
  // 900 from the settings read on the second try.
  expect(vi.mocked(saveEmployeeDetail).mock.lastCall?.[0]).toMatchObject({
    id: 5,
    totalHoursPerWeek: '20',
    monthlyCTC: 900,
  });
});

// Client 4 is taken out in both cases. In the first the stored list still has all three, so 99 and
// 100 remain. In the second it holds 4 alone, so nothing would be left, and changeStaffMember
// falls back to the list as it stands in the form.
it.each([
  ['are not listed', [4, 99, 100]],
  ['a colleague has taken out while the only other one was taken out here', [4]],
])('keeps allowed clients that %s: none at all would allow every client', async (_, stored) => {
  vi.mocked(getEmployee).mockResolvedValue(answer({ totalHoursPerWeek: 40 }));
  vi.mocked(editUser).mockResolvedValue(answer({ success: true }));
  // Client 99 is found among the inactive ones and gets an option. Client 100 is in neither list,
  // so it lasts only because AllowedClients puts it back.
  vi.spyOn(httpHelper, 'get').mockResolvedValue(answer([{ id: 99, name: 'Old Mill' }]));
  const userClients = [4, 99, 100].map((clientId, i) => ({ id: i + 1, userId: 8, clientId }));
  const newest = userClients.filter(({ clientId }) => stored.includes(clientId));
  vi.mocked(getUserSearch).mockResolvedValue(
    answer([{ ...arun, isClientAccessRestricted: true, userClients: newest }]),
  );
  open({ ...arun, isClientAccessRestricted: true, userClients }, [{ id: 4, name: 'Rao Traders' }]);
  await screen.findByText('Junior');
  await screen.findByRole('button', { name: /Old Mill/ });
  // Takes client 4 out of the selection.
  await userEvent.click(await screen.findByRole('button', { name: /Rao Traders/ }));
  await save();
  await waitFor(() => expect(editUser).toHaveBeenCalled());
  // The ids 1 to 3 given above are gone: withAllowedClients sets each to 0, so that entries differ
  // by client alone.
  expect(vi.mocked(editUser).mock.lastCall?.[0].userClients).toEqual(
    [99, 100].map((clientId) => ({ id: 0, userId: 8, clientId })),
  );
});

it('stores the own settings before the own rights may be gone, and takes them back when these are kept', async () => {
  // Makes user 8 the one who is signed in, which turns the order of the two saves round.
  vi.mocked(getUserId).mockReturnValue(8);
  const known = { id: 5, userId: 8, userName: 'arun', totalHoursPerWeek: 40, grade: 'Senior' };
  vi.mocked(getEmployee).mockResolvedValue(answer(known));
  vi.mocked(saveEmployeeDetail).mockResolvedValue(answer({ success: true }));
  vi.mocked(editUser).mockImplementation(async () => {
    // Checked inside the call, because by the end the settings have been saved twice and the count
    // would no longer tell the order.
    expect(saveEmployeeDetail).toHaveBeenCalledTimes(1);
    return answer({ success: false, errorMessage: 'Nobody else.' });
  });
  open(arun);
  await waitFor(() => expect(screen.getByLabelText(/Work Hours/)).toHaveValue('40'));
  // Backspace leaves 4 of the 40, and the added 4 makes it 44.
  await type(/Work Hours/, '{Backspace}4');
  await save();
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Nobody else.'));
  // The last save of the settings is the record as it was read, with 40 hours again.
  expect(saveEmployeeDetail).toHaveBeenLastCalledWith(known);
});

it('keeps what a colleague has changed in the user and the work settings meanwhile', async () => {
  const known = { id: 5, userId: 8, totalHoursPerWeek: 40, grade: 'Senior' };
  // The form opens with Senior, while the reading at the start of the save meets Junior, as if a
  // colleague had stored it in between.
  vi.mocked(getEmployee).mockResolvedValueOnce(answer(known));
  vi.mocked(getEmployee).mockResolvedValue(answer({ ...known, grade: 'Junior' }));
  vi.mocked(getUserSearch).mockResolvedValue(answer([{ ...arun, role: 'Admin' }]));
  vi.mocked(editUser).mockResolvedValue(answer({ success: true }));
  vi.mocked(saveEmployeeDetail).mockResolvedValue(answer({ success: true }));
  open(arun);
  await waitFor(() => expect(screen.getByLabelText(/Work Hours/)).toHaveValue('40'));
  await type(/Work Hours/, '{Backspace}4');
  await type('Full Name', 'Arun K');
  await save();
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  // The role comes from the newest list and the full name from the form.
  expect(vi.mocked(editUser).mock.lastCall?.[0]).toMatchObject({ role: 'Admin', fullName: 'Arun K' });
  // The grade was not touched here, so the newer Junior stays, while the typed hours win over the
  // stored 40.
  expect(vi.mocked(saveEmployeeDetail).mock.lastCall?.[0]).toMatchObject({
    totalHoursPerWeek: '44',
    grade: 'Junior',
  });
});
