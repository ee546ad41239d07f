import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast } from '@/core/feedback/toasts';

interface Read {
  data?: unknown;
  loading: boolean;
  failed: boolean;
}

/**
 * Saves what a list or report holds. Asked for while it is being read, the file waits for the end: until then the
 * screen holds the former choice's lines. Where nothing could be read there is no file, not even an empty one.
 */
export function useSaveWhenRead({ data, loading, failed }: Read, save: () => unknown): () => void {
  const { t } = useTranslation();
  const isAsked = useRef(false);
  const end = (isRead: boolean) => {
    if (isRead) void save();
    else showErrorToast(t('records.notLoaded'));
  };
  const endWaiting = useEffectEvent(() => {
    if (isAsked.current) end(!failed);
    isAsked.current = false;
  });
  useEffect(() => {
    if (!loading) endWaiting();
  }, [loading]);
  return () => {
    if (loading) isAsked.current = true;
    else end(data !== undefined);
  };
}
