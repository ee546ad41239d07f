import { safeWebUrl } from './safeHref';

/**
 * Opens a file of the server; false when the address is none that may be opened.
 * The window's name lets the next file reuse it, so the link back is cut by hand instead of by "noopener".
 */
export function openFileUrl(address: string | null | undefined, windowName = 'taskdoc'): boolean {
  const url = safeWebUrl(address);
  if (!url) return false;
  const opened = window.open(url, windowName);
  if (opened) opened.opener = null;
  return true;
}
