import { existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { APP_ORIGIN, APP_SOURCE, servePortalApp, type PortalApp } from './portalApp';
import type { Protocol, Reply } from './Protocol';
import { startBrowser, type Browser } from './startBrowser';
import type { UiFiles } from './uiFiles';

const FEATURES = '--enable-features=IsolatedWebApps,IsolatedWebAppDevMode,ControlledFrame';
const RETRY_MS = 50;
const START_LIMIT_MS = 20_000;
/** The engine lacks the command, or has ended. */
const NEVER_READY = /wasn't found|has closed/;

/** The process that all portal windows share, with a profile apart from the main window's. */
export class PortalBrowser {
  private running: Promise<Browser> | undefined;
  private app: PortalApp | undefined;
  private lastWindow = 0;

  constructor(
    private readonly program: string,
    private readonly profile: string,
    readonly files: UiFiles,
    private readonly background: string,
  ) {}

  /** Opens a window of the application on an empty page. */
  async openPage(): Promise<{ protocol: Protocol; targetId: string; ended: Promise<void> }> {
    this.running ??= this.start();
    const { protocol, ended } = await this.running.catch((failure: unknown) => {
      this.running = undefined;
      throw failure;
    });
    const url = `${APP_ORIGIN}/first?${++this.lastWindow}`;
    const opened = new Promise<string>((resolve) => {
      const stop = protocol.on('Target.targetCreated', ({ targetInfo }) => {
        if (targetInfo.url !== url) return;
        stop();
        resolve(targetInfo.targetId as string);
      });
    });
    await untilReady(() => protocol.send('PWA.launch', { manifestId: `${APP_ORIGIN}/`, url }));
    return { protocol, targetId: await opened, ended };
  }

  /** Ends the process in order, so that the sites' cookies are on the disk. */
  async close(): Promise<void> {
    const browser = await this.running?.catch(() => undefined);
    browser?.protocol.send('Browser.close').catch(() => undefined);
    await browser?.ended;
  }

  private async start(): Promise<Browser> {
    this.app = await servePortalApp(this.files, this.background);
    const installed = join(this.profile, 'portal-app');
    if (!existsSync(installed)) {
      await this.install();
      writeFileSync(installed, '');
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
    // Views of foreign sites are found only when every kind of target is asked for.
    await browser.protocol.send('Target.setDiscoverTargets', { discover: true, filter: [{}] });
    return browser;
  }

  /** Once for each profile, and without a window: the engine can't install in a new profile otherwise. */
  private async install(): Promise<void> {
    const browser = startBrowser(this.program, this.profile, [FEATURES, this.app!.flag, '--headless=new']);
    try {
      await untilReady(() =>
        browser.protocol.send('PWA.install', {
          manifestId: `${APP_ORIGIN}/`,
          installUrlOrBundleUrl: APP_SOURCE,
        }),
      );
    } finally {
      browser.protocol.send('Browser.close').catch(() => undefined);
      await browser.ended;
    }
  }
}

/** The engine takes calls before its applications are loaded and refuses them until then. */
async function untilReady(call: () => Promise<Reply>): Promise<void> {
  const limit = Date.now() + START_LIMIT_MS;
  for (;;) {
    try {
      await call();
      return;
    } catch (failure) {
      if (Date.now() > limit || NEVER_READY.test(String(failure))) throw failure;
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
}
