/*
 * Holds the lead of one editor. With an id, the lead and its tags are read together; without one,
 * a blank lead is the start. Either start goes into a draft filed under the id or 'new', and the
 * hook returns that draft's own members beside the lead and its load state. A new lead gets the
 * first stage once the statuses arrive, and withFirstStage fills it in at saving for a lead that
 * still has none.
 */
import { useEffect, useState } from 'react';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { lookups } from '@/core/lookups/lookups';
import { awaitLookup } from '@/core/lookups/useLookup';
import { COUNTRY_AND_STATE } from '@/core/records/together';
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft } from '@/core/records/useDraft';
import { getUserId } from '@/core/session/loginStore';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead, LeadTag } from '@/core/types/lead';
import { getLead, getLeadTags } from '../leadService';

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

const stageOf = ({ id, name, colorCode }: CrmStatus) => ({
  statusId: id,
  statusName: name,
  statusColor: colorCode,
});

/** The stages may arrive after the press. */
export async function withFirstStage(lead: Lead): Promise<Lead> {
  // A lead with a stage skips the wait. With statusId 0 the list is awaited and its first entry
  // taken; no list or an empty one leaves the lead as it is.
  const [stage] = lead.statusId ? [] : ((await awaitLookup(lookups.crmStatuses)) ?? []);
  return stage ? { ...lead, ...stageOf(stage) } : lead;
}

const drafts = draftsOf<Lead>('leadDrafts', {
  together: [COUNTRY_AND_STATE],
  keepsStart: true,
  labels: {
    name: 'leadForm.leadName',
    statusId: 'leadForm.status',
    ownerUserId: 'leadForm.owner',
    contactPerson: 'leadForm.contactPerson',
    purpose: 'leadForm.purpose',
    mobile: 'leadForm.mobile',
    email: 'leadForm.email',
    website: 'leadForm.website',
    countryId: 'leadForm.country',
    stateId: 'leadForm.state',
    language: 'leadForm.language',
    address: 'leadForm.address',
  },
});

/** The lead while it is edited. */
export function useLeadCopy(id: number | undefined, statuses: readonly CrmStatus[]) {
  /** With what the screens add to it. */
  const complete = (lead: Lead, tags: LeadTag[] = []): Lead => {
    // A statusId that is not among the statuses keeps the name and colour that came with the lead.
    const stage = statuses.find((status) => status.id === lead.statusId);
    return { ...lead, ...(stage && { statusName: stage.name, statusColor: stage.colorCode }), tags };
  };
  const { loading, failed, data, reload } = useLatestRead(id, async () => {
    // Missing tags count as none, but without the lead itself there is no data at all.
    const [reply, tags] = await Promise.all([getLead(id as number), getLeadTags(id as number)]);
    if (!reply) showErrorToast('Failed to load lead data');
    return reply && complete(reply.data, tags?.data);
  });
  const [empty] = useState(newLead);
  // While an existing lead is still being read the draft gets undefined, not the blanks.
  const draft = useDraft(drafts, id ?? 'new', id ? data : empty);
  const { fillIn } = draft;

  const first = statuses[0];
  useEffect(() => {
    if (id || !first) return;
    // A stage chosen before the list arrived stays.
    fillIn((old) => (old.statusId ? old : { ...old, ...stageOf(first) }));
  }, [id, first, fillIn]);

  return {
    ...draft,
    lead: draft.value ?? empty,
    complete,
    isLoading: id !== undefined && !data && loading,
    failed: id !== undefined && !data && failed,
    reload,
  };
}

export type LeadCopy = ReturnType<typeof useLeadCopy>;
