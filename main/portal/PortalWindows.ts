/*
 * Keeps the open portal windows in one map and answers the pages' requests about them. `open`
 * checks a request, then creates a window or reuses the one under the same key; the other handlers
 * find their session by the window that calls. The platform calls back when a page is ready, which
 * may start a fill, and when a window closes, which takes its session out of the map. Openings,
 * closings and changes of task go to the activity report.
 */
import type { PortalInfo, PortalOpenReply } from '@/core/desktop/desktopBridge';
import { isGstAuthenticatedPage, isGstLoginPage, isSamePortal } from '@/core/desktop/portalAddress';
import type { Activity } from '../activity/Activity';
import { IPC } from '../platform/ipcChannels';
import type { HostWindow, Platform } from '../platform/platform';
import { fillLogin } from './fillLogin';
import { parsePortalRequest, type ParsedPortalRequest } from './parsePortalRequest';
import type { PortalSession } from './PortalSession';

const SIZE = { width: 1280, height: 860, minWidth: 800, minHeight: 560 };
const MAX_CONTEXT = 200;

/** Opens the sites of saved log-ins, each client and log-in in the one window of its own. */
export class PortalWindows {
  /**
   * A session enters when its window is created and leaves when that window closes, so the size is
   * the number of portal windows.
   */
  private readonly byKey = new Map<string, PortalSession>();

  constructor(
    private readonly platform: Platform,
    private readonly activity: Pick<Activity, 'reportPortalWindow'>,
  ) {}

  get count(): number {
    return this.byKey.size;
  }

  register(): void {
    this.platform.handle(IPC.portalOpen, (request, caller) => this.open(request, caller));
    this.platform.handle(IPC.portalInfo, (_, caller) => this.info(caller));
    this.platform.handle(IPC.portalFill, (_, caller) => {
      const session = this.find(caller);
      return session ? fillLogin(session) : 'failed';
    });
    this.platform.handle(IPC.portalAutoSubmit, (on, caller) => this.setAutoSubmit(on, caller));
  }

  /** After a sign-out the windows stay, but fill in nobody's log-in any more. */
  forgetLogins(): void {
    // Changes the sessions in place, so the callbacks that hold them see the emptied log-in too.
    for (const session of this.byKey.values())
      Object.assign(session, { userName: '', password: '', canAutoLogin: false });
  }

  async open(request: unknown, caller: HostWindow): Promise<PortalOpenReply> {
    // A page in a portal window can't open further portals.
    if (this.find(caller)) return { ok: false, reason: 'invalid-request' };
    const parsed = parsePortalRequest(request);
    if (typeof parsed === 'string') return { ok: false, reason: parsed };
    const known = this.byKey.get(parsed.key);
    // Nothing is awaited between the lookup and the entry that `create` makes, so two requests for
    // one key at the same moment share a window.
    const session = known ?? this.create(parsed);
    try {
      await session.window.ready;
    } catch {
      return { ok: false, reason: 'unavailable' };
    }
    if (known) this.reuse(known, parsed);
    return { ok: true };
  }

  private create({ launchUrl, ...parsed }: ParsedPortalRequest): PortalSession {
    const window = this.platform.openPortalWindow({
      title: `${parsed.credentialName} - ${parsed.clientName}`,
      size: SIZE,
      partition: `persist:portal-${parsed.key}`,
      // Read at each call, so an address that `reuse` sets counts from then on. `session` is
      // assigned only after `openPortalWindow` returns; a callback run before that would throw.
      address: () => session.url,
      popupAddress: httpsOnly,
      mayReachPrograms: (address) => isSamePortal(session.url, address),
      onPageReady: () => void this.onPageReady(session),
    });
    const session: PortalSession = {
      ...parsed,
      window,
      url: launchUrl,
      openedAt: Date.now(),
      autoSubmit: true,
      fillInFlight: false,
    };
    // Entered before the report, so its count includes this window; on closing, the removal comes
    // first and the count leaves it out.
    this.byKey.set(parsed.key, session);
    this.reportOpened(session);
    window.onClosed(() => {
      // Removes the entry only if it is still this session, so a late closing can't drop a newer
      // one under the same key.
      if (this.byKey.get(session.key) === session) this.byKey.delete(session.key);
      this.reportClosed(session);
    });
    return session;
  }

  /** The site stays as it is; the new log-in and address serve the next fill and the next view. */
  private reuse(session: PortalSession, request: ParsedPortalRequest): void {
    const { userName, password, canAutoLogin, launchUrl, taskId } = request;
    Object.assign(session, { userName, password, canAutoLogin, url: launchUrl });
    // A request without a task keeps the current one. From task 1 to 2, the time of task 1 is
    // reported first, then the clock starts anew; after the change `openedAt` would be wrong for
    // task 1.
    if (taskId !== undefined && taskId !== session.taskId) {
      this.reportClosed(session);
      session.taskId = taskId;
      session.openedAt = Date.now();
      this.reportOpened(session);
    }
    session.window.focus();
  }

  private info(caller: HostWindow): PortalInfo | null {
    const session = this.find(caller);
    if (!session) return null;
    // Picked by name, so that the user name and password don't go to the page that asks.
    const { clientName, credentialName, url, canAutoLogin, autoSubmit } = session;
    return { clientName, credentialName, url, canAutoLogin, autoSubmit };
  }

  private setAutoSubmit(on: unknown, caller: HostWindow): void {
    const session = this.find(caller);
    // The value goes into script text below, so nothing but a boolean may pass.
    if (!session || typeof on !== 'boolean') return;
    session.autoSubmit = on;
    // Reaches a page that is already filled; later fills take the value from the session.
    session.window.guest?.run(`window.__vnAutoSubmit = ${on}`).catch(() => undefined);
  }

  private async onPageReady(session: PortalSession): Promise<void> {
    const address = session.window.guest?.address;
    if (!address || !session.canAutoLogin) return;
    if (isGstLoginPage(address)) {
      const state = await fillLogin(session);
      // 'idle' means another fill is under way, and the one that started it tells its result.
      if (state !== 'idle') session.window.send(IPC.portalStatus, { state });
    } else if (isGstAuthenticatedPage(address)) session.window.send(IPC.portalStatus, { state: 'signed-in' });
  }

  private find(window: HostWindow): PortalSession | undefined {
    return [...this.byKey.values()].find((session) => session.window === window);
  }

  private reportOpened(session: PortalSession): void {
    this.activity.reportPortalWindow({ open: true, windows: this.count, ...describe(session) });
  }

  private reportClosed(session: PortalSession): void {
    const elapsedMs = Date.now() - session.openedAt;
    this.activity.reportPortalWindow({ open: false, windows: this.count, elapsedMs, ...describe(session) });
  }
}

/**
 * Names may have 300 characters each, so the context could reach 603; it is cut to 200.
 */
const describe = ({ taskId, credentialName, clientName }: PortalSession) => ({
  taskId,
  context: `${credentialName} - ${clientName}`.slice(0, MAX_CONTEXT),
});

/** The site gives a whole address; one without a host, such as of a mail, must not be read as a host's name. */
const httpsOnly = (address: string): string | undefined =>
  URL.canParse(address) && new URL(address).protocol === 'https:' ? address : undefined;
