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

/**
 * The notices of the view; "title-changed" carries the new title as its detail, "question" a `SiteQuestion`, "leaving"
 * a `LeavingQuestion`.
 */
export type PortalViewNotice =
  | 'loading-started'
  | 'loading-stopped'
  | 'navigated'
  | 'navigated-in-page'
  | 'title-changed'
  | 'question'
  | 'leaving';

/** The site's page is to be reloaded or left, and waits until its user agrees. */
export interface LeavingQuestion {
  /** A reload sends the form again that the page is the answer to; otherwise entries are lost. */
  sendsAgain: boolean;
  answer: (isAgreed: boolean) => void;
}

/** A message box of the site, which stands still until it is answered. */
export interface SiteQuestion {
  /** Who asks. */
  host: string;
  type: 'alert' | 'confirm' | 'prompt';
  text: string;
  initial: string;
  /** Takes what was typed, an empty text for a plain yes, or nothing for a no. */
  answer: (reply: string | undefined) => void;
}
