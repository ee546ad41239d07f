import type { GuestPage } from '../platform';
import type { Session } from './Protocol';

interface GuestNotice {
  type: 'loading-started' | 'loading-stopped' | 'navigated' | 'navigated-in-page' | 'title-changed';
  address?: string;
  back?: boolean;
  forward?: boolean;
  title?: string;
}

/** A page whose document is there counts as ready after this time, whatever it still waits for. */
const READY_MS = 3000;

/** The site's page inside a portal window, watched through its own part of the protocol. */
export class PortalGuest implements GuestPage {
  address = '';
  private frameId = '';
  /** The empty page that the view begins with is nobody's concern. */
  private hasBegun = false;
  private isReady = false;
  private readyTimer: NodeJS.Timeout | undefined;
  private readonly distrusted = new Set<string>();

  constructor(
    private readonly session: Session,
    private readonly notify: (notice: GuestNotice) => void,
    private readonly onPageReady: () => void,
  ) {}

  get isTrusted(): boolean {
    return URL.canParse(this.address) && !this.distrusted.has(new URL(this.address).origin);
  }

  /** To be called before the site loads: how its connection is secured can't be asked later. */
  async attach(): Promise<void> {
    const { session } = this;
    session.on('Page.frameStartedNavigating', ({ url }) => (this.hasBegun ||= url !== 'about:blank'));
    session.on('Page.frameStartedLoading', ({ frameId }) => {
      if (this.hasBegun && frameId === this.frameId) this.notify({ type: 'loading-started' });
    });
    session.on('Page.frameStoppedLoading', ({ frameId }) => {
      if (!this.hasBegun || frameId !== this.frameId) return;
      void this.tellPlace('loading-stopped');
      this.tellTitle();
      this.ready();
    });
    session.on('Page.domContentEventFired', () => {
      if (!this.hasBegun) return;
      this.tellTitle();
      this.readyTimer = setTimeout(() => this.ready(), READY_MS);
    });
    session.on('Page.frameNavigated', ({ frame }) => {
      if (this.hasBegun && !frame.parentId) void this.arrived(frame as Frame);
    });
    session.on('Page.navigatedWithinDocument', ({ frameId, url }) => {
      if (frameId !== this.frameId) return;
      this.address = url as string;
      void this.tellPlace('navigated-in-page');
      this.tellTitle();
      this.onPageReady();
    });
    session.on('Network.responseReceived', ({ type, response }) => {
      if (type !== 'Document') return;
      const { origin } = new URL(response.url as string);
      if (String(response.securityState).startsWith('insecure')) this.distrusted.add(origin);
      else this.distrusted.delete(origin);
    });
    await Promise.all([
      session.send('Page.enable'),
      session.send('Network.enable', { maxTotalBufferSize: 0, maxResourceBufferSize: 0 }),
    ]);
    const { frameTree } = await session.send('Page.getFrameTree');
    this.frameId = frameTree.frame.id;
  }

  async run(script: string): Promise<unknown> {
    const { result, exceptionDetails } = await this.session.send('Runtime.evaluate', {
      expression: script,
      userGesture: true,
      awaitPromise: true,
      returnByValue: true,
    });
    if (exceptionDetails) throw new Error('The script failed in the page.');
    return result.value;
  }

  private async arrived({ id, url, unreachableUrl }: Frame): Promise<void> {
    const isFirst = !this.address;
    this.frameId = id;
    this.isReady = false;
    clearTimeout(this.readyTimer);
    // A site that can't be reached shows the browser's own page; the address stays the one asked for.
    this.address = unreachableUrl ?? url;
    // No way back to the empty page.
    if (isFirst) await this.session.send('Page.resetNavigationHistory').catch(() => undefined);
    await this.tellPlace('navigated');
  }

  /** Once for each document: what its user types into it later stays. */
  private ready(): void {
    clearTimeout(this.readyTimer);
    if (this.isReady) return;
    this.isReady = true;
    this.onPageReady();
  }

  private async tellPlace(type: GuestNotice['type']): Promise<void> {
    // The view's own answers still count an entry that was dropped from its history.
    const history = await this.session.send('Page.getNavigationHistory').catch(() => undefined);
    const [back, forward] = history
      ? [history.currentIndex > 0, history.currentIndex < history.entries.length - 1]
      : [false, false];
    this.notify({ type, address: this.address, back, forward });
  }

  private tellTitle(): void {
    this.run('document.title').then(
      (title) => this.notify({ type: 'title-changed', title: String(title) }),
      () => undefined,
    );
  }
}

interface Frame {
  id: string;
  url: string;
  unreachableUrl?: string;
}
