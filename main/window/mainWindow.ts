import type { Platform, Size, WindowSize } from '../platform/platform';

export const APP_NAME = 'Kestrova';
export const WINDOW_BACKGROUND = '#f2f2f5';

export function mainWindowSize({ width, height }: Size): WindowSize {
  return {
    width: Math.min(1366, width),
    height: Math.min(860, height),
    minWidth: Math.min(1024, width),
    minHeight: Math.min(640, height),
  };
}

/** Whether the main window itself may load the address. */
export function staysInMainWindow(current: string, target: string): boolean {
  if (!URL.canParse(current) || !URL.canParse(target)) return false;
  const [from, to] = [new URL(current), new URL(target)];
  // Every address of a scheme without hosts has the origin "null", which says nothing about who wrote the page.
  return from.origin !== 'null' && from.origin === to.origin && from.protocol === to.protocol;
}

export function openExternallyIfSafe(platform: Pick<Platform, 'openExternal'>, address: string): void {
  if (/^(https?|mailto|tel):/i.test(address)) platform.openExternal(address);
}
