import i18next from 'i18next';
import { PAGE_DOWNLOAD, type PageDownload } from '@/core/desktop/pageDownload';
import { showErrorToast, showSuccessToast, showWaiting } from '@/core/feedback/toasts';

/** Says which file is saved, in windows of the desktop host; gives the function that ends it. */
export function tellDownloads(): () => void {
  const waiting = new Map<string, () => void>();
  const tell = (event: Event) => {
    const { id, name, state } = (event as CustomEvent<PageDownload>).detail;
    waiting.get(id)?.();
    waiting.delete(id);
    if (state === 'begun') waiting.set(id, showWaiting(i18next.t('download.begun', { name })));
    else if (state === 'saved') showSuccessToast(i18next.t('download.saved', { name }));
    else showErrorToast(i18next.t('download.failed', { name }));
  };
  window.addEventListener(PAGE_DOWNLOAD, tell);
  return () => window.removeEventListener(PAGE_DOWNLOAD, tell);
}
