import { isAxiosError } from 'axios';
import { logFailure } from '@/core/log/logFailure';
import { getUserId } from '@/core/session/loginStore';
import type { LeadCallDetailsPatch, LeadCallRow } from '@/core/rules/leadCall';
import { mergeLists } from '@/core/records/mergeLists';
import { getLeadTags } from '@/leads/leadService';
import { isLeadGone } from '../leadCallErrors';
import { updateLeadCallDetails, updateLeadCallTags } from '../leadCallService';
import { splitOutdated } from './splitOutdated';
import { worstStatus, type SaveStatus } from './saveStatus';
import { userStorage } from './userStorage';

export type LeadChange = LeadCallDetailsPatch & {
  tagIds?: number[];
  /** What stood in the changed fields. */
  before?: Omit<LeadChange, 'before'>;
};

/** Whoever shows the lead. */
interface ChangeHost {
  onSaved: (row: LeadCallRow) => void;
  onFailed: (failure: unknown) => void;
}

interface Entry {
  /** Entered and not sent, or sent in vain. */
  waiting: LeadChange;
  /** On its way. */
  sent: LeadChange;
  /** What the server said no to; tried once more when the lead is left. */
  refused: LeadChange;
  status: SaveStatus;
  isSending: boolean;
  isAsked: boolean;
  /** The lead stands in a form. */
  isOpen: boolean;
  failures: number;
  /** What waits has waited long: somebody else may have written in its fields since. */
  isLate: boolean;
  /** Somebody has deleted the lead: once it is left, nothing of it waits any more. */
  isGone?: boolean;
  timer?: ReturnType<typeof setTimeout>;
  host?: ChangeHost;
}

const FIRST_RETRY_MS = 2000;
const LAST_RETRY_MS = 10_000;

const isEmpty = ({ before: _, ...change }: LeadChange) => Object.keys(change).length === 0;

/** The later change over the earlier one; another country has other states. */
function merged(earlier: LeadChange, later: LeadChange): LeadChange {
  const { stateId, ...others } = earlier;
  const keepsState = stateId !== undefined && later.countryId === undefined;
  const before = (earlier.before ?? later.before) && { ...later.before, ...earlier.before };
  return { ...others, ...(keepsState && { stateId }), ...later, before };
}

/** The server has decided; otherwise the same request may still succeed. */
function isRefusal(failure: unknown): boolean {
  const status = isAxiosError(failure) ? (failure.response?.status ?? 0) : 0;
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status);
}

async function send(leadId: number, { tagIds, before, ...details }: LeadChange) {
  if (!tagIds) return updateLeadCallDetails(leadId, details);
  // All tags are sent: those that others have given or taken meanwhile stay so.
  const newest = (await getLeadTags(leadId))?.data.map(({ id }) => id) ?? before?.tagIds;
  const merged = mergeLists(newest ?? [], tagIds, before?.tagIds ?? []) as number[];
  return updateLeadCallTags(leadId, merged);
}

/**
 * What users change of leads, until the server has it. One request of a lead runs at a time, so that an older
 * text never overtakes a newer one; without an answer it is sent again, also after the window was closed.
 */
export class LeadChanges {
  private entries = new Map<number, Entry>();
  private storage = userStorage<LeadChange>('changes');
  private userId: number | undefined;
  private listeners = new Set<() => void>();

  /** Notes a change; `flush` sends it. */
  change(leadId: number, change: LeadChange): void {
    const entry = this.entryOf(leadId);
    entry.waiting = merged(entry.waiting, change);
    for (const field of Object.keys(change)) delete entry.refused[field as keyof LeadChange];
    this.settle(leadId, entry);
  }

  /** Takes back a field that was not sent yet. */
  withdraw(leadId: number, field: keyof LeadChange): void {
    const entry = this.entryOf(leadId);
    delete entry.waiting[field];
    delete entry.refused[field];
    this.settle(leadId, entry);
  }

  /** From now on the host hears of the lead's saves. Gives what the server doesn't have yet. */
  open(leadId: number, host: ChangeHost): LeadChange {
    const entry = this.entryOf(leadId);
    entry.host = host;
    entry.isOpen = true;
    return merged(merged(entry.refused, entry.sent), entry.waiting);
  }

  /** The lead is left: a refused change gets its last try. */
  close(leadId: number): Promise<void> {
    const entry = this.entryOf(leadId);
    entry.waiting = entry.isGone ? {} : merged(entry.refused, entry.waiting);
    entry.refused = {};
    entry.isOpen = false;
    return this.flush(leadId);
  }

