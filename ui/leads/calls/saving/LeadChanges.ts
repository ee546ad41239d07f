import { isAxiosError } from 'axios';
import { logFailure } from '@/core/log/logFailure';
import { changedTwice, edited, joined, over, sent, settled, type Draft } from '@/core/records/draft';
import { COUNTRY_AND_STATE, withTheirOthers } from '@/core/records/together';
import type { LeadCallDetailsPatch, LeadCallRow } from '@/core/rules/leadCall';
import { getUserId } from '@/core/session/loginStore';
import { mapOfUser } from '@/core/session/mapOfUser';
import { isLeadGone } from '../leadCallErrors';
import { getNewestLead, getNewestTags, updateLeadCallDetails, updateLeadCallTags } from '../leadCallService';
import { worstStatus, type SaveStatus } from './saveStatus';

/** What callers change of a lead. */
export interface LeadDetails extends Omit<LeadCallDetailsPatch, 'clearState'> {
  tagIds?: number[];
}
type Field = keyof LeadDetails;
type LeadDraft = Draft<LeadDetails>;

/** Whoever shows the lead. */
interface ChangeHost {
  onSaved: (row: LeadCallRow) => void;
  onFailed: (failure: unknown) => void;
}

interface Kept {
  /** As the user knows it to be stored. */
  record: LeadDetails;
  draft: LeadDraft;
}

interface Entry extends Kept {
  /** What the server said no to, or a colleague has changed as well; tried once more when the lead is left. */
  refused: Set<Field>;
  status: SaveStatus;
  isSending: boolean;
  isAsked: boolean;
  /** The lead stands in a form. */
  isOpen: boolean;
  failures: number;
  /** Somebody has deleted the lead: once it is left, nothing of it waits any more. */
  isGone?: boolean;
  timer?: ReturnType<typeof setTimeout>;
  host?: ChangeHost;
}

const FIRST_RETRY_MS = 2000;
const LAST_RETRY_MS = 10_000;

const together = [COUNTRY_AND_STATE];

const fieldsOf = (record: LeadDetails | LeadDraft) => Object.keys(record) as Field[];
const only = (record: LeadDetails, fields: readonly Field[]): LeadDetails =>
  Object.fromEntries(fields.map((field) => [field, record[field]]));
const pick = (draft: LeadDraft, isWanted: (field: Field) => boolean): LeadDraft =>
  Object.fromEntries(Object.entries(draft).filter(([field]) => isWanted(field as Field)));

/** The server has decided; otherwise the same request may still succeed. */
function isRefusal(failure: unknown): boolean {
  const status = isAxiosError(failure) ? (failure.response?.status ?? 0) : 0;
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status);
}

/** The lead as it is by now; the fields that can't be read are as they were known. */
async function readNewest(leadId: number, record: LeadDetails, part: LeadDraft): Promise<LeadDetails> {
  if (part.tagIds) {
    const tags = (await getNewestTags(leadId))?.data;
    return tags ? { ...record, tagIds: tags.map(({ id }) => id) } : record;
  }
  const lead: object = (await getNewestLead(leadId))?.data ?? {};
  return { ...record, ...Object.fromEntries(Object.entries(lead).filter(([field]) => field in part)) };
}

function store(leadId: number, { tagIds, ...details }: LeadDetails) {
  if (tagIds) return updateLeadCallTags(leadId, tagIds);
  const state = 'stateId' in details && { clearState: !details.stateId };
  return updateLeadCallDetails(leadId, { ...details, ...state });
}

/**
 * What users change of leads, until the server has it. One request of a lead runs at a time, so that an older
 * text never overtakes a newer one; without an answer it is sent again, also after the window was closed.
 */
export class LeadChanges {
  private entries = new Map<number, Entry>();
  private kept = mapOfUser<number, Kept>('leadChanges', joined);
  private userId: number | undefined;
  private listeners = new Set<() => void>();

  /** Notes a change; `flush` sends it. */
  change(leadId: number, fields: LeadDetails): void {
    const entry = this.entryOf(leadId);
    const shown = over(entry.record, entry.draft, together);
    entry.draft = edited(entry.draft, entry.record, { ...shown, ...fields }, together);
    fieldsOf(fields).forEach((field) => entry.refused.delete(field));
    this.settle(leadId, entry);
  }

  /** Takes back a field that was not sent yet. */
  withdraw(leadId: number, field: Field): void {
    const entry = this.entryOf(leadId);
    entry.draft = pick(entry.draft, (one) => one !== field);
    this.settle(leadId, entry);
  }

