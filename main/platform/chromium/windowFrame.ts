/*
 * Fits an already open window to the primary screen's work area, then returns the actions that go
 * on steering it. The window id and the chosen size stay in the closure, so later calls measure
 * against the same least size.
 */
import type { Size, WindowSize } from '../platform';
import type { Protocol, Session } from './Protocol';

/** The frame that the window manager draws around a page. */
export interface WindowFrame {
  focus(): Promise<void>;
  /** Brings a minimised window back. */
  restore(): Promise<void>;
  /** The engine can't hold a window at its least size, so a smaller one is drawn out again. */
  keepLeastSize(now: Size): Promise<void>;
}

export async function fitWindow(
  protocol: Protocol,
  session: Session,
  targetId: string,
  first: Size,
  sizeFor: (workArea: Size) => WindowSize,
): Promise<WindowFrame> {
  const [{ windowId }, { screenInfos }] = await Promise.all([
    protocol.send('Browser.getWindowForTarget', { targetId }),
    session.send('Emulation.getScreenInfos'),
  ]);
  const primary = screenInfos.find((screen: { isPrimary: boolean }) => screen.isPrimary) ?? screenInfos[0];
  const size = sizeFor({ width: primary.availWidth, height: primary.availHeight });
  const setBounds = (bounds: object) => protocol.send('Browser.setWindowBounds', { windowId, bounds });
  if (size.width !== first.width || size.height !== first.height) {
    // A window as large as the work area in either direction moves to that area's corner, lest it
    // reach past the edge: 1280 by 700 moves on a 1280 by 720 area, 1000 by 700 stays where it is.
    const fills = size.width >= primary.availWidth || size.height >= primary.availHeight;
    const corner = fills ? { left: primary.availLeft, top: primary.availTop } : {};
    await setBounds({ ...corner, width: size.width, height: size.height });
  }

  const restore = async () => {
    const { bounds } = await protocol.send('Browser.getWindowForTarget', { targetId });
    // Other states are left alone, since 'normal' would also shrink a maximised window.
    if (bounds.windowState === 'minimized') await setBounds({ windowState: 'normal' });
  };
  return {
    restore,
    focus: async () => {
      await restore();
      await session.send('Page.bringToFront');
    },
    keepLeastSize: async ({ width, height }) => {
      if (width >= size.minWidth && height >= size.minHeight) return;
      // Each side is raised on its own: 500 by 900 with a least size of 800 by 600 becomes 800 by
      // 900.
      await setBounds({ width: Math.max(width, size.minWidth), height: Math.max(height, size.minHeight) });
    },
  };
}
