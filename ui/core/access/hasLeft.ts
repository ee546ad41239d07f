/**
 * Whether the user is on the way to another page or tab, whose screen is still loading while this one shows: what
 * corrects the address must then leave it alone, or it would lead them back.
 */
export function hasLeft(shown: string): boolean {
  const address = window.location.hash.replace(/^#\/?/, '/').split('#')[0];
  return Boolean(address) && address !== shown;
}
