import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useIsChoosing } from '@/core/controls/selects/earlyChoices';
import { showErrorToast } from '@/core/feedback/toasts';

interface Read {
  loading: boolean;
  failed: boolean;
  /** The screen names what it still shows after a failed read: that may be saved. */
  isNamed?: boolean;
}

/**
 * Saves what a list or report holds. Asked for while it is being read or chosen, the file waits for the end: until then
 * the screen holds the former choice's lines. After a failed read it still does, and there is no file.
 */
export function useSaveWhenRead({ loading, failed, isNamed }: Read, save: () => unknown): () => void {
  const { t } = useTranslation();
  const isAsked = useRef(false);
  const isChoosing = useIsChoosing();
  const isBusy = loading || isChoosing;
  const end = () => {
    if (failed) showErrorToast(t('records.notLoaded'));
    else void save();
  };
  const endWaiting = useEffectEvent(() => {
    if (isAsked.current) end();
    isAsked.current = false;
  });
  useEffect(() => {
    if (!isBusy) endWaiting();
  }, [isBusy]);
  return () => {
    if (isBusy) isAsked.current = true;
    else if (isNamed) void save();
    else end();
  };
}
