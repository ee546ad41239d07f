import type { Actor } from '../http/call';
import { refuse } from '../http/reply';
import { idOrNull } from '../http/values';
import type { TaskRow } from '../store/rows';
import { fullNameOf } from './fullNameOf';

const KINDS = {
  assets: 'asset',
  bankAccounts: 'bank account',
  billingEntities: 'billing company',
  categories: 'category',
  checklistTemplates: 'checklist template',
  clientGroups: 'client group',
  clients: 'client',
  crmStatuses: 'status',
  invoices: 'invoice',
  leaveTypes: 'leave type',
  priorities: 'priority',
  projects: 'project',
  statuses: 'status',
  tags: 'tag',
  tasks: 'task',
  users: 'user',
} as const;
type Kind = keyof typeof KINDS;
type Id = number | null | undefined;

function isThere(call: Actor, kind: Kind, id: number): boolean {
  const { tables, companyId } = call;
  if (kind === 'bankAccounts') {
    const owner = tables.bankAccounts.get(id)?.invoiceSettingsId;
    return tables.billingEntities.get(owner ?? 0)?.companyId === companyId;
  }
  const row = tables[kind].get(id);
  if (row?.companyId !== companyId) return false;
  if (kind === 'tasks') return call.maySeeTask?.(row as TaskRow) ?? true;
  const clientId = kind === 'clients' ? id : 'clientId' in row && row.clientId;
  return !clientId || (call.maySeeClient?.(clientId) ?? true);
}

/**
 * The id of a record that another one names, null for none. A form may be older than the deletion of what was chosen
 * in it, and nobody names what they may not see; what the record named before may stay.
 */
export function named(call: Actor, kind: Kind, value: unknown, ...before: Id[]): number | null {
  const id = idOrNull(value);
  if (!id || before.includes(id) || isThere(call, kind, id)) return id;
  const user = kind === 'users' ? call.tables.users.recall(id) : undefined;
  const name = user?.companyId === call.companyId ? ` ${fullNameOf(user)}` : '';
  refuse(`The ${KINDS[kind]}${name} does not exist any more. Please choose again.`);
}

/** The same for a record that can't do without the other one. */
export const mustName = (call: Actor, kind: Kind, value: unknown, ...before: Id[]): number =>
  named(call, kind, value, ...before) ?? refuse(`Please choose a ${KINDS[kind]}.`);
