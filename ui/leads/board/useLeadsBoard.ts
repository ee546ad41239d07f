import { useCallback, useMemo, useRef, useState } from 'react';
import type { MovingCard } from '@/core/board/movingCards';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { getUserId } from '@/core/session/loginStore';
import type { Lead, LeadTag } from '@/core/types/lead';
import { getAllLeads, getLead, getLeadTagAssignments, updateLead } from '../leadService';

interface BoardData {
  leads: Lead[];
  allTags: LeadTag[];
}

const NO_LEADS: Lead[] = [];
const NO_TAGS: LeadTag[] = [];

async function readBoard(): Promise<BoardData | undefined> {
  const [leads, assignments] = await Promise.all([getAllLeads(), getLeadTagAssignments()]);
  if (!leads) return undefined;
  const tagsOf = new Map<number, LeadTag[]>();
  const tags = new Map<number, LeadTag>();
  for (const { leadId, tags: own } of assignments?.data ?? []) {
    tagsOf.set(leadId, own);
    own.forEach((tag) => tags.set(tag.id, tag));
  }
  return {
    leads: leads.data.map((lead) => ({ ...lead, tags: tagsOf.get(lead.id) ?? NO_TAGS })),
    allTags: [...tags.values()].sort((a, b) => a.name.localeCompare(b.name)),
  };
}

/** The leads of the board, and the way to another status. A card moves only once the server has agreed. */
export function useLeadsBoard() {
  /** Leads that may have changed since the board was read. */
  const changed = useRef(new Set<number>());
  const { data, loading, failed, reload } = useLatestRead('leads', async () => {
    const before = [...changed.current];
    const board = await readBoard();
    if (board) before.forEach((id) => changed.current.delete(id));
    return board;
  });
  const markChanged = useCallback((id: number) => void changed.current.add(id), []);
  const [moving, setMoving] = useState<readonly MovingCard[]>([]);

  const leadUpdate = useCallback(
    async (statusId: number, lead: Lead, columnId?: string) => {
      const mark: MovingCard = { id: lead.id, title: lead.name, columnId };
      setMoving((old) => [...old, mark]);
      try {
        let newest = lead;
        if (changed.current.has(lead.id)) {
          // The whole record is sent: the board's copy would undo what was changed elsewhere.
          const fresh = (await getLead(lead.id))?.data;
          if (!fresh) return showErrorToast('Failed to update lead');
          newest = { ...lead, ...fresh };
        }
        const body = (await updateLead(lead.id, { ...newest, statusId, updatedBy: getUserId() }))?.data;
        if (succeeded(body)) await reload();
        else showErrorMessages(body?.errorMessage);
      } finally {
        setMoving((old) => old.filter((other) => other !== mark));
      }
    },
    [reload],
  );

  return useMemo(
    () => ({
      leads: data?.leads ?? NO_LEADS,
      allTags: data?.allTags ?? NO_TAGS,
      isRead: data !== undefined,
      loading,
      failed,
      reload,
      markChanged,
      leadUpdate,
      moving,
    }),
    [data, loading, failed, reload, markChanged, leadUpdate, moving],
  );
}
