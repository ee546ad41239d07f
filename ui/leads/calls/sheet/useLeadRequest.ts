import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import type { LeadCallRow } from '../leadCall';
import { allocateLeads } from '../leadCallService';
import type { RowActionOwner } from './useRowActions';

const DEFAULT_REQUEST_COUNT = 20;
export const MAX_REQUEST_COUNT = 100;

interface Owner extends Pick<RowActionOwner, 'track'> {
  rows: readonly LeadCallRow[];
  /** Receives the whole list of today. */
  onAllocated: (rows: LeadCallRow[]) => void;
  highlight: (leadId: number) => void;
  showError: (failure: unknown) => void;
}

/** Asks the server for more leads to call today. */
export function useLeadRequest({ rows, onAllocated, track, highlight, showError }: Owner) {
  const { t } = useTranslation();
  const [count, setCount] = useState(DEFAULT_REQUEST_COUNT);
  const { busy, run } = useOneAtATime();

  const send = async () => {
    const asked = Math.floor(count);
    if (!(asked >= 1 && asked <= MAX_REQUEST_COUNT)) {
      showErrorToast(t('leadCalls.errors.InvalidCount'));
      return;
    }
    const known = new Set(rows.map(({ leadId }) => leadId));
    try {
      const listed = await track(() => allocateLeads(asked));
      const added = listed.filter(({ leadId }) => !known.has(leadId));
      if (listed.length > 0) {
        onAllocated(listed);
        added.forEach(({ leadId }) => highlight(leadId));
      }
      if (added.length > 0) showSuccessToast(t('leadCalls.request.allocated', { count: added.length }));
      else showWarningToast(t('leadCalls.request.noneAvailable'));
    } catch (failure) {
      showError(failure);
    }
  };
  return { count, setCount, isAllocating: busy, send: () => void run(send) };
}
