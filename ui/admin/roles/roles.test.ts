/*
 * Checks how a role's chosen permission ids are switched on and off, turned into links and merged
 * with newer data before they are sent. The selection helpers and the merge run for real, while
 * the role service and the toasts are mocked, so no request leaves the test. The later tests
 * decide through `getRole` what the server would say, including `undefined` for a read that
 * failed.
 */
import { expect, it, test, vi } from 'vitest';
import { showErrorToast } from '@/core/feedback/toasts';
import { edited, over } from '@/core/records/draft';
import { changeRole, type RoleValues } from './changeRole';
import { readRoles } from './readRoles';
import { editRole, getRole, getRoles } from './roleService';
import { choose, cloneOf, toggle, withSelection } from './selection';

vi.mock('./roleService');
vi.mock('@/core/feedback/toasts');

const role = { id: 4, name: 'Clerk', permissions: [{ id: 70, roleId: 4, permissionId: 1 }] };
/**
 * The cast lets a partial body pass as the reply of whichever mocked call it is given to.
 */
const answer = (data: unknown) => ({ data }) as never;

// With no ids `every` is true, so the third row goes down the branch that takes out, and filters
// nothing away.
test.each([
  ['adds what is missing, at the end', [3, 9], [1, 3], [3, 9, 1]],
  ['takes all out once all are in', [3, 9, 1], [1, 3], [9]],
  ['does nothing for a feature without permissions', [3], [], [3]],
])('a press %s', (_, selection, ids, expected) => {
  expect(toggle(selection, ids)).toEqual(expected);
});

it('ticks with a report the right to see the reports, and keeps it when the report goes', () => {
  const catalogue = [
    { id: 1, name: 'Reports', permissions: [{ id: 1, permissionName: 'View' }] },
    { id: 2, name: 'Task Dues', pagePermissionId: 1, permissions: [{ id: 5, permissionName: 'View' }] },
  ];
  const ticked = choose(catalogue, [9], [5]);
  // 5 is added first; the feature that holds it names 1 as its page permission, so 1 follows at
  // the end.
  expect(ticked).toEqual([9, 5, 1]);
  // Once 5 is out, no pressed id of that feature is left in the selection, so its page right is
  // neither added nor removed.
  expect(choose(catalogue, ticked, [5])).toEqual([9, 1]);
});

it('keeps the links that a role has, and gives a copy its own', () => {
  // The order follows the selection, not the role: 5 has no link yet and gets id 0, while 1 keeps
  // link 70.
  expect(withSelection(role, [5, 1]).permissions).toEqual([
    { id: 0, roleId: 4, permissionId: 5 },
    { id: 70, roleId: 4, permissionId: 1 },
  ]);
  expect(cloneOf(role)).toEqual({
    name: 'Copy of Clerk',
    permissions: [{ id: 0, roleId: 0, permissionId: 1 }],
  });
});

it('shows no role whose permissions are not known: saved, it would lose them', async () => {
  vi.mocked(getRoles).mockResolvedValue(answer([{ id: 4 }, { id: 5 }]));
  // Only the second of the two roles fails to load, yet the whole list has to be withheld.
  vi.mocked(getRole).mockResolvedValueOnce(answer(role)).mockResolvedValueOnce(undefined);
  expect(await readRoles()).toBeUndefined();
  expect(showErrorToast).toHaveBeenCalledWith('Failed to load roles.');
  vi.mocked(getRole).mockResolvedValue(answer(role));
  expect(await readRoles()).toHaveLength(2);
});

it('keeps the rights that a colleague has given and taken while the role was open', async () => {
  const links = (...ids: number[]) =>
    ids.map((permissionId) => ({ id: permissionId, roleId: 4, permissionId }));
  const opened = { name: 'Clerk', selection: [1, 2, 3] };
  vi.mocked(getRole).mockResolvedValue(answer({ id: 4, name: 'Senior clerk', permissions: links(1, 2, 8) }));
  // Here 5 was given and 2 taken; there 8 was given and 3 taken.
  const typed = { name: 'Clerk', selection: [1, 3, 5] };
  // Takes the difference between `opened` and `typed` and puts it on `newest`; without an argument
  // it goes on the opened values.
  const lay = (newest: RoleValues = opened) => over(newest, edited({}, opened, typed));
  await changeRole(4, lay);
  const sent = vi.mocked(editRole).mock.lastCall?.[0];
  expect(sent?.name).toBe('Senior clerk');
  // The newest ids 1, 2, 8 lose 2 and gain 5; 3 stays out because it was not touched here. The
  // name was not typed over, so the newer one stands.
  expect(sent?.permissions.map(({ permissionId }) => permissionId)).toEqual([1, 8, 5]);

  // Forgets the first save, so that the last expectation counts only calls made after the failed
  // read.
  vi.mocked(editRole).mockClear();
  vi.mocked(getRole).mockResolvedValue(undefined);
  expect(await changeRole(4, lay)).toMatchObject({ data: { success: false } });
  expect(editRole).not.toHaveBeenCalled();
});
