import { useCallback, useEffect, useRef, useState } from 'react';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useHighlights } from '@/core/sheet/table/useHighlights';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { isLeadGone } from '../leadCallErrors';

type RunRowAction = (
  row: LeadCallRow,
  operation: () => Promise<LeadCallRow | undefined>,
  successText: string,
) => Promise<boolean>;

/** How the rows stand besides what the server knows. */
export interface RowStates {
  busyLeads: ReadonlySet<number>;
  /** Raised to make a row's pills show the row's values again. */
  epochs: ReadonlyMap<number, number>;
  highlighted: ReadonlySet<number>;
}

const noLeads: ReadonlySet<number> = new Set();

export interface RowActionOwner {
  track: <T>(save: () => Promise<T>) => Promise<T>;
  applyUpdate: (row: LeadCallRow) => void;
  removeLead: (leadId: number) => void;
}

/** Changes made from a row: one at a time for each lead, told of when they end. */
export function useRowActions(
  { track, applyUpdate, removeLead }: RowActionOwner,
  showError: (failure: unknown) => void,
) {
  const { highlighted, highlight } = useHighlights();
  const [busyLeads, setBusyLeads] = useState(noLeads);
  const running = useRef(new Set<number>());
  const [epochs, setEpochs] = useState<RowStates['epochs']>(new Map());

  const resetPills = useCallback((leadId: number) => {
    setEpochs((old) => new Map(old).set(leadId, (old.get(leadId) ?? 0) + 1));
  }, []);

  const runRowAction = useCallback<RunRowAction>(
    async (row, operation, successText) => {
      const { leadId } = row;
      if (running.current.has(leadId)) return false;
      running.current.add(leadId);
      setBusyLeads(new Set(running.current));
      try {
        const updated = await track(operation);
        if (updated) {
          applyUpdate(updated);
          highlight(leadId);
          showSuccessToast(successText);
        }
        return true;
      } catch (failure) {
        resetPills(leadId);
        showError(failure);
        if (isLeadGone(failure)) removeLead(leadId);
        return false;
      } finally {
        running.current.delete(leadId);
        setBusyLeads(new Set(running.current));
      }
    },
    [track, applyUpdate, removeLead, highlight, resetPills, showError],
  );
  return { runRowAction, resetPills, busyLeads, epochs, highlighted, highlight };
}

/** By keyboard the user goes on from the row just changed, whose pill was drawn anew meanwhile. */
export function useFocusAfterChange(busyLeads: ReadonlySet<number>, pillOf: (leadId: number) => string) {
  const before = useRef(busyLeads);
  useEffect(() => {
    const ended = [...before.current].find((leadId) => !busyLeads.has(leadId));
    before.current = busyLeads;
    if (ended === undefined || document.activeElement !== document.body) return;
    document.querySelector<HTMLElement>(pillOf(ended))?.focus({ preventScroll: true });
  }, [busyLeads, pillOf]);
}
