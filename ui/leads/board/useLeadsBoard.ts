/*
 * Reads the leads and their tags for the board and moves a lead to another status. Leads and tag
 * assignments come from two requests and are joined here, so that a lead carries its own tags and
 * the board gets a sorted list of those in use. A move sends the change and then reads the board
 * again; the leads aren't altered locally, and the moving list tells which cards are under way
 * meanwhile.
 */
import { useCallback, useState } from 'react';
import { useFocusOnMoved } from '@/core/board/useFocusOnMoved';
import type { MovingCard } from '@/core/board/movingCards';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { getUserId } from '@/core/session/loginStore';
import type { Lead, LeadTag } from '@/core/types/lead';
import { changeLead, getAllLeads, getLeadTagAssignments } from '../leadService';

interface BoardData {
  leads: Lead[];
  allTags: LeadTag[];
}

/**
 * Constants outside the hook, so that renders without data hand out the same array and nothing
 * that depends on it runs anew.
 */
const NO_LEADS: Lead[] = [];
const NO_TAGS: LeadTag[] = [];

async function readBoard(): Promise<BoardData | undefined> {
  const [leads, assignments] = await Promise.all([getAllLeads(), getLeadTagAssignments()]);
  // Without leads there is no board, whereas missing assignments only leave the leads without
  // tags.
  if (!leads) return undefined;
  const tagsOf = new Map<number, LeadTag[]>();
  const tags = new Map<number, LeadTag>();
  for (const { leadId, tags: own } of assignments?.data ?? []) {
    tagsOf.set(leadId, own);
    // Several leads can carry one tag; by its id it is kept once, as it was read last.
    own.forEach((tag) => tags.set(tag.id, tag));
  }
  return {
    leads: leads.data.map((lead) => ({ ...lead, tags: tagsOf.get(lead.id) ?? NO_TAGS })),
    allTags: [...tags.values()].sort((a, b) => a.name.localeCompare(b.name)),
  };
}

/** The leads of the board, and the way to another status. A card moves only once the server has agreed. */
export function useLeadsBoard() {
  const { data, loading, failed, reload } = useLatestRead('leadsBoard', readBoard, { isKept: true });
  useOnNewDay(reload);
  const followFocus = useFocusOnMoved('lead', data);
  const [moving, setMoving] = useState<readonly MovingCard[]>([]);

  const leadUpdate = useCallback(
    async (statusId: number, lead: Lead, columnId?: string) => {
      const mark: MovingCard = { id: lead.id, title: lead.name, columnId };
      followFocus(lead.id);
      setMoving((old) => [...old, mark]);
      try {
        const body = (await changeLead(lead.id, { statusId, updatedBy: getUserId() }))?.data;
        if (!succeeded(body)) showErrorMessages(body?.errorMessage, 'Failed to update lead');
        // Also after a refusal: the lead may have been deleted meanwhile.
        await reload();
      } finally {
        // Compared by identity, not by id: if one lead is moved twice in quick succession, each
        // move takes away its own mark and leaves the other's. In the finally block it goes even
        // when a request throws.
        setMoving((old) => old.filter((other) => other !== mark));
      }
    },
    [reload, followFocus],
  );

  return {
    leads: data?.leads ?? NO_LEADS,
    allTags: data?.allTags ?? NO_TAGS,
    isRead: data !== undefined,
    loading,
    failed,
    reload,
    leadUpdate,
    moving,
  };
}
