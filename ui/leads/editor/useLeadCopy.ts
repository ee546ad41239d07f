import i18next from 'i18next';
import { useEffect, useState } from 'react';
import { replySucceeded } from '@/core/api/replyBodies';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { changesOf, COUNTRY_AND_STATE } from '@/core/records/changesOf';
import { warnOfChangedMeanwhile } from '@/core/records/warnOfChangedMeanwhile';
import { isSameRecord } from '@/core/records/isSameRecord';
import { begunForms, useBegunForm, useToldOfChangesBack, valuesOf } from '@/core/records/useBegunForm';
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

const begunLeads = begunForms<Lead>('leads');

// Tags are kept by themselves, at once.
const typed = ({ tags: _tags, ...lead }: Lead) => lead;

/** The lead as the editor holds it, and whether anything in it is not saved yet. */
export function useLeadCopy(id: number | undefined, statuses: readonly CrmStatus[]) {
  const begun = useBegunForm(begunLeads, id);
  const [start] = useState(() => begun.over(newLead()));
  const [isBack, setBack] = useState(!id && start.isBack);
  useToldOfChangesBack({ isBack });
  const [saved, setSaved] = useState(start.opened);
  const [lead, setLead] = useState(start.form);

  /** What may have arrived though it got no answer. */
  const [sent, setSent] = useState<Partial<Lead>>({});

  /** The server knows these values now. */
  const settle = (known: Partial<Lead>) => {
    setSent({});
    setSaved((old) => ({ ...old, ...known }));
  };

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
    const copy = taken ? { form: data, opened: data, isBack: false } : begun.over(data);
    setTaken(data);
    setLead(copy.form);
    setSaved(copy.opened);
    setBack(copy.isBack);
  }

  const first = statuses[0];
  useEffect(() => {
    if (id || !first) return;
    const start = (old: Lead) => (old.statusId ? old : { ...old, ...stageOf(first) });
    setLead(start);
    setSaved(start);
  }, [id, first]);

  const isChanged = !isSameRecord(typed(lead), typed(saved));
  const changes = {
    // Typed back, it is a change of what was sent.
    ...valuesOf(lead, sent),
    ...changesOf<Partial<Lead>>(typed(lead), typed(saved), [COUNTRY_AND_STATE]),
  };
  useEffect(() => {
    if (!id || taken) begun.keep(typed(lead), typed(saved), [COUNTRY_AND_STATE]);
  });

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
    add: () => begun.send(() => addLeads(lead), replySucceeded),
    /** What this user has changed and not saved. */
    changes,
    /** Tells the user once of what someone else has written in the same fields. */
    isToLook: (newest: Lead) => {
      const { labels, theirs } = leadChangedTwice(changes, saved, newest, sent);
      if (labels.length === 0) {
        setSent(changes);
        return false;
      }
      warnOfChangedMeanwhile(labels.map((label) => i18next.t(label)));
      settle(theirs);
      return true;
    },
    reload,
  };
}
