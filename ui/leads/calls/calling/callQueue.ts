import { toInstant } from '@/core/format/dates';
import { isClosedStage, isOpenStatus, LeadCallStatus, type LeadCallRow } from '@/core/rules/leadCall';
import { matchesQuickFilter, type CallQuickFilter } from '../sheet/callStats';

/** The leads as they are offered; their order stays, so that the way back leads to the last one called. */
export interface CallQueue {
  ids: readonly number[];
  /** Place of the lead that stands there; the length of the list when nothing is left. */
  at: number;
  /** Called since the queue was made. */
  done: ReadonlySet<number>;
}

const isCoolingDown = ({ cooldownUntil }: LeadCallRow) =>
  (toInstant(cooldownUntil)?.getTime() ?? 0) > Date.now();

/** The lead is to be called today: for the first time, again, or as it was agreed. */
const isToCall = (row: LeadCallRow) =>
  ((isOpenStatus(row.callStatus) && !isClosedStage(row.statusName)) ||
    (row.isActionDue && row.callStatus !== LeadCallStatus.NotInterested)) &&
  !isCoolingDown(row);

/** What was agreed comes first, oldest day first; then new leads, then those called in vain, least often first. */
function compareCalls(a: LeadCallRow, b: LeadCallRow): number {
  if (a.isActionDue !== b.isActionDue) return a.isActionDue ? -1 : 1;
  const byDay = a.isActionDue ? (a.nextActionDate ?? '').localeCompare(b.nextActionDate ?? '') : 0;
  const rank = (row: LeadCallRow) => row.notPickedCount + Number(row.callStatus !== LeadCallStatus.New);
  return byDay || rank(a) - rank(b);
}

/** A queue of the leads to call or, with a filter, of those it leaves; the kept lead goes on standing there. */
export function makeQueue(
  rows: readonly LeadCallRow[],
  filter?: CallQuickFilter,
  keptId?: number,
): CallQueue {
  const ids = rows
    .filter(filter ? (row) => matchesQuickFilter(row, filter) : isToCall)
    .sort(compareCalls)
    .map(({ leadId }) => leadId);
  return { ids, at: Math.max(keptId === undefined ? 0 : ids.indexOf(keptId), 0), done: new Set() };
}

export function step(queue: CallQueue, by: 1 | -1): CallQueue {
  const at = queue.at + by;
  return at < 0 || at >= queue.ids.length ? queue : { ...queue, at };
}

/** The queue once a lead was called, with its row as it is now: the next one to call stands there. */
export function afterOutcome(queue: CallQueue, leadId: number, called?: LeadCallRow): CallQueue {
  const { ids, at } = queue;
  // Who was busy, or is to be called later today, has another turn at the end.
  const isLeft = called !== undefined && called.callStatus !== LeadCallStatus.NotPicked && isToCall(called);
  const done = new Set(queue.done).add(leadId);
  if (isLeft) done.delete(leadId);
  const place = ids.indexOf(leadId);
  const turns = ids.map((_, i) => ids[(place + 1 + i) % ids.length]!);
  const next = turns.find((id) => !done.has(id));
  if (next === undefined) return { ids, at: ids.length, done };
  const order = isLeft ? [...ids.filter((id) => id !== leadId), leadId] : ids;
  return { ids: order, at: order.indexOf(place === at ? next : ids[at]!), done };
}

/** The queue without a lead that is gone; the next one that wasn't called stands there. */
export function withoutLead(queue: CallQueue, leadId: number): CallQueue {
  const { ids, at, done } = afterOutcome(queue, leadId);
  const others = ids.filter((id) => id !== leadId);
  const nextId = ids[at];
  return { ids: others, at: nextId === undefined ? others.length : others.indexOf(nextId), done };
}
