import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast } from '@/core/feedback/toasts';

interface Read {
  loading: boolean;
  failed: boolean;
}

/**
 * Saves what a list or report holds. Asked for while it is being read, the file waits for the end: until then the
 * screen holds the former choice's lines. After a failed read it still does, and there is no file.
 */
export function useSaveWhenRead({ loading, failed }: Read, save: () => unknown): () => void {
  const { t } = useTranslation();
  const isAsked = useRef(false);
  const end = () => {
    if (failed) showErrorToast(t('records.notLoaded'));
    else void save();
  };
  const endWaiting = useEffectEvent(() => {
    if (isAsked.current) end();
    isAsked.current = false;
  });
  useEffect(() => {
    if (!loading) endWaiting();
  }, [loading]);
  return () => {
    if (loading) isAsked.current = true;
    else end();
  };
}
