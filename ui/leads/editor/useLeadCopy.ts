import i18next from 'i18next';
import { useEffect, useRef, useState } from 'react';
import { showErrorToast, showInfoToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { begunWork } from '@/core/http/begunWork';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { changesOf, COUNTRY_AND_STATE } from '@/core/records/changesOf';
import { warnOfChangedMeanwhile } from '@/core/records/warnOfChangedMeanwhile';
import { isSameRecord } from '@/core/records/isSameRecord';
import { getUserId } from '@/core/session/loginStore';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead, LeadTag } from '@/core/types/lead';
import { addLeads, getLead, getLeadTags } from '../leadService';
import { leadChangedTwice } from './leadChangedTwice';

const newLead = (): Lead => ({
  id: 0,
  name: '',
  address: '',
  contactPerson: '',
  mobile: '',
  email: '',
  website: '',
  ownerUserId: getUserId(),
  statusId: 0,
  statusName: '',
  statusColor: '',
});

const stageOf = ({ id, name, colorCode }: CrmStatus): Partial<Lead> => ({
  statusId: id,
  statusName: name,
  statusColor: colorCode,
});

const NO_TAGS: LeadTag[] = [];

/** What is typed in the editor of a lead, and what it was typed over. */
interface TypedLead {
  now: Partial<Lead>;
  from: Partial<Lead>;
}
/** By the leads' ids; a lost session or window costs no words. */
const begun = begunWork<TypedLead>('leads', (one, other) => ({
  now: { ...one.now, ...other.now },
  from: { ...one.from, ...other.from },
}));
/** A field that was emptied is written down as well. */
const valuesOf = (lead: Partial<Lead>, fields: object): Partial<Lead> =>
  Object.fromEntries(Object.keys(fields).map((field) => [field, lead[field as keyof Lead] ?? null]));

const NEW = 'new ';
const beginNew = () =>
  begun.list().findLast(([key]) => key.startsWith(NEW))?.[0] ?? NEW + crypto.randomUUID();

// Tags are kept by themselves, at once.
const typed = ({ tags: _tags, ...lead }: Lead) => lead;

/** The lead as the editor holds it, and whether anything in it is not saved yet. */
export function useLeadCopy(id: number | undefined, statuses: readonly CrmStatus[]) {
  const [newKey] = useState(beginNew);
  const key = id ? String(id) : newKey;
  const [isBack, setBack] = useState(() => !id && begun.get(key) !== undefined);
  useEffect(() => {
    if (isBack) showInfoToast(i18next.t('records.changesBack'));
  }, [isBack]);
  const [saved, setSaved] = useState(newLead);
  const [lead, setLead] = useState(() => ({ ...saved, ...begun.get(key)?.now }));

  /** By the last save, which may have arrived though it got no answer. */
  const sent = useRef<Partial<Lead>>({});

  /** The server knows these values now. */
  const settle = (known: Partial<Lead>) => setSaved((old) => ({ ...old, ...known }));

  const { loading, failed, data, reload } = useLatestRead(id, async () => {
    const [reply, tags] = await Promise.all([getLead(id as number), getLeadTags(id as number)]);
    if (!reply) {
      showErrorToast('Failed to load lead data');
      return undefined;
    }
    const stage = statuses.find((status) => status.id === reply.data.statusId);
    return { ...reply.data, ...(stage && stageOf(stage)), tags: tags?.data ?? NO_TAGS };
  });
  const [taken, setTaken] = useState<Lead>();
  if (data && data !== taken) {
    const left = taken ? undefined : begun.get(key);
    const copy = { ...data, ...left?.now };
    // It was stored after all when the window ended before the answer.
    const isLeft = !isSameRecord(typed(copy), typed(data));
    setTaken(data);
    setLead(copy);
    setSaved(isLeft ? { ...data, ...left?.from } : data);
    setBack(isLeft);
  }

  const first = statuses[0];
  useEffect(() => {
    if (id || !first) return;
    const start = (old: Lead) => (old.statusId ? old : { ...old, ...stageOf(first) });
    setLead(start);
    setSaved(start);
  }, [id, first]);

  const isChanged = !isSameRecord(typed(lead), typed(saved));
  const changes = changesOf<Partial<Lead>>(typed(lead), typed(saved), [COUNTRY_AND_STATE]);
  useEffect(() => {
    if (id && !taken) return;
    begun.keep(key, isChanged ? { now: valuesOf(lead, changes), from: valuesOf(saved, changes) } : undefined);
  });
  // Whoever closes the editor while signed in has given up what is typed.
  useEffect(() => () => void (getUserId() && begun.keep(key, undefined)), [key]);

  return {
    lead,
    /** As the server is known to have it. */
    saved,
    setLead,
    settle,
    isLoading: id !== undefined && !data && loading,
    failed: id !== undefined && !data && failed,
    isChanged,
    /** Stores a new lead; it may come back until the answer is there. */
    add: () =>
      begun.send(
        key,
        () => addLeads(lead),
        (reply) => succeeded(reply?.data),
      ),
    /** What this user has changed and not saved. */
    changes,
    /** Tells the user once of what someone else has written in the same fields. */
    isToLook: (newest: Lead) => {
      const { labels, theirs } = leadChangedTwice(changes, saved, newest, sent.current);
      if (labels.length === 0) {
        sent.current = changes;
        return false;
      }
      warnOfChangedMeanwhile(labels.map((label) => i18next.t(label)));
      settle(theirs);
      return true;
    },
    reload,
  };
}
