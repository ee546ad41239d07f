/*
 * Implements the platform on an installed browser: opens the windows, routes what their pages say
 * and ends the process. Handlers and listeners are stored by channel, and answerPage, which is
 * passed to both kinds of windows, looks them up when a message comes in. A window stays in one
 * set until it closes. When the last has gone, the quitting flag decides between ending the
 * process and telling the listener for that case.
 */
import { join } from 'node:path';
import type { Channel } from '../ipcChannels';
import { systemKeyStore } from '../keyStore';
import { openAddress } from '../openAddress';
import { untilServed } from '../untilServed';
import type { HostWindow, MainWindowOptions, Platform, PortalWindow, PortalWindowOptions } from '../platform';
import { WINDOW_BACKGROUND } from '../../window/mainWindow';
import { EnginePortalWindow } from './EnginePortalWindow';
import type { PageMessage } from './hostPage';
import { MainWindow } from './MainWindow';
import { PortalBrowser } from './PortalBrowser';
import { SystemPower } from './systemPower';
import { UiFiles } from './uiFiles';

interface ChromiumSetting {
  program: string;
  /** The folder of this user's data. */
  profile: string;
  version: string;
  uiFolder: string;
  apiUrl: string;
  devUrl: string | undefined;
  /** Why there is no service for the pages. */
  fault: Promise<string>;
}

type Handler = (payload: unknown, caller: HostWindow) => unknown;

/** Runs the host's windows on an installed browser of the Chromium family. */
export class ChromiumPlatform implements Platform {
  readonly version: string;
  readonly staysWithoutWindows = process.platform === 'darwin';
  readonly keyStore;
  readonly power = new SystemPower();
  private readonly handlers = new Map<string, Handler>();
  private readonly listeners = new Map<string, Set<() => void>>();
  private readonly windows = new Set<HostWindow>();
  private readonly files: UiFiles;
  private readonly portals: PortalBrowser;
  private quitting = false;
  private allClosed = () => {};
  /**
   * Gives an empty text until a main window opens and puts its own lookup here. A portal window
   * keeps the function that is current when it is opened.
   */
  private language = () => Promise.resolve('');

  constructor(private readonly setting: ChromiumSetting) {
    this.version = setting.version;
    this.keyStore = systemKeyStore(setting.profile);
    this.files = new UiFiles(setting.uiFolder, setting.apiUrl);
    this.portals = new PortalBrowser(
      setting.program,
      join(setting.profile, 'portals'),
      this.files,
      WINDOW_BACKGROUND,
    );
  }

  /**
   * A channel has one handler, whose result answers the page; a second one replaces the first.
   */
  handle(channel: Channel, handler: Handler): void {
    this.handlers.set(channel, handler);
  }

  /**
   * A channel can have several listeners, and the returned function takes this one off again. The
   * same function added twice is held once.
   */
  listen(channel: Channel, listener: () => void): () => void {
    const listeners = this.listeners.get(channel) ?? new Set();
    this.listeners.set(channel, listeners.add(listener));
    return () => void listeners.delete(listener);
  }

  onAllWindowsClosed(listener: () => void): void {
    this.allClosed = listener;
  }

  openMainWindow(options: MainWindowOptions): HostWindow {
    const window = new MainWindow(
      options,
      {
        program: this.setting.program,
        profile: join(this.setting.profile, 'window'),
        files: this.files,
        devUrl: this.setting.devUrl,
        served: Promise.race([untilServed(this.setting.apiUrl), this.setting.fault]),
        isQuitting: () => this.quitting,
        // One refused close calls off the whole quit. Were the flag left set, closing the last
        // window later would end the process instead of calling allClosed.
        onRefusedClose: () => (this.quitting = false),
        onFailedStart: () => {
          console.error(`No window could be opened with ${this.setting.program}. Does it start by itself?`);
          process.exitCode = 1;
        },
        onPage: (session) => void this.power.watch(session).catch(() => undefined),
      },
      this.answerPage,
    );
    this.language = () => window.language();
    return this.keep(window);
  }

  openPortalWindow(options: PortalWindowOptions): PortalWindow {
    return this.keep(new EnginePortalWindow(options, this.portals, this.language, this.answerPage));
  }

  openExternal(address: string): void {
    openAddress(address);
  }

  quit(): void {
    this.quitting = true;
    // Without windows no close would follow to end the process, so it is done here; otherwise the
    // last window to close does it in keep.
    if (!this.windows.size) this.exit();
    for (const window of this.windows) window.close();
  }

  exit(): void {
    // The process ends whether the portal browser closes properly or fails to. Without a quit, a
    // window opened during the wait keeps it running.
    void this.portals.close().finally(() => {
      // Meanwhile the application may have been started again.
      if (this.quitting || !this.windows.size) process.exit();
    });
  }

  private keep<T extends HostWindow>(window: T): T {
    this.windows.add(window);
    window.onClosed(() => {
      // Taken out before the size is checked, so that the last window finds the set empty.
      this.windows.delete(window);
      if (this.windows.size) return;
      if (this.quitting) this.exit();
      else this.allClosed();
    });
    return window;
  }

  /**
   * An arrow function, since it is handed to the windows without its object. A message without an
   * id is a notice for the listeners; one with an id is a request, and an unknown channel throws.
   */
  private readonly answerPage = ({ id, channel, payload }: PageMessage, caller: HostWindow): unknown => {
    if (id === undefined) {
      // Loops over a copy, because a listener may take itself off while it runs, as the one that
      // waits for a closing page does.
      for (const listener of [...(this.listeners.get(channel) ?? [])]) listener();
      return undefined;
    }
    const handler = this.handlers.get(channel);
    if (!handler) throw new Error(`The host knows no request "${channel}".`);
    return handler(payload, caller);
  };
}
