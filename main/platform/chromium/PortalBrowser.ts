import { existsSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { isPrintPreview } from './isPrintPreview';
import { APP_ORIGIN, APP_SOURCE, servePortalApp, type PortalApp } from './portalApp';
import type { Protocol, Reply } from './Protocol';
import { startBrowser, type Browser } from './startBrowser';
import type { UiFiles } from './uiFiles';

const FEATURES = '--enable-features=IsolatedWebApps,IsolatedWebAppDevMode,ControlledFrame';
const RETRY_MS = 50;
const INSTALL_LIMIT_MS = 20_000;
/** How long the engine may take to load its applications; it refuses one that was uninstalled in the same way. */
const LOAD_LIMIT_MS = 10_000;
/** The engine lacks the command, or has ended. */
const NEVER_READY = /wasn't found|has closed/;

interface PortalPage {
  protocol: Protocol;
  targetId: string;
  ended: Promise<void>;
}

/** The process that all portal windows share, with a profile apart from the main window's. */
export class PortalBrowser {
  private running: Promise<Browser> | undefined;
  /** Its applications are loaded: one that it does not know now is gone. */
  private hasLaunched = false;
  private app: PortalApp | undefined;
  private lastWindow = 0;

  constructor(
    private readonly program: string,
    private readonly profile: string,
    readonly files: UiFiles,
    private readonly background: string,
  ) {}

  /** Opens a window of the application on an empty page. */
  async openPage(): Promise<PortalPage> {
    const used = (this.running ??= this.start());
    try {
      return await this.launch(used);
    } catch (failure) {
      if (NEVER_READY.test(String(failure))) throw failure;
      // The menu of its windows lets users uninstall it.
      if (this.running === used) {
        await this.close();
        rmSync(this.mark, { force: true });
      }
      return this.launch((this.running ??= this.start()));
    }
  }

  private async launch(running: Promise<Browser>): Promise<PortalPage> {
    const { protocol, ended } = await running.catch((failure: unknown) => {
      this.running = undefined;
      throw failure;
    });
    const url = `${APP_ORIGIN}/first?${++this.lastWindow}`;
    let stop = () => {};
    const opened = new Promise<string>((resolve) => {
      stop = protocol.on('Target.targetCreated', ({ targetInfo }) => {
        if (targetInfo.url === url) resolve(targetInfo.targetId as string);
      });
    });
    try {
      const limit = this.hasLaunched ? 0 : LOAD_LIMIT_MS;
      await untilReady(() => protocol.send('PWA.launch', { manifestId: `${APP_ORIGIN}/`, url }), limit);
      this.hasLaunched = true;
      return { protocol, targetId: await opened, ended };
    } finally {
      stop();
    }
  }

  /** Ends the process in order, so that the sites' cookies are on the disk. */
  async close(): Promise<void> {
    const browser = await this.running?.catch(() => undefined);
    browser?.protocol.send('Browser.close').catch(() => undefined);
    await browser?.ended;
  }

  private get mark(): string {
    return join(this.profile, 'portal-app');
  }

  private async start(): Promise<Browser> {
    this.app = await servePortalApp(this.files, this.background);
    this.hasLaunched = false;
    if (!existsSync(this.mark)) {
      await this.install();
      writeFileSync(this.mark, '');
    }
    const browser = startBrowser(this.program, this.profile, [
      FEATURES,
      this.app.flag,
      '--no-startup-window',
    ]);
    void browser.ended.then(() => {
      this.app?.close();
      this.running = undefined;
    });
    const close = ({ targetInfo }: Reply) => closeForeign(browser.protocol, targetInfo);
    browser.protocol.on('Target.targetCreated', close);
    browser.protocol.on('Target.targetInfoChanged', close);
    // Views of foreign sites are found only when every kind of target is asked for.
    await browser.protocol.send('Target.setDiscoverTargets', { discover: true, filter: [{}] });
    return browser;
  }

  /** Once for each profile, and without a window: the engine can't install in a new profile otherwise. */
  private async install(): Promise<void> {
    const browser = startBrowser(this.program, this.profile, [FEATURES, this.app!.flag, '--headless=new']);
    try {
      await untilReady(
        () =>
          browser.protocol.send('PWA.install', {
            manifestId: `${APP_ORIGIN}/`,
            installUrlOrBundleUrl: APP_SOURCE,
          }),
        INSTALL_LIMIT_MS,
      );
    } finally {
      browser.protocol.send('Browser.close').catch(() => undefined);
      await browser.ended;
    }
  }
}

/** The engine's keys open windows of its own, and its tools beside a filled-in password. */
function closeForeign(protocol: Protocol, { type, targetId, url }: Record<string, string>): void {
  const isOurs = !url || url === 'about:blank' || url.startsWith(`${APP_ORIGIN}/`) || isPrintPreview(url);
  if ((type === 'page' || type === 'app') && !isOurs)
    protocol.send('Target.closeTarget', { targetId }).catch(() => undefined);
}

/** The engine takes calls before its applications are loaded and refuses them until then. */
async function untilReady(call: () => Promise<Reply>, limitMs: number): Promise<void> {
  const limit = Date.now() + limitMs;
  for (;;) {
    try {
      await call();
      return;
    } catch (failure) {
      if (Date.now() >= limit || NEVER_READY.test(String(failure))) throw failure;
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
}
