import type { Channel } from './ipcChannels';

/** What the host's own logic asks of the system it runs on. Nothing above this folder knows the engine. */
export interface Platform {
  readonly version: string;
  /** On macOS an application lives on without windows until it is started again. */
  readonly staysWithoutWindows: boolean;
  readonly keyStore: KeyStore;
  readonly power: Power;

  /** Answers the pages' requests on a channel; a failure rejects the page's promise. */
  handle(channel: Channel, handler: (payload: unknown, caller: HostWindow) => unknown): void;
  /** Listens to one-way messages of any page. */
  listen(channel: Channel, listener: () => void): () => void;

  /** Main and portal windows alike. */
  onAllWindowsClosed(listener: () => void): void;
  openMainWindow(options: MainWindowOptions): HostWindow;
  openPortalWindow(options: PortalWindowOptions): PortalWindow;
  /** Hands an address to the system's own browser, mail program or telephone handler. */
  openExternal(address: string): void;
  /** Asks every window to close and ends the process with the last one; a window that refuses stops it. */
  quit(): void;
  /** Ends the process; every window is closed already. */
  exit(): void;
}

export interface HostWindow {
  readonly closed: boolean;
  /** It was closed by a fault of the engine. */
  readonly hasCrashed: boolean;
  /** Settles when the window can be used; rejects when it could not be opened. */
  readonly ready: Promise<void>;
  /** Asked at each request to close; false keeps the window open. */
  mayClose: (request: { quitting: boolean }) => boolean;
  onClosed(listener: () => void): void;
  /** Dropped when the window has closed. */
  send(channel: Channel, payload?: unknown): void;
  /** Asks the window to close, as its user would. */
  close(): void;
  /** Brings the window to the front, restored when it was minimised. */
  focus(): void;
}

export interface Size {
  width: number;
  height: number;
}

export interface WindowSize extends Size {
  minWidth: number;
  minHeight: number;
}

export interface MainWindowOptions {
  title: string;
  background: string;
  /** The size, from the work area of the primary display. */
  size: (workArea: Size) => WindowSize;
  /** The page asked for an address that its window may not show. */
  onLeave: (address: string) => void;
}

export interface PortalWindowOptions {
  title: string;
  size: WindowSize;
  /** The storage of the embedded site, apart from every other and kept between runs. */
  partition: string;
  /** The address that a web view attached now loads. */
  address: () => string;
  /** Where a window that the site wants to open leads within the view; undefined drops it. */
  popupAddress: (address: string) => string | undefined;
  /** Whether the page there may speak to programs on this computer, such as the one that signs returns. */
  mayReachPrograms: (address: string) => boolean;
  /** The view has finished a page, or has moved within one. */
  onPageReady: () => void;
}

/** Shows one site in an embedded view that has no bridge and is refused every other permission. */
export interface PortalWindow extends HostWindow {
  /** The site's page while one is attached and alive. */
  readonly guest: GuestPage | undefined;
}

export interface GuestPage {
  readonly address: string;
  /** False when the site's certificate is false and its user went on all the same. */
  readonly isTrusted: boolean;
  /** Runs a script in the page with the rights of a user's gesture and waits for its result. */
  run(script: string): Promise<unknown>;
}

/** The system's string encryption. */
export interface KeyStore {
  /** False when the system offers no store that outlasts a restart. */
  available(): Promise<boolean>;
  encrypt(text: string): Promise<Uint8Array>;
  decrypt(bytes: Uint8Array): Promise<string>;
}

export interface Power {
  /** Whole seconds since the last keyboard or pointer input. */
  idleSeconds(): number;
  on(event: 'lock' | 'unlock' | 'resume', listener: () => void): void;
}
