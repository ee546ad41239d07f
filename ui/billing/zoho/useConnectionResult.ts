import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useLocation, useSearchParams } from 'react-router';
import { hasLeft } from '@/core/access/hasLeft';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import type { ZohoProduct } from './zohoProducts';

/** Reports how an authorisation ended, when the page was opened with its result, and takes that out of the address. */
export function useConnectionResult({ resultKey, connectionTexts }: ZohoProduct, onReported: () => void) {
  const { t } = useTranslation();
  const { pathname, search } = useLocation();
  const [query, setQuery] = useSearchParams();
  const isReported = useRef(false);
  const result = query.get(resultKey);

  useEffect(() => {
    if (!result) return;
    if (!isReported.current) {
      isReported.current = true;
      if (result === 'success') showSuccessToast(t(`${connectionTexts}.connectSuccessToast`));
      else showErrorToast(query.get('reason') || t(`${connectionTexts}.connectErrorToast`));
      onReported();
    }
    // Others change the address in the same moment and may bring the result back: then it goes once more.
    if (hasLeft(pathname + search)) return;
    setQuery(
      (old) => {
        const rest = new URLSearchParams(old);
        rest.delete(resultKey);
        rest.delete('reason');
        return rest;
      },
      { replace: true },
    );
  });
}
