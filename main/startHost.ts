/*
 * Wires the host together: handlers for the session, version and portals are registered before the
 * main window opens, so its page finds them ready. The window's closing decides whether another
 * follows, and `reactivate` brings it back when the application is started again.
 */
import { Activity } from './activity/Activity';
import { IPC } from './platform/ipcChannels';
import type { HostWindow, Platform } from './platform/platform';
import { PortalWindows } from './portal/PortalWindows';
import { SessionFile } from './session/SessionFile';
import { APP_NAME, mainWindowSize, openExternallyIfSafe, WINDOW_BACKGROUND } from './window/mainWindow';

const MOST_CRASHES = 3;

export interface Host {
  /** The application was started again while it runs. */
  reactivate(): void;
}

/** Opens the application: the answers to the pages first, then the main window. */
export function startHost(platform: Platform, sessionPath: string): Host {
  const activity = new Activity(platform);
  const session = new SessionFile(sessionPath, platform.keyStore);
  platform.handle(IPC.sessionGet, () => session.read());
  platform.handle(IPC.sessionSet, (value) => session.write(value));
  platform.handle(IPC.appVersion, () => platform.version);

  const portals = new PortalWindows(platform, activity);
  portals.register();
  platform.handle(IPC.sessionClear, () => {
    // Forgotten at once, without waiting for the file to be removed.
    portals.forgetLogins();
    return session.clear();
  });

  let mainWindow: HostWindow;
  let isWantedAgain = false;
  // Counted over the whole run and never set back: crashes one to three reopen the window, the
  // fourth doesn't.
  let crashes = 0;
  const createWindow = () => {
    // Reset for each new window, or its own closing would open yet another.
    isWantedAgain = false;
    mainWindow = platform.openMainWindow({
      title: APP_NAME,
      background: WINDOW_BACKGROUND,
      size: mainWindowSize,
      onLeave: (address) => openExternallyIfSafe(platform, address),
    });
    activity.register(mainWindow);
    mainWindow.onClosed(() => {
      // With what was being typed; an engine that always crashes is not tried for ever.
      if (isWantedAgain || (mainWindow.hasCrashed && crashes++ < MOST_CRASHES)) createWindow();
    });
  };
  platform.onAllWindowsClosed(() => {
    if (!platform.staysWithoutWindows) platform.exit();
  });

  createWindow();
  return {
    reactivate: () => {
      if (mainWindow.closed) return createWindow();
      // A window still closing can't be kept, so the wish waits for `onClosed`.
      isWantedAgain = activity.isClosing;
      mainWindow.focus();
    },
  };
}
