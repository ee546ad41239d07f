/*
 * Opens a page of ours in the portal browser, answers its requests from the UI files and lets it
 * hold one view of a foreign site. The constructor starts open, which attaches to the page, links
 * it to the host and then navigates; a failure ends the window. The view comes in two requests
 * from the page: view:attach gets the partition, then view:address claims the new view, watches it
 * and gets the address to load. After that, notices and downloads reach the page through the host,
 * and a popup's address is loaded in the same view.
 */
import type { PortalWindow, PortalWindowOptions } from '../platform';
import { EngineWindow, type AnswerPage } from './EngineWindow';
import { LOCAL_PROGRAMS, setPermissions } from './setPermissions';
import { linkHostPage, type PageMessage } from './hostPage';
import { APP_ORIGIN } from './portalApp';
import type { PortalBrowser } from './PortalBrowser';
import { isSecured, PortalGuest } from './PortalGuest';
import type { Protocol, Reply } from './Protocol';
import { answerFromFiles } from './uiFiles';
import { watchDownloads } from './watchDownloads';
import { fitWindow } from './windowFrame';

interface TargetInfo {
  targetId: string;
  parentId?: string;
}

/** A portal window: our page with the site's view in it. */
export class EnginePortalWindow extends EngineWindow implements PortalWindow {
  readonly ready: Promise<void>;
  guest: PortalGuest | undefined;
  /**
   * Set as soon as a view is claimed, before guest is, so a second claim fails even while the
   * first is still being attached. Cleared when the view is destroyed.
   */
  private guestId: string | undefined;
  private protocol: Protocol | undefined;
  private targetId = '';

  constructor(
    private readonly options: PortalWindowOptions,
    private readonly browser: PortalBrowser,
    private readonly language: () => Promise<string>,
    answerPage: AnswerPage,
  ) {
    super(answerPage);
    this.ready = this.open();
    // Ends the window and keeps the failure from going unhandled; whoever awaits ready still gets
    // it.
    this.ready.catch(() => this.end());
  }

  close(): void {
    // Only asks the browser. The window counts as closed when the target is reported destroyed,
    // and before there is a protocol nothing happens.
    this.protocol?.send('Target.closeTarget', { targetId: this.targetId }).catch(() => undefined);
  }

  private async open(): Promise<void> {
    const { protocol, targetId, ended } = await this.browser.openPage();
    this.protocol = protocol;
    this.targetId = targetId;
    void ended.then(() => this.end());
    const session = await protocol.attach(targetId);
    this.watchTargets(protocol);
    session.on('Fetch.requestPaused', (request) => {
      answerFromFiles(session, request, this.browser.files).catch(() => undefined);
    });
    // The keys and the menu that reload a page are meant for the site; our page would lose where it is.
    let isAlive = true;
    // A crashed page can only come back by loading again, so reloads pass until its content is
    // there.
    session.on('Inspector.targetCrashed', () => (isAlive = false));
    session.on('Page.domContentEventFired', () => (isAlive = true));
    session.on('Page.frameStartedNavigating', ({ navigationType }) => {
      // The prefix also covers the reload that goes past the cache. Our page's own reload is
      // stopped, and the page is told to reload its view instead.
      if (!isAlive || !String(navigationType).startsWith('reload')) return;
      session.send('Page.stopLoading').catch(() => undefined);
      this.page?.send('view:reload');
    });
    // Both must be in place before the page is navigated: its very first request is already to be
    // answered from the files.
    const [page] = await Promise.all([
      linkHostPage({
        session,
        targetId,
        origin: APP_ORIGIN,
        kind: 'portal',
        onMessage: (message) => this.onMessage(message),
      }),
      session.send('Fetch.enable', { patterns: [{ urlPattern: `${APP_ORIGIN}/*` }] }),
    ]);
    this.page = page;
    // As JSON the title is a quoted literal, so quotes or line breaks in it can't break the
    // expression. It is set again for each new document, which brings a title of its own.
    const title = `document.title = ${JSON.stringify(this.options.title)}`;
    session.on('Page.domContentEventFired', () => {
      session.send('Runtime.evaluate', { expression: title }).catch(() => undefined);
    });
    // The page has a storage of its own and would not know the chosen language.
    const language = await this.language().catch(() => '');
    await session.send('Page.navigate', {
      url: `${APP_ORIGIN}/?lng=${encodeURIComponent(language)}&window=${targetId}#/portal`,
    });
    // Asked after the navigation, since the answer belongs to the window object of the page that
    // is to hold the view.
    const { result } = await session.send('Runtime.evaluate', {
      expression: `'HTMLControlledFrameElement' in window`,
    });
    if (!result.value) {
      // The throw rejects ready, and that ends the window without waiting for the browser to
      // confirm the close.
      this.close();
      throw new Error('The installed browser has no view for foreign sites.');
    }
    this.frame = await fitWindow(
      protocol,
      session,
      targetId,
      { width: 0, height: 0 },
      () => this.options.size,
    );
  }

