import { setTimeout as pause } from 'node:timers/promises';
import { UI_ORIGIN } from '@/core/desktop/ownPages';
import type { MainWindowOptions } from '../platform';
import { staysInMainWindow } from '../../window/mainWindow';
import { EngineWindow, type AnswerPage } from './EngineWindow';
import { LOCAL_PROGRAMS, setPermissions } from './setPermissions';
import { linkHostPage, type PageMessage } from './hostPage';
import { isPrintPreview } from './isPrintPreview';
import type { Protocol, Reply, Session } from './Protocol';
import { startBrowser, type Browser } from './startBrowser';
import { answerFromFiles, type UiFiles } from './uiFiles';
import { watchDownloads } from './watchDownloads';
import { fitWindow } from './windowFrame';

/** Asked for by our own page, which has no other way to be granted them. */
const PERMISSIONS = [
  ...LOCAL_PROGRAMS,
  'idle-detection',
  'notifications',
  'microphone',
  'clipboard-read',
  'clipboard-write',
];

/** False when the page holds up its close. */
const ASK_PAGE = "dispatchEvent(new Event('page-close', { cancelable: true }))";
/** A page that hangs must not keep its window open. */
const ANSWER_LIMIT_MS = 1500;

interface MainWindowSetting {
  program: string;
  profile: string;
  files: UiFiles;
  /** The development address of the UI; the built files are shown without one. */
  devUrl: string | undefined;
  /** Settles when the page can reach the service, or with the reason why it never will. */
  served: Promise<string | void>;
  isQuitting: () => boolean;
  onRefusedClose: () => void;
  /** The browser ended before it had a window. */
  onFailedStart: () => void;
  onPage: (session: Session) => void;
}

/** The application's own window: a browser process of its own that shows our page only. */
export class MainWindow extends EngineWindow {
  readonly ready: Promise<void>;
  private readonly browser: Browser;
  private readonly protocol: Protocol;
  private targetId = '';
  private session: Session | undefined;
  private isNavigating = false;
  /** Nothing that was typed is lost any more when the window closes, or its user agrees to that. */
  private isReleased = false;

  constructor(
    private readonly options: MainWindowOptions,
    private readonly setting: MainWindowSetting,
    answerPage: AnswerPage,
  ) {
    super(answerPage);
    const { width, height } = this.firstSize();
    this.browser = startBrowser(setting.program, setting.profile, [
      // A page of its own: the real one must not load before its requests can be answered.
      `--app=${ownPage(options)}`,
      `--window-size=${width},${height}`,
      '--class=Kestrova',
      // What is being typed is stored each second; otherwise a power cut could take a minute of it.
      '--enable-aggressive-domstorage-flushing',
    ]);
    this.protocol = this.browser.protocol;
    void this.browser.ended.then(() => {
      const { killed, exitCode } = this.browser.process;
      if (!this.targetId && !killed) setting.onFailedStart();
      else this.hasCrashed = !this.closed && exitCode !== 0;
      this.end();
    });
    this.ready = this.open();
    // What is missing when it fails is told above; a window may also be closed while it loads.
    this.ready.catch(() => undefined);
  }

  /** The language that the user has chosen; empty while there is none. */
  async language(): Promise<string> {
    const reply = await this.session?.send('Runtime.evaluate', {
      expression: "localStorage.getItem('i18nextLng')",
    });
    return String(reply?.result.value ?? '');
  }

  close(): void {
    this.isReleased = true;
    if (!this.isCloseAllowed()) return;
    if (!this.targetId) this.browser.process.kill();
    else this.protocol.send('Target.closeTarget', { targetId: this.targetId }).catch(() => undefined);
  }

  private async open(): Promise<void> {
    const { files, devUrl } = this.setting;
    const origin = devUrl ? new URL(devUrl).origin : UI_ORIGIN;
    this.targetId = await this.findPage();
    const session = (this.session = await this.protocol.attach(this.targetId));
    session.on(
      'Fetch.requestPaused',
      (request) => void this.answerRequest(session, request, files).catch(() => undefined),
    );
    session.on(
      'Page.javascriptDialogOpening',
      ({ type }) => type === 'beforeunload' && void this.answerLeaving(session),
    );
    const mark = (isNavigating: boolean) => (notice: Reply) => {
      const isTop = (notice.frameId ?? notice.frame.id) === this.targetId;
      if (isTop && notice.disposition !== 'download') this.isNavigating = isNavigating;
    };
    session.on('Page.frameRequestedNavigation', mark(true));
    session.on('Page.frameStartedNavigating', mark(true));
    session.on('Page.frameNavigated', mark(false));
    session.on('Page.frameStoppedLoading', mark(false));
    // The browser asks a page before it closes only when its user has touched it.
    session.on('Page.loadEventFired', () => {
      session.send('Runtime.evaluate', { expression: '0', userGesture: true }).catch(() => undefined);
    });

    const [page] = await Promise.all([
      linkHostPage({
        session,
        targetId: this.targetId,
        origin,
        kind: devUrl ? 'development' : 'main',
        onMessage: (message) => this.onMessage(message),
      }),
      session.send('Fetch.enable', {
        patterns: [{ urlPattern: `${UI_ORIGIN}/*` }, { urlPattern: '*', resourceType: 'Document' }],
      }),
      setPermissions(this.protocol, PERMISSIONS, origin, 'granted'),
    ]);
    this.page = page;
    await watchDownloads(this.protocol, session, (download) => page.send('window:download', download));
    const fault = await this.setting.served;
    const url = fault ? ownPage(this.options, fault) : (devUrl ?? `${UI_ORIGIN}/`);
    await session.send('Page.navigate', { url });
    this.setting.onPage(session);
    this.frame = await fitWindow(this.protocol, session, this.targetId, this.firstSize(), this.options.size);
  }

