import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { digitsOf } from '@/core/text/phoneDigits';
import { searchLeadsByPhone } from '../leadCallService';
import type { PhoneLookup } from './useCallList';

const MIN_LOOKUP_DIGITS = 4;

/** Searches all leads, not only those on the list, by a telephone number. */
export function usePhoneLookup(
  onFound: (lookup: PhoneLookup) => void,
  showError: (failure: unknown) => void,
) {
  const { t } = useTranslation();
  /** The search under way; none once the user has cleared everything. */
  const [running, setRunning] = useState<{ phone: string }>();
  const newest = useRef(running);
  const begin = useCallback((search?: { phone: string }) => {
    newest.current = search;
    setRunning(search);
  }, []);

  const lookUp = async (phone: string) => {
    if (newest.current) return;
    if (digitsOf(phone).length < MIN_LOOKUP_DIGITS) {
      showErrorToast(t('leadCalls.errors.InvalidPhone'));
      return;
    }
    const search = { phone };
    begin(search);
    try {
      const rows = await searchLeadsByPhone(phone);
      if (newest.current !== search) return;
      onFound({ phone, rows });
      if (rows.length === 0) showWarningToast(t('leadCalls.search.noResults', { phone }));
    } catch (failure) {
      if (newest.current === search) showError(failure);
    } finally {
      if (newest.current === search) begin();
    }
  };
  return {
    isLookingUp: running !== undefined,
    lookUp: (phone: string) => void lookUp(phone),
    /** What is still under way no longer matters. */
    forget: begin,
  };
}