  private watchTargets(protocol: Protocol): void {
    // The events can concern other targets too, so the ids are compared. Losing the page ends the
    // window; losing the view only frees its place for a new one.
    const stop = protocol.on('Target.targetDestroyed', ({ targetId }) => {
      if (targetId === this.targetId) this.end();
      if (targetId === this.guestId) this.guest = this.guestId = undefined;
    });
    this.onClosed(stop);
  }

  /** Watches the new view, which is still empty, and gives the address that it is to load. */
  private async takeGuest(protocol: Protocol): Promise<string> {
    const { targetInfos } = await protocol.send('Target.getTargets', { filter: [{ type: 'webview' }] });
    // The browser can hold views of several portal windows; the parent tells which is ours.
    const view = (targetInfos as TargetInfo[]).find(({ parentId }) => parentId === this.targetId);
    if (!view || this.guestId) throw new Error('A portal window has one view.');
    this.guestId = view.targetId;
    const session = await protocol.attach(view.targetId);
    // Before the page's own scripts run.
    session.on('Network.responseReceived', ({ type, frameId, response }) => {
      // The top frame of a view has the id of its target, so documents in frames inside the site
      // change no permission.
      if (type === 'Document' && frameId === this.guestId) void this.setPrograms(response);
    });
    this.guest = new PortalGuest(session, (notice) => this.notify(notice), this.options.onPageReady);
    // The page loads nothing until it has the address, so the watching is set up before the site's
    // first request.
    await Promise.all([
      this.guest.attach(),
      watchDownloads(protocol, session, (download) => this.page?.send('window:download', download)),
    ]);
    return this.options.address();
  }

  /** The permission holds for all pages of an address: who comes there with a false certificate must lose it. */
  private async setPrograms(response: Reply): Promise<void> {
    const address = response.url as string;
    if (!this.protocol || !this.options.mayReachPrograms(address)) return;
    // Denied is written too, and not just left out, because an earlier secured response may have
    // granted the permission to the same origin.
    const setting = isSecured(response) ? 'granted' : 'denied';
    await setPermissions(this.protocol, LOCAL_PROGRAMS, new URL(address).origin, setting);
  }

  private notify(notice: object): void {
    this.page?.send('view:notice', notice);
  }

  /**
   * Answers what concerns the view and leaves the rest, such as size reports and requests to the
   * host, to the base class.
   */
  protected override onMessage(message: PageMessage): unknown {
    const { channel, payload } = message;
    if (channel === 'view:attach') {
      if (this.guestId) throw new Error('A portal window has one view.');
      return this.options.partition;
    }
    if (channel === 'view:address') return this.takeGuest(this.protocol!);
    if (channel === 'view:popup') {
      // Without an address from the options the popup is dropped.
      const address = this.options.popupAddress(String(payload));
      if (address) this.page?.send('view:load', address);
      return undefined;
    }
    // Its page neither opens windows nor leaves.
    if (channel === 'window:leave') return undefined;
    return super.onMessage(message);
  }
}
