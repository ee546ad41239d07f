/*
 * Reads the statuses, then the leads, tags and tag assignments together, and joins them in memory
 * by id. Statuses and leads are required: without either, a toast appears and there is no result.
 * Missing tags or assignments merely leave the lists of tags empty.
 */
import { getCrmStatuses } from '@/core/api/lookupService';
import { showErrorToast } from '@/core/feedback/toasts';
import type { Lead, LeadTag } from '@/core/types/lead';
import { getAllLeads, getAllTags, getLeadTagAssignments } from '../leadService';

export interface LeadRow extends Lead {
  statusName: string;
  tags: LeadTag[];
}

/**
 * Shared by the rows and the result, so it must not be changed in place.
 */
const NO_TAGS: LeadTag[] = [];

/** The leads in the order of their ids, with stage and tags, and the tags to filter by; nothing when a read failed. */
export async function readLeadRows(): Promise<{ rows: LeadRow[]; tags: LeadTag[] } | undefined> {
  const statuses = (await getCrmStatuses())?.data;
  if (!statuses) {
    showErrorToast('Failed to fetch status data');
    return undefined;
  }
  // A rejected read rejects the whole call and reaches the caller; only an empty answer is handled
  // below.
  const [leads, tags, assignments] = await Promise.all([
    getAllLeads(),
    getAllTags(),
    getLeadTagAssignments(),
  ]);
  if (!leads) {
    showErrorToast('Failed to fetch leads data');
    return undefined;
  }
  const stages = new Map(statuses.map((status) => [status.id, status]));
  // Without assignments this is `new Map(undefined)`, an empty map.
  const tagsOf = new Map(assignments?.data.map(({ leadId, tags: own }) => [leadId, own]));
  const rows = leads.data.map((lead) => {
    // A lead without a status is looked up under 0, and gets "Unknown Status" if no status has
    // that id.
    const stage = stages.get(lead.statusId ?? 0);
    return {
      ...lead,
      name: lead.name ?? '',
      mobile: lead.mobile ?? '',
      email: lead.email ?? '',
      contactPerson: lead.contactPerson ?? '',
      statusName: stage?.name || 'Unknown Status',
      statusColor: stage?.colorCode,
      tags: tagsOf.get(lead.id) ?? NO_TAGS,
    };
  });
  // Sorting in place is harmless here, because `map` has just made the array.
  return { rows: rows.sort((a, b) => a.id - b.id), tags: tags?.data ?? NO_TAGS };
}
