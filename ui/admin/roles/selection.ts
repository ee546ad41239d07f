import { rowsByKey } from '@/core/state/rowsByKey';
import type { Feature, Role } from './role';

/** Chosen permission ids, in the order chosen. */
export type Selection = readonly number[];

interface FeatureGroup {
  name: string;
  features: Feature[];
}

export const groupFeatures = (catalogue: readonly Feature[]): FeatureGroup[] =>
  [...rowsByKey(catalogue, ({ featureGroup }) => featureGroup || 'General')].map(([name, features]) => ({
    name,
    features,
  }));

export const idsOf = (features: readonly Feature[]): number[] =>
  features.flatMap(({ permissions }) => permissions.map(({ id }) => id));

export const countSelected = (selection: Selection, ids: readonly number[]): number => {
  const chosen = new Set(selection);
  return ids.filter((id) => chosen.has(id)).length;
};

/** Takes all of them out when all are in; otherwise adds those that are missing, at the end. */
export function toggle(selection: Selection, ids: readonly number[]): number[] {
  const chosen = new Set(selection);
  return ids.every((id) => chosen.has(id))
    ? selection.filter((id) => !ids.includes(id))
    : [...selection, ...ids.filter((id) => !chosen.has(id))];
}

/** As `toggle`; with a tab comes the right to see its page, without which no menu leads there. */
export function choose(
  catalogue: readonly Feature[],
  selection: Selection,
  ids: readonly number[],
): number[] {
  const next = toggle(selection, ids);
  const pages = catalogue
    .filter((feature) => idsOf([feature]).some((id) => ids.includes(id) && next.includes(id)))
    .flatMap(({ pagePermissionId }) => pagePermissionId ?? []);
  return [...new Set([...next, ...pages])];
}

/** Links that the role has keep their ids. */
export const withSelection = (role: Role, selection: Selection): Role => ({
  ...role,
  permissions: selection.map((permissionId) => ({
    id: role.permissions.find((link) => link.permissionId === permissionId)?.id ?? 0,
    roleId: role.id ?? 0,
    permissionId,
  })),
});

export const cloneOf = ({ name, permissions }: Role): Role => ({
  name: `Copy of ${name}`,
  permissions: permissions.map(({ permissionId }) => ({ id: 0, roleId: 0, permissionId })),
});