  async flush(leadId: number): Promise<void> {
    const entry = this.entryOf(leadId);
    entry.isAsked = true;
    if (entry.isSending) return;
    clearTimeout(entry.timer);
    entry.isSending = true;
    while (entry.isAsked && !isEmpty(entry.waiting)) {
      entry.isAsked = false;
      const { tagIds, before, ...details } = entry.waiting;
      entry.sent = entry.waiting;
      entry.waiting = {};
      if (!isEmpty(details)) await this.sendPart(leadId, entry, { ...details, before });
      if (tagIds) await this.sendPart(leadId, entry, { tagIds, before });
      entry.sent = {};
      this.settle(leadId, entry);
    }
    entry.isAsked = false;
    entry.isSending = false;
    this.settle(leadId, entry);
  }

  /** Sends what a closed window left behind. */
  resume(host: ChangeHost): void {
    for (const [id, change] of Object.entries(this.storage.read())) {
      const leadId = Number(id);
      const entry = this.entryOf(leadId);
      if (!isEmpty(entry.waiting) || entry.isSending) continue;
      entry.waiting = change;
      entry.isLate = true;
      entry.host ??= host;
      void this.flush(leadId);
    }
  }

  statusOf = (leadId: number): SaveStatus => this.entries.get(leadId)?.status ?? 'idle';
  /** Of all leads together. */
  status = (): SaveStatus => worstStatus(...[...this.entries.values()].map(({ status }) => status));
  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  private async sendPart(leadId: number, entry: Entry, part: LeadChange): Promise<void> {
    try {
      const { valid, outdated } =
        entry.isLate && !part.tagIds ? await splitOutdated(leadId, part) : { valid: part, outdated: {} };
      if (!isEmpty(outdated)) {
        entry.refused = merged(entry.refused, outdated);
        entry.host?.onFailed({ errorCode: 'ChangedMeanwhile' });
      }
      const row = isEmpty(valid) ? undefined : await send(leadId, valid);
      entry.failures = 0;
      entry.isLate = false;
      if (row) entry.host?.onSaved(row);
    } catch (failure) {
      if (isRefusal(failure)) {
        entry.isGone = isLeadGone(failure);
        // What was typed since replaces it.
        entry.refused = entry.isGone && !entry.isOpen ? {} : merged(entry.refused, part);
        for (const field of Object.keys(entry.waiting)) delete entry.refused[field as keyof LeadChange];
        entry.host?.onFailed(failure);
        return;
      }
      logFailure('Lead changes wait for the server:', failure);
      entry.waiting = merged(part, entry.waiting);
      entry.isAsked = false;
      entry.failures += 1;
      entry.isLate = true;
      // An outage is told once, not with every try.
      if (entry.failures === 1) entry.host?.onFailed(failure);
      clearTimeout(entry.timer);
      const pause = Math.min(FIRST_RETRY_MS * 2 ** (entry.failures - 1), LAST_RETRY_MS);
      entry.timer = setTimeout(() => void this.flush(leadId), pause);
    }
  }

  private entryOf(leadId: number): Entry {
    const userId = getUserId();
    if (userId !== this.userId) {
      // The former user's changes lie in storage until that user is back.
      this.entries.forEach(({ timer }) => clearTimeout(timer));
      this.entries.clear();
      this.userId = userId;
    }
    let entry = this.entries.get(leadId);
    if (!entry) {
      entry = {
        waiting: {},
        sent: {},
        refused: {},
        status: 'idle',
        isSending: false,
        isAsked: false,
        isOpen: false,
        failures: 0,
        isLate: false,
      };
      this.entries.set(leadId, entry);
    }
    return entry;
  }

  /** Brings storage and status up to what the entry holds. */
  private settle(leadId: number, entry: Entry): void {
    const unsaved = merged(entry.sent, entry.waiting);
    if (this.userId === getUserId() && this.entries.get(leadId) === entry)
      this.storage.write(leadId, isEmpty(unsaved) ? undefined : unsaved);
    if (entry.failures > 0 || !isEmpty(entry.refused)) this.setStatus(entry, 'error');
    else if (!isEmpty(unsaved)) this.setStatus(entry, 'saving');
    else if (entry.isOpen || entry.isSending)
      this.setStatus(entry, entry.status === 'idle' ? 'idle' : 'saved');
    else {
      this.entries.delete(leadId);
      this.setStatus(entry, 'idle');
    }
  }

  private setStatus(entry: Entry, status: SaveStatus): void {
    if (entry.status === status) return;
    entry.status = status;
    this.listeners.forEach((listener) => listener());
  }
}

export const leadChanges = new LeadChanges();
