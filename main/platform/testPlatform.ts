/*
 * Plays the desktop platform for tests, wholly in memory. A test acts as a page through `ask`,
 * which runs the handler that the code under test gave to `handle`, and sends bare messages
 * through `tell`, which reaches what `listen` added. Opened windows gather in `windows` in their
 * order of opening and stay there once closed, so a test can count them and look at their state.
 */
import { EventEmitter } from 'node:events';
import type {
  GuestPage,
  HostWindow,
  KeyStore,
  MainWindowOptions,
  Platform,
  PortalWindow,
  PortalWindowOptions,
} from './platform';

/** A window without an engine: keeps what it was sent, and closes as its rule says. */
export class TestWindow implements PortalWindow {
  closed = false;
  hasCrashed = false;
  ready = Promise.resolve();
  guest: GuestPage | undefined;
  focused = 0;
  readonly sent: { channel: string; payload?: unknown }[] = [];
  mayClose: HostWindow['mayClose'] = () => true;
  private readonly listeners: (() => void)[] = [];

  constructor(readonly options?: MainWindowOptions | PortalWindowOptions) {}

  onClosed(listener: () => void): void {
    this.listeners.push(listener);
  }
  send(channel: string, payload?: unknown): void {
    this.sent.push({ channel, payload });
  }
  close(quitting = false): void {
    // Marked closed before the listeners run, so a listener that closes the window again changes
    // nothing. When `mayClose` says no, the window stays open and no listener hears of it.
    if (this.closed || !this.mayClose({ quitting })) return;
    this.closed = true;
    this.listeners.forEach((listener) => listener());
  }
  focus(): void {
    this.focused++;
  }
}

export class TestPlatform implements Platform {
  readonly version = '1.2.3';
  readonly staysWithoutWindows = false;
  readonly keyStore: KeyStore = {
    available: async () => true,
    encrypt: async (text) => Buffer.from(text).reverse(),
    // `reverse` works in place, so the bytes are copied first and the caller's buffer keeps its
    // order.
    decrypt: async (bytes) => Buffer.from(bytes).reverse().toString(),
  };
  idle = 0;
  readonly power = Object.assign(new EventEmitter(), { idleSeconds: () => this.idle });
  readonly windows: TestWindow[] = [];
  readonly opened: string[] = [];
  quits = 0;
  private readonly handlers = new Map<string, Parameters<Platform['handle']>[1]>();
  private readonly messages = new EventEmitter();

  handle(...[channel, handler]: Parameters<Platform['handle']>): void {
    this.handlers.set(channel, handler);
  }
  ask(channel: string, payload: unknown, caller: HostWindow): unknown {
    // Throws for a channel without a handler, so register before asking.
    return this.handlers.get(channel)!(payload, caller);
  }
  listen(channel: string, listener: () => void): () => void {
    this.messages.on(channel, listener);
    return () => void this.messages.off(channel, listener);
  }
  tell(channel: string): void {
    this.messages.emit(channel);
  }
  onAllWindowsClosed(): void {}
  openMainWindow(options: MainWindowOptions): TestWindow {
    return this.open(options);
  }
  openPortalWindow(options: PortalWindowOptions): TestWindow {
    return this.open(options);
  }
  openExternal(address: string): void {
    this.opened.push(address);
  }
  quit(): void {
    this.quits++;
  }
  exit(): void {}

  private open(options: MainWindowOptions | PortalWindowOptions): TestWindow {
    const window = new TestWindow(options);
    this.windows.push(window);
    return window;
  }
}
