/** A file that the window's page, or the site in it, saves on the computer. */
export interface PageDownload {
  id: string;
  name: string;
  state: 'begun' | 'saved' | 'failed';
}

/** The event in which the desktop host tells of a `PageDownload`; browsers show their own message. */
export const PAGE_DOWNLOAD = 'page-download';
