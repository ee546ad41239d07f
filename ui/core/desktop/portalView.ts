/**
 * The element "portal-view", which the desktop host defines in portal windows: a site in a view of its
 * own. Which site it loads and where its storage lies are the host's to say, whatever the attributes hold.
 */
export interface PortalView extends HTMLElement {
  goBack(): void;
  goForward(): void;
  stop(): void;
  reload(): void;
  canGoBack(): boolean;
  canGoForward(): boolean;
  getURL(): string;
}

/** The notices of the view; "title-changed" carries the new title as its detail. */
export type PortalViewNotice =
  'loading-started' | 'loading-stopped' | 'navigated' | 'navigated-in-page' | 'title-changed';
