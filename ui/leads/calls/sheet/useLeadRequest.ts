/*
 * Lets the user ask for a number of further leads and reports which ones are new. It compares
 * lists by lead id instead of relying on the reply alone, so leads brought by a request whose
 * answer was lost are still recognised. Such a request is followed by a reading of the list, and a
 * later press asks the server again only if that list shows nothing new.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { isLostAnswer } from '@/core/http/requestIds';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { allocateLeads } from '../leadCallService';
import type { useCallList } from './useCallList';
import type { RowActionOwner } from './useRowActions';

const DEFAULT_REQUEST_COUNT = 20;
export const MAX_REQUEST_COUNT = 100;

interface Owner extends Pick<RowActionOwner, 'track'> {
  list: Pick<ReturnType<typeof useCallList>, 'data' | 'failed' | 'reload'>;
  /** Receives the whole list of today. */
  onAllocated: (rows: LeadCallRow[]) => void;
  highlight: (leadId: number) => void;
  showError: (failure: unknown) => void;
}

/** Asks the server for more leads to call today. */
export function useLeadRequest({ list, onAllocated, track, highlight, showError }: Owner) {
  const { t } = useTranslation();
  const [count, setCount] = useState(DEFAULT_REQUEST_COUNT);
  const { busy, run } = useOneAtATime();

  const send = async () => {
    const asked = Math.floor(count);
    // Written as a negation so that NaN, which fails both comparisons, is refused too. 20.9 is
    // asked as 20, while 0.5 becomes 0 and is refused.
    if (!(asked >= 1 && asked <= MAX_REQUEST_COUNT)) {
      showErrorToast(t('leadCalls.errors.InvalidCount'));
      return;
    }
    // One that couldn't be read may lack what an earlier press has brought.
    let rows = list.data && !list.failed ? list.data : await list.reload();
    if (!rows) return;
    // The leads last held by the list are the measure, even if its latest reading failed. With 1
    // and 2 held and 1, 2 and 3 just read, 3 counts as added and nothing more is requested.
    const known = new Set((list.data ?? rows).map(({ leadId }) => leadId));
    const addedTo = (newest: LeadCallRow[]) => newest.filter(({ leadId }) => !known.has(leadId));
    try {
      if (!addedTo(rows).length) rows = await track(() => allocateLeads(asked));
    } catch (failure) {
      // Other failures leave an empty list and are therefore shown; only a lost answer is worth a
      // reading.
      rows = (isLostAnswer(failure) && (await list.reload())) || [];
      if (!addedTo(rows).length) return showError(failure);
    }
    // An empty reply must not wipe the list that is on screen.
    if (rows.length > 0) onAllocated(rows);
    const added = addedTo(rows);
    added.forEach(({ leadId }) => highlight(leadId));
    if (added.length > 0) showSuccessToast(t('leadCalls.request.allocated', { count: added.length }));
    else showWarningToast(t('leadCalls.request.noneAvailable'));
  };
  return { count, setCount, isAllocating: busy, send: () => void run(send) };
}
