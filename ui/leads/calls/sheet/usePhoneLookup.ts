import { useTranslation } from 'react-i18next';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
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
  const { busy, run } = useOneAtATime();
  const lookUp = async (phone: string) => {
    if (digitsOf(phone).length < MIN_LOOKUP_DIGITS) {
      showErrorToast(t('leadCalls.errors.InvalidPhone'));
      return;
    }
    try {
      const rows = await searchLeadsByPhone(phone);
      onFound({ phone, rows });
      if (rows.length === 0) showWarningToast(t('leadCalls.search.noResults', { phone }));
    } catch (failure) {
      showError(failure);
    }
  };
  return { isLookingUp: busy, lookUp: (phone: string) => void run(() => lookUp(phone)) };
}
