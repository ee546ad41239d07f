import type { GuestPage } from '../platform';
import type { Reply, Session } from './Protocol';

interface GuestNotice {
  type: 'loading-started' | 'loading-stopped' | 'navigated' | 'navigated-in-page' | 'title-changed';
  address?: string;
  back?: boolean;
  forward?: boolean;
  /** The page came in answer to a form, which a reload sends again. */
  isAnswer?: boolean;
  title?: string;
}

/** A page whose document is there counts as ready after this time, whatever it still waits for. */
const READY_MS = 3000;

/** The site's page inside a portal window, watched through its own part of the protocol. */
export class PortalGuest implements GuestPage {
  address = '';
  private frameId = '';
  private isReady = false;
  private isAnswer = false;
  /** Documents on their way that a form was sent for. */
  private readonly answers = new Set<string>();
  private readyTimer: NodeJS.Timeout | undefined;
  private loaderId = '';
  /** The documents that came over a secured connection, as did all that they have loaded. */
  private readonly secured = new Set<string>();

  constructor(
    private readonly session: Session,
    private readonly notify: (notice: GuestNotice) => void,
    private readonly onPageReady: () => void,
  ) {}

  get isTrusted(): boolean {
    return this.secured.has(this.loaderId);
  }

  /** To be called before the site loads: how its connection is secured can't be asked later. */
  async attach(): Promise<void> {
    const { session } = this;
    session.on('Page.frameStartedLoading', ({ frameId }) => {
      if (frameId === this.frameId) this.notify({ type: 'loading-started' });
    });
    session.on('Page.frameStoppedLoading', ({ frameId }) => {
      if (frameId !== this.frameId) return;
      this.tellPlace('loading-stopped');
      this.tellTitle();
      this.ready();
    });
    session.on('Page.domContentEventFired', () => {
      // The engine knows no history while it changes from one site's process to the other's.
      this.tellPlace('navigated');
      this.tellTitle();
      this.readyTimer = setTimeout(() => this.ready(), READY_MS);
    });
    session.on('Page.frameNavigated', ({ frame }) => {
      if (!frame.parentId) this.arrived(frame as Frame);
    });
    session.on('Page.navigatedWithinDocument', ({ frameId, url, navigationType }) => {
      if (frameId !== this.frameId) return;
      this.address = url as string;
      if (navigationType === 'historyApi') this.isAnswer = false;
      this.tellPlace('navigated-in-page');
      this.tellTitle();
      this.onPageReady();
    });
    session.on('Network.requestWillBeSent', ({ type, requestId, request }) => {
      if (type !== 'Document') return;
      // A redirect keeps the id, and mostly drops the form.
      if (request.method === 'POST') this.answers.add(requestId as string);
      else this.answers.delete(requestId as string);
    });
    session.on('Network.responseReceived', ({ requestId, loaderId, response }) => {
      // A false certificate that its user accepted serves scripts and frames too, which read what is filled in.
      if (!isSecured(response)) this.secured.clear();
      else if (requestId === loaderId) this.secured.add(loaderId as string);
    });
    await Promise.all([
      session.send('Page.enable'),
      session.send('Network.enable', { maxTotalBufferSize: 0, maxResourceBufferSize: 0 }),
    ]);
    const { frameTree } = await session.send('Page.getFrameTree');
    this.frameId = frameTree.frame.id;
  }

  /** Runs in the document that is shown now: one that takes its place meanwhile must not get to know the script. */
  async run(script: string): Promise<unknown> {
    const { session, loaderId } = this;
    const { result: page } = await session.send('Runtime.evaluate', { expression: 'window' });
    if (loaderId !== this.loaderId) throw new Error('The page has changed.');
    const { result, exceptionDetails } = await session.send('Runtime.callFunctionOn', {
      objectId: page.objectId,
      functionDeclaration: `() => (${script}\n)`,
      userGesture: true,
      awaitPromise: true,
      returnByValue: true,
    });
    if (exceptionDetails) throw new Error('The script failed in the page.');
    return result.value;
  }

  private arrived({ id, loaderId, url, unreachableUrl }: Frame): void {
    this.frameId = id;
    this.loaderId = loaderId;
    this.isReady = false;
    this.isAnswer = this.answers.delete(loaderId);
    clearTimeout(this.readyTimer);
    // A site that can't be reached shows the browser's own page; the address stays the one asked for.
    this.address = unreachableUrl ?? url;
    this.tellPlace('navigated');
  }

  /** Once for each document: what its user types into it later stays. */
  private ready(): void {
    clearTimeout(this.readyTimer);
    if (this.isReady) return;
    this.isReady = true;
    this.onPageReady();
  }

  private tellPlace(type: GuestNotice['type']): void {
    this.place().then(
      (place) => this.notify({ type, ...place }),
      () => this.notify({ type, address: this.address }),
    );
  }

  private async place() {
    const { session, address, isAnswer } = this;
    const { currentIndex, entries } = await session.send('Page.getNavigationHistory');
    // The empty page that the view began with is no place to go back to.
    const first = entries[0]?.url === 'about:blank' ? 1 : 0;
    if (first && currentIndex === first) session.send('Page.resetNavigationHistory').catch(() => undefined);
    return { address, isAnswer, back: currentIndex > first, forward: currentIndex < entries.length - 1 };
  }

  private tellTitle(): void {
    this.run('document.title').then(
      (title) => this.notify({ type: 'title-changed', title: String(title) }),
      () => undefined,
    );
  }
}

/** What lies in the page's own address counts as neither. */
export const isSecured = ({ securityState }: Reply): boolean => !String(securityState).startsWith('insecure');

interface Frame {
  id: string;
  /** The id of the request for its document. */
  loaderId: string;
  url: string;
  unreachableUrl?: string;
}
