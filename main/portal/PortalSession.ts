import type { PortalWindow } from '../platform/platform';
import type { ParsedPortalRequest } from './parsePortalRequest';

/** One portal window. The saved log-in lives here only: never on disk, in a log or in a page of ours. */
export interface PortalSession extends Omit<ParsedPortalRequest, 'launchUrl'> {
  window: PortalWindow;
  url: string;
  /** Epoch milliseconds when the window was opened for its current task. */
  openedAt: number;
  autoSubmit: boolean;
  fillInFlight: boolean;
}
