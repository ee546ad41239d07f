import { useCallback, useEffect, useRef, useState } from 'react';
import { useFocusOnMoved } from '@/core/board/useFocusOnMoved';
import type { MovingCard } from '@/core/board/movingCards';
import { showErrorToast } from '@/core/feedback/toasts';
import { useKeptRead } from '@/core/hooks/useKeptRead';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { getUserId } from '@/core/session/loginStore';
import type { Lead, LeadTag } from '@/core/types/lead';
import { getAllLeads, getLead, getLeadTagAssignments, updateLead } from '../leadService';

interface BoardData {
  leads: Lead[];
  allTags: LeadTag[];
  /** The moment at which the read began. */
  readAt: number;
}

const NO_LEADS: Lead[] = [];
const NO_TAGS: LeadTag[] = [];

/** Moments in their order; two of them never fall together. */
let moment = 0;
const now = () => ++moment;

async function readBoard(): Promise<BoardData | undefined> {
  const readAt = now();
  const [leads, assignments] = await Promise.all([getAllLeads(), getLeadTagAssignments()]);
  if (!leads) return undefined;
  const tagsOf = new Map<number, LeadTag[]>();
  const tags = new Map<number, LeadTag>();
  for (const { leadId, tags: own } of assignments?.data ?? []) {
    tagsOf.set(leadId, own);
    own.forEach((tag) => tags.set(tag.id, tag));
  }
  return {
    readAt,
    leads: leads.data.map((lead) => ({ ...lead, tags: tagsOf.get(lead.id) ?? NO_TAGS })),
    allTags: [...tags.values()].sort((a, b) => a.name.localeCompare(b.name)),
  };
}

/** The leads of the board, and the way to another status. A card moves only once the server has agreed. */
export function useLeadsBoard() {
  const { data, loading, failed, reload } = useKeptRead('leadsBoard', readBoard);
  const [openedAt] = useState(now);
  const changedAt = useRef(new Map<number, number>());
  const readAt = useRef(0);
  useEffect(() => {
    readAt.current = data?.readAt ?? 0;
  }, [data]);

  /** For leads that were opened or got an activity. */
  const markChanged = useCallback((id: number) => void changedAt.current.set(id, now()), []);
  const followFocus = useFocusOnMoved('lead', data);
  const [moving, setMoving] = useState<readonly MovingCard[]>([]);

  const leadUpdate = useCallback(
    async (statusId: number, lead: Lead, columnId?: string) => {
      const mark: MovingCard = { id: lead.id, title: lead.name, columnId };
      followFocus(lead.id);
      setMoving((old) => [...old, mark]);
      try {
        let newest = lead;
        if (readAt.current < Math.max(openedAt, changedAt.current.get(lead.id) ?? 0)) {
          // The whole record is sent: the board's copy would undo what was changed since it was read.
          const fresh = (await getLead(lead.id))?.data;
          if (!fresh) return showErrorToast('Failed to update lead');
          newest = { ...lead, ...fresh };
        }
        const body = (await updateLead(lead.id, { ...newest, statusId, updatedBy: getUserId() }))?.data;
        if (succeeded(body)) await reload();
        else showErrorMessages(body?.errorMessage, 'Failed to update lead');
      } finally {
        setMoving((old) => old.filter((other) => other !== mark));
      }
    },
    [openedAt, reload, followFocus],
  );

  return {
    leads: data?.leads ?? NO_LEADS,
    allTags: data?.allTags ?? NO_TAGS,
    isRead: data !== undefined,
    loading,
    failed,
    reload,
    markChanged,
    leadUpdate,
    moving,
  };
}
