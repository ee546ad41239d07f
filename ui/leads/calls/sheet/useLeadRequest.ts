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

interface Request {
  day: string;
  id: string;
  before?: readonly LeadCallRow[];
}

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
  /** A press whose answer got lost, with the list before it: the next one on the same day is its repetition. */
  const lost = useRef<Request>(undefined);

  const send = async () => {
    const asked = Math.floor(count);
    if (!(asked >= 1 && asked <= MAX_REQUEST_COUNT)) {
      showErrorToast(t('leadCalls.errors.InvalidCount'));
      return;
    }
    const day = utcToday();
    const request: Request = lost.current?.day === day ? lost.current : { day, id: crypto.randomUUID() };
    lost.current = undefined;
    try {
      const listed = await track(async () => {
        request.before ??= listedToday() ?? (await getCallDashboard(day));
        return allocateLeads(asked, request.id);
      });
      const added = listed.filter(({ leadId }) => !request.before?.some((row) => row.leadId === leadId));
      if (listed.length > 0) {
        onAllocated(listed);
        added.forEach(({ leadId }) => highlight(leadId));
      }
      if (added.length > 0) showSuccessToast(t('leadCalls.request.allocated', { count: added.length }));
      else showWarningToast(t('leadCalls.request.noneAvailable'));
    } catch (failure) {
      if (isLostAnswer(failure)) lost.current = request;
      showError(failure);
    }
  };
  return { count, setCount, isAllocating: busy, send: () => void run(send) };
}
