import { mapOfUser } from '../session/mapOfUser';
import { succeeded } from './apiEnvelope';

export interface Listed {
  id?: unknown;
  /** Of a lead on a call list. */
  assignmentId?: number | null;
  /** Zoho's name for it. */
  invoice_id?: string;
  /** Of a reported issue: letters, and a number that ascends. */
  issueCode?: string;
}

/** The highest id that this window has seen of each kind of record; ids ascend. */
const highest = mapOfUser<string, number>();
/** Lists that were read and empty. */
const empty = mapOfUser<string, true>();

/** Lists of one kind have the same address but for ids and questions. */
const kindOf = (address: string) => address.replace(/\?.*/, '').replace(/\/\d+/g, '/').toLowerCase();

export const idOf = ({ id, assignmentId, invoice_id, issueCode }: Listed): number =>
  Number(id ?? assignmentId ?? invoice_id ?? issueCode?.replace(/\D/g, '')) || 0;

export const highestId = (records: readonly Listed[]): number =>
  records.reduce((id, record) => Math.max(id, idOf(record)), 0);

/** The records of a reply: one, or a list, bare or in one of the fields in which the server puts it. */
export function recordsIn<M extends object>(body: unknown): M[] | undefined {
  if (!body) return [];
  if (Array.isArray(body)) return body as M[];
  if (typeof body !== 'object') return undefined;
  const { id, model, items, data, results } = body as Record<string, unknown>;
  if (id) return [body as M];
  const list = [model, items, data, results].find(Array.isArray) as M[] | undefined;
  // An envelope may leave out an empty one.
  return list ?? (succeeded(body) ? [] : undefined);
}

/** Called with every list that is read, and with what a creation answers. */
export function noteRecords(address: string, records: readonly Listed[] | undefined): void {
  if (!records) return;
  const kind = kindOf(address);
  if (records.length === 0) empty().set(address, true);
  else highest().set(kind, Math.max(highestId(records), highest().get(kind) ?? 0));
}

/** Nothing while no record of the kind was seen. */
export const highestSeen = (address: string): number | undefined =>
  highest().get(kindOf(address)) ?? (empty().has(address) ? 0 : undefined);
