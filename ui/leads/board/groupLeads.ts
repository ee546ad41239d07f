import i18next from 'i18next';
import { rowsByKey } from '@/core/state/rowsByKey';
import type { CompanyUser } from '@/core/types/companyUser';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead } from '@/core/types/lead';
import type { GroupBy } from './leadFilters';

export type LeadGroups = Map<string, Lead[]>;

export function groupLeadsByOwner(leads: readonly Lead[], users: readonly CompanyUser[]): LeadGroups {
  const names = new Map(users.map(({ id, fullName, userName }) => [id, fullName || userName]));
  return rowsByKey(leads, ({ ownerUserId: id }) =>
    id ? names.get(id) || `User ${id}` : i18next.t('taskSheet.unassigned'),
  );
}

export const groupLeadsByActionDay = (leads: readonly Lead[]): LeadGroups =>
  rowsByKey(leads, ({ actionDay }) => actionDay || 'No Action');

const boardNames = (statusList: readonly CrmStatus[]) =>
  new Map(statusList.filter(({ showInBoard }) => showInBoard).map(({ id, name }) => [id, name]));

/** The leads by status name, the statuses in the order of their first lead; others than the board's are left out. */
export function groupByStatus(leads: readonly Lead[], statusList: readonly CrmStatus[]): LeadGroups {
  const names = boardNames(statusList);
  return rowsByKey(leads, ({ statusId }) => names.get(statusId ?? 0));
}

/** As `groupByStatus`, but in the order of the status list and with its empty ones. */
export function groupLeadsByStatus(leads: readonly Lead[], statusList: readonly CrmStatus[]): LeadGroups {
  const names = boardNames(statusList);
  const found = groupByStatus(leads, statusList);
  return new Map([...names.values()].map((name) => [name, found.get(name) ?? []]));
}

/** The leads whose status stands on the board. */
export function onBoard(leads: readonly Lead[], statusList: readonly CrmStatus[]): Lead[] {
  const names = boardNames(statusList);
  return leads.filter(({ statusId }) => names.has(statusId ?? 0));
}

/** The groups that hold a lead; only leads whose status stands on the board count. */
export function groupLeads(
  leads: readonly Lead[],
  groupBy: GroupBy,
  statusList: readonly CrmStatus[],
  users: readonly CompanyUser[],
): { title: string; leads: Lead[] }[] {
  const visible = onBoard(leads, statusList);
  const groups =
    groupBy === 'status'
      ? groupLeadsByStatus(visible, statusList)
      : groupBy === 'actionDay'
        ? groupLeadsByActionDay(visible)
        : groupLeadsByOwner(visible, users);
  return [...groups].flatMap(([title, group]) => (group.length ? [{ title, leads: group }] : []));
}
