import { expect, it, test, vi } from 'vitest';
import { showErrorToast } from '@/core/feedback/toasts';
import { readRoles } from './readRoles';
import { getRole, getRoles } from './roleService';
import { cloneOf, toggle, withSelection } from './selection';

vi.mock('./roleService');
vi.mock('@/core/feedback/toasts');

const role = { id: 4, name: 'Clerk', permissions: [{ id: 70, roleId: 4, permissionId: 1 }] };
const answer = (data: unknown) => ({ data }) as never;

test.each([
  ['adds what is missing, at the end', [3, 9], [1, 3], [3, 9, 1]],
  ['takes all out once all are in', [3, 9, 1], [1, 3], [9]],
  ['does nothing for a feature without permissions', [3], [], [3]],
])('a press %s', (_, selection, ids, expected) => {
  expect(toggle(selection, ids)).toEqual(expected);
});

it('keeps the links that a role has, and gives a copy its own', () => {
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
  vi.mocked(getRole).mockResolvedValueOnce(answer(role)).mockResolvedValueOnce(undefined);
  expect(await readRoles()).toBeUndefined();
  expect(showErrorToast).toHaveBeenCalledWith('Failed to load roles.');
  vi.mocked(getRole).mockResolvedValue(answer(role));
  expect(await readRoles()).toHaveLength(2);
});
