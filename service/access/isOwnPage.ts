import { UI_ORIGIN, isOnThisComputer } from '@/core/desktop/ownPages';

/**
 * Whether a request comes from a page of this computer, or from no page at all. Any web site can reach
 * the service through its visitor's browser, and the sample's log-ins are known to everybody. A site
 * whose name was led to this computer counts as the service's own page, and shows only by its host.
 */
export const isOwnPage = ({ origin, host }: { origin?: string; host?: string }): boolean =>
  (!origin || origin === UI_ORIGIN || isOnThisComputer(origin)) &&
  (!host || isOnThisComputer(`http://${host}`));

/** The origin of the page of this computer that asks; pages of the service itself name it only as "referer". */
export function webPageOf({ origin, referer }: { origin?: string; referer?: string }): string | undefined {
  const address = origin ?? referer;
  return address && isOnThisComputer(address) ? new URL(address).origin : undefined;
}
