/** What the desktop host offers to the pages of its own windows. */

export type PortalFillState = 'idle' | 'filled' | 'failed' | 'not-login-page' | 'signed-in';

export interface PortalOpenRequest {
  clientId: number;
  clientName: string;
  credentialName: string;
  url: string;
  userName?: string;
  password?: string;
  credentialId?: number | string | null;
  taskId?: number;
}

export interface PortalOpenReply {
  ok: boolean;
  /** "unavailable": the installed browser cannot show portals. */
  reason?: 'invalid-request' | 'not-https-url' | 'unavailable';
}

/** What a portal window's page may know of itself; never the saved log-in. */
export interface PortalInfo {
  clientName: string;
  credentialName: string;
  url: string;
  canAutoLogin: boolean;
  autoSubmit: boolean;
}

export interface ActivityConfig {
  enabled: boolean;
  idleThresholdSeconds?: number;
}

interface PortalActivity {
  open: boolean;
  /** Portal windows open after the change. */
  windows: number;
  taskId?: number;
  context: string;
  /** Only when closing: how long the window was open for its task. */
  elapsedSeconds?: number;
}

/** `at` is in epoch milliseconds. */
export type ActivitySignal =
  | { type: 'idle-start' | 'idle-end' | 'screen-lock' | 'screen-unlock' | 'resume'; at: number }
  | ({ type: 'portal'; at: number } & PortalActivity);

type RemoveListener = () => void;

export interface DesktopBridge {
  session: {
    /** The stored record, or null. */
    get(): Promise<unknown>;
    set(value: unknown): Promise<void>;
    clear(): Promise<void>;
  };
  appVersion(): Promise<string>;
  activity: {
    configure(config: ActivityConfig): Promise<void>;
    onSignal(listener: (signal: ActivitySignal) => void): RemoveListener;
    onClosing(listener: () => void): RemoveListener;
    closingDone(): void;
  };
  portal: {
    open(request: PortalOpenRequest): Promise<PortalOpenReply>;
    info(): Promise<PortalInfo | null>;
    fill(): Promise<PortalFillState>;
    setAutoSubmit(on: boolean): Promise<void>;
    onStatus(listener: (status: { state: PortalFillState }) => void): RemoveListener;
  };
}

/** The bridge, or undefined when the page runs outside the desktop host. Asked anew each time: tests put one in place. */
export function desktop(): DesktopBridge | undefined {
  return (globalThis as { desktop?: DesktopBridge }).desktop;
}
