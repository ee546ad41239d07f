import type { GuestPage } from '../platform';
import type { Session } from './Protocol';

interface GuestNotice {
  type: 'loading-started' | 'loading-stopped' | 'navigated' | 'navigated-in-page' | 'title-changed';
  address?: string;
  title?: string;
}

/** The site's page inside a portal window, watched through its own part of the protocol. */
export class PortalGuest implements GuestPage {
  address = '';
  private frameId = '';

  constructor(
    private readonly session: Session,
    private readonly notify: (notice: GuestNotice) => void,
    private readonly onPageReady: () => void,
  ) {}

  async attach(): Promise<void> {
    const { session } = this;
    session.on('Page.frameStartedLoading', ({ frameId }) => {
      if (frameId === this.frameId) this.notify({ type: 'loading-started' });
    });
    session.on('Page.frameStoppedLoading', ({ frameId }) => frameId === this.frameId && this.stopped());
    session.on('Page.frameNavigated', ({ frame }) => {
      if (frame.parentId) return;
      this.frameId = frame.id as string;
      // A site that can't be reached shows the browser's own page; the address stays the one asked for.
      this.moved('navigated', (frame.unreachableUrl ?? frame.url) as string);
    });
    session.on('Page.navigatedWithinDocument', ({ frameId, url }) => {
      if (frameId !== this.frameId) return;
      this.moved('navigated-in-page', url as string);
      this.tellTitle();
      this.onPageReady();
    });
    await session.send('Page.enable');
    const { frameTree } = await session.send('Page.getFrameTree');
    this.frameId = frameTree.frame.id;
    this.address ||= frameTree.frame.unreachableUrl ?? frameTree.frame.url;
    // A quick site may have been there before the host was.
    if (this.address && (await this.run('document.readyState')) === 'complete') this.stopped();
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

  private stopped(): void {
    this.notify({ type: 'loading-stopped', address: this.address });
    this.tellTitle();
    this.onPageReady();
  }

  private tellTitle(): void {
    this.run('document.title').then(
      (title) => this.notify({ type: 'title-changed', title: String(title) }),
      () => undefined,
    );
  }

  private moved(type: 'navigated' | 'navigated-in-page', address: string): void {
    this.address = address;
    this.notify({ type, address });
  }
}
