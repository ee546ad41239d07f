import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { isLostAnswer } from '@/core/http/requestIds';
import { utcToday } from '@/core/rules/callDays';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { allocateLeads, getCallDashboard } from '../leadCallService';
import type { RowActionOwner } from './useRowActions';

const DEFAULT_REQUEST_COUNT = 20;
export const MAX_REQUEST_COUNT = 100;

interface Owner extends Pick<RowActionOwner, 'track'> {
  /** Today's list as it is known; none while the sheet has not read it. */
  listedToday: () => readonly LeadCallRow[] | undefined;
  /** Receives the whole list of today. */
  onAllocated: (rows: LeadCallRow[]) => void;
  highlight: (leadId: number) => void;
  showError: (failure: unknown) => void;
}

/** Asks the server for more leads to call today. */
export function useLeadRequest({ listedToday, onAllocated, track, highlight, showError }: Owner) {
  const { t } = useTranslation();
  const [count, setCount] = useState(DEFAULT_REQUEST_COUNT);
  const { busy, run } = useOneAtATime();
  /** The list before a first try whose answer may have got lost: a later one would hold what that one brought. */
  const before = useRef<readonly LeadCallRow[]>(undefined);

  const send = async () => {
    const asked = Math.floor(count);
    if (!(asked >= 1 && asked <= MAX_REQUEST_COUNT)) {
      showErrorToast(t('leadCalls.errors.InvalidCount'));
      return;
    }
    const isNew = ({ leadId }: LeadCallRow) => !before.current?.some((row) => row.leadId === leadId);
    try {
      const listed = await track(async () => {
        before.current ??= listedToday() ?? (await getCallDashboard(utcToday()));
        return allocateLeads(asked, before.current);
      });
      const added = listed.filter(isNew);
      before.current = undefined;
      if (listed.length > 0) {
        onAllocated(listed);
        added.forEach(({ leadId }) => highlight(leadId));
      }
      if (added.length > 0) showSuccessToast(t('leadCalls.request.allocated', { count: added.length }));
      else showWarningToast(t('leadCalls.request.noneAvailable'));
    } catch (failure) {
      if (!isLostAnswer(failure)) before.current = undefined;
      showError(failure);
    }
  };
  return { count, setCount, isAllocating: busy, send: () => void run(send) };
}
