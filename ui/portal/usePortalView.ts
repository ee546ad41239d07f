import { useCallback, useEffect, useState } from 'react';
import type { PortalInfo } from '@/core/desktop/desktopBridge';
import type { LeavingQuestion, PortalView, PortalViewNotice, SiteQuestion } from '@/core/desktop/portalView';
import { answerSite } from './answerSite';
import { askBeforeLeaving } from './askBeforeLeaving';

declare module 'react' {
  // eslint-disable-next-line @typescript-eslint/no-namespace -- React keeps the table of elements in one
  namespace JSX {
    interface IntrinsicElements {
      'portal-view': DetailedHTMLProps<HTMLAttributes<PortalView>, PortalView> & { class?: string };
    }
  }
}

export interface PortalViewState {
  address: string;
  canGoBack: boolean;
  canGoForward: boolean;
  goBack: () => void;
  goForward: () => void;
  /** Stops a page that is loading, else loads it again. */
  reloadOrStop: () => void;
}

/** Follows the site's view and names the window after the page in it. */
export function usePortalView(info: PortalInfo | null | undefined) {
  const [view, setView] = useState<PortalView | null>(null);
  const [loading, setLoading] = useState(true);
  const [place, setPlace] = useState({ address: '', canGoBack: false, canGoForward: false });

  useEffect(() => {
    if (!view || !info) return;
    const refresh = () => {
      try {
        setPlace({ address: view.getURL(), canGoBack: view.canGoBack(), canGoForward: view.canGoForward() });
      } catch {
        // The view can't answer yet; its next notice asks again.
      }
    };
    const listeners: Record<PortalViewNotice, (event: Event) => void> = {
      'loading-started': () => setLoading(true),
      'loading-stopped': () => {
        setLoading(false);
        refresh();
      },
      navigated: refresh,
      'navigated-in-page': refresh,
      'title-changed': (event) => {
        const title = (event as CustomEvent<string>).detail;
        if (title) document.title = `${title} - ${info.credentialName} - ${info.clientName}`;
      },
      question: (event) => void answerSite((event as CustomEvent<SiteQuestion>).detail),
      leaving: (event) => void askBeforeLeaving((event as CustomEvent<LeavingQuestion>).detail),
    };
    const entries = Object.entries(listeners);
    for (const [notice, listener] of entries) view.addEventListener(notice, listener);
    return () => entries.forEach(([notice, listener]) => view.removeEventListener(notice, listener));
  }, [view, info]);

  const reloadOrStop = useCallback(() => (loading ? view?.stop() : view?.reload()), [view, loading]);
  const state: PortalViewState = {
    ...place,
    goBack: useCallback(() => view?.goBack(), [view]),
    goForward: useCallback(() => view?.goForward(), [view]),
    reloadOrStop,
  };
  return [setView, state] as const;
}