  /** The first page is ours; a later one was opened past the page's own rules, by the browser or a frame. */
  private findPage(): Promise<string> {
    return new Promise((resolve, reject) => {
      let first: string | undefined;
      const take = ({ targetInfo }: Reply) => {
        const { type, targetId, url } = targetInfo as { type: string; targetId: string; url: string };
        if (type !== 'page' || targetId === first) return;
        if (first === undefined) resolve((first = targetId));
        else if (url && url !== 'about:blank' && !isPrintPreview(url)) {
          void this.protocol.send('Target.closeTarget', { targetId }).catch(() => undefined);
          this.leave(url);
        }
      };
      this.protocol.on('Target.targetCreated', take);
      this.protocol.on('Target.targetInfoChanged', take);
      this.protocol.on('Target.targetDestroyed', ({ targetId }) => targetId === this.targetId && this.end());
      this.protocol.send('Target.setDiscoverTargets', { discover: true }).catch(reject);
    });
  }

  private async answerRequest(session: Session, request: Reply, files: UiFiles): Promise<void> {
    const { requestId, frameId, resourceType } = request;
    const url = request.request.url as string;
    const { devUrl } = this.setting;
    const stays = staysInMainWindow(devUrl ?? UI_ORIGIN, url) && (devUrl || new URL(url).pathname === '/');
    if (resourceType === 'Document' && frameId === this.targetId && !stays) {
      await session.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' });
      this.leave(url);
    } else if (url.startsWith(`${UI_ORIGIN}/`)) await answerFromFiles(session, request, files);
    else await session.send('Fetch.continueRequest', { requestId });
  }

  /** The page asks back whenever it is left; only a close is for the host's rule to hold up. */
  private async answerLeaving(session: Session): Promise<void> {
    const isClosing = !this.isNavigating;
    this.isNavigating = false;
    // The engine darkens the window while it asks, and a minimised one would stay dark.
    await this.frame?.restore().catch(() => undefined);
    const accept = !isClosing || (this.isReleased && this.isCloseAllowed());
    session.send('Page.handleJavaScriptDialog', { accept }).catch(() => undefined);
    if (isClosing && !this.isReleased) void this.askPage(session);
  }

  /** The page asks its user about entries that nobody has saved, and closes the window itself then. */
  private async askPage(session: Session): Promise<void> {
    const asked = session.send('Runtime.evaluate', { expression: ASK_PAGE }).catch(() => undefined);
    const reply = await Promise.race([asked, pause(ANSWER_LIMIT_MS)]);
    if (reply?.result.value !== false) this.close();
  }

  private isCloseAllowed(): boolean {
    const isAllowed = this.mayClose({ quitting: this.setting.isQuitting() });
    if (!isAllowed) this.setting.onRefusedClose();
    return isAllowed;
  }

  protected override onMessage(message: PageMessage): unknown {
    if (message.channel === 'window:close') return this.close();
    if (message.channel !== 'window:leave') return super.onMessage(message);
    return this.leave(String(message.payload));
  }

  /** Nobody outside can open the made-up address. */
  private leave(address: string): void {
    if (!address.startsWith(UI_ORIGIN)) this.options.onLeave(address);
  }

  private firstSize() {
    return this.options.size({ width: Infinity, height: Infinity });
  }
}

/** Empty until the real page can load, or with the reason why it can't. */
const ownPage = ({ title, background }: MainWindowOptions, fault = '') => {
  const text = fault.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  const style = `background:${background};margin:15vh auto;max-width:60ch;font:16px/1.5 sans-serif;overflow-wrap:anywhere`;
  const html = `<!doctype html><meta charset="utf-8"><title>${title}</title><body style="${style}">${text}`;
  return `data:text/html,${encodeURIComponent(html)}`;
};