  /** From now on the host hears of the lead's saves. Gives the lead with what the server doesn't have yet. */
  open<T extends LeadDetails>(leadId: number, record: T, host: ChangeHost): T {
    const entry = this.entryOf(leadId);
    Object.assign(entry, { record, host, isOpen: true });
    return over<LeadDetails>(record, entry.draft, together) as T;
  }

  /** The lead is left: a refused change gets its last try. */
  close(leadId: number): Promise<void> {
    const entry = this.entryOf(leadId);
    if (entry.isGone) entry.draft = {};
    entry.refused.clear();
    entry.isOpen = false;
    return this.flush(leadId);
  }

  async flush(leadId: number): Promise<void> {
    const entry = this.entryOf(leadId);
    entry.isAsked = true;
    if (entry.isSending) return;
    clearTimeout(entry.timer);
    entry.isSending = true;
    while (entry.isAsked) {
      entry.isAsked = false;
      // The server takes them at two addresses.
      for (const areTags of [false, true]) {
        const isWanted = (field: Field) => (field === 'tagIds') === areTags && !entry.refused.has(field);
        await this.send(leadId, entry, pick(entry.draft, isWanted));
      }
    }
    entry.isSending = false;
    this.settle(leadId, entry);
  }

  /** Sends what a closed window left behind. */
  resume(host: ChangeHost): void {
    for (const leadId of this.kept().keys()) {
      this.entryOf(leadId).host ??= host;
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

  private async send(leadId: number, entry: Entry, part: LeadDraft): Promise<void> {
    if (fieldsOf(part).length === 0) return;
    entry.draft = { ...entry.draft, ...sent(part) };
    const learn = (stored: LeadDetails) => {
      entry.record = { ...entry.record, ...stored };
      const isIn = (field: Field) => field in stored;
      const typed = settled(pick(entry.draft, isIn), entry.record, together);
      entry.draft = { ...pick(entry.draft, (field) => !isIn(field)), ...typed };
    };
    try {
      const newest = await readNewest(leadId, entry.record, part);
      const theirs = withTheirOthers(changedTwice(part, newest, together), together);
      if (theirs.size > 0) {
        theirs.forEach((field) => entry.refused.add(field));
        learn(only(newest, [...theirs]));
        entry.host?.onFailed({ errorCode: 'ChangedMeanwhile' });
      }
      const mine = fieldsOf(part).filter((field) => !theirs.has(field));
      const row = mine.length > 0 ? await store(leadId, only(over(newest, part, together), mine)) : undefined;
      // Tags of colleagues are stored as well, but the form doesn't show them.
      learn(only(over(entry.record, part, together), mine));
      entry.failures = 0;
      if (row) entry.host?.onSaved(row);
    } catch (failure) {
      if (isRefusal(failure)) {
        entry.isGone = isLeadGone(failure);
        // What was typed since replaces it.
        for (const field of fieldsOf(part))
          if (entry.draft[field]?.now === part[field]?.now) entry.refused.add(field);
        if (entry.isGone && !entry.isOpen) entry.draft = {};
        entry.host?.onFailed(failure);
        return;
      }
      logFailure('Lead changes wait for the server:', failure);
      entry.isAsked = false;
      entry.failures += 1;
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
      // The former user's changes are kept until that user is back.
      this.entries.forEach(({ timer }) => clearTimeout(timer));
      this.entries.clear();
      this.userId = userId;
    }
    let entry = this.entries.get(leadId);
    if (!entry) {
      const { record, draft } = this.kept().get(leadId) ?? { record: {}, draft: {} };
      entry = {
        record,
        draft,
        refused: new Set(),
        status: 'idle',
        isSending: false,
        isAsked: false,
        isOpen: false,
        failures: 0,
      };
      this.entries.set(leadId, entry);
    }
    return entry;
  }

  /** Brings what is kept and the status up to what the entry holds. */
  private settle(leadId: number, entry: Entry): void {
    const { record, refused, isOpen, isSending } = entry;
    const waiting = pick(entry.draft, (field) => !refused.has(field));
    const isWaiting = fieldsOf(waiting).length > 0;
    if (this.userId === getUserId() && this.entries.get(leadId) === entry) {
      if (isWaiting) this.kept().set(leadId, { record, draft: waiting });
      else this.kept().delete(leadId);
    }
    if (entry.failures > 0 || fieldsOf(entry.draft).some((field) => refused.has(field)))
      this.setStatus(entry, 'error');
    else if (isWaiting) this.setStatus(entry, 'saving');
    else if (isOpen || isSending) this.setStatus(entry, entry.status === 'idle' ? 'idle' : 'saved');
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
