import { execFileSync, fork, spawn, type ChildProcess } from 'node:child_process';
import { chmodSync, existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { root } from '../../../scripts/ready.mjs';
import type { Reply } from '../../../main/platform/chromium/Protocol';

export const waitFor = async <T>(what: () => T | Promise<T>, limit = 60_000): Promise<NonNullable<T>> => {
  const end = Date.now() + limit;
  for (;;) {
    const found = await (async () => what())().catch(() => undefined);
    if (found) return found as NonNullable<T>;
    if (Date.now() > end) throw new Error(`Waited in vain for ${what}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
};

/** A screen of its own with a window manager, a session bus with a key store, and a folder for the user's data. */
export async function openDesk() {
  const folder = mkdtempSync(join(tmpdir(), 'kestrova-desk-'));
  const children: ChildProcess[] = [];
  const start = (program: string, args: string[], env = {}) => {
    const child = spawn(program, args, {
      env: { ...process.env, ...env },
      stdio: ['pipe', 'pipe', 'ignore'],
    });
    child.on('error', (failure) => console.error(`${program} is needed by this test: ${failure.message}`));
    children.push(child);
    return child;
  };
  const firstLine = (child: ChildProcess) =>
    new Promise<string>((resolve, reject) => {
      child.stdout?.once('data', (text: Buffer) => resolve(text.toString().trim()));
      child.once('error', reject);
    });

  // Without "-noreset" the screen starts anew when the first caller leaves, and the window manager falls with it.
  const screenArgs = ['-displayfd', '1', '-noreset', '-screen', '0', '1600x1000x24', '-fbdir', folder];
  const display = `:${await firstLine(start('Xvfb', screenArgs))}`;
  const bus = await firstLine(start('dbus-daemon', ['--session', '--print-address']));
  // Addresses that the host hands to the system end in a file here.
  const opened = join(folder, 'opened');
  const opener = join(folder, 'xdg-open');
  writeFileSync(opener, `#!/bin/sh\necho "$1" >> '${opened}'\n`);
  chmodSync(opener, 0o755);

  const env = {
    ...process.env,
    DISPLAY: display,
    HOME: folder,
    DBUS_SESSION_BUS_ADDRESS: bus,
    XDG_DATA_HOME: join(folder, 'data'),
    XDG_RUNTIME_DIR: folder,
    PATH: `${folder}:${process.env.PATH}`,
    KESTROVA_BROWSER_FLAGS: '--password-store=basic',
  };
  start('openbox', [], env);
  const keyring = start('gnome-keyring-daemon', ['--foreground', '--unlock', '--components=secrets'], env);
  keyring.stdin?.end('pass');

  const screen = (program: string, ...args: string[]) =>
    execFileSync(program, args, { env, encoding: 'utf8', stdio: 'pipe' });
  /** What the user sees at a point, which includes what the engine draws over a page. */
  const colorAt = (x: number, y: number) => {
    const picture = readFileSync(join(folder, 'Xvfb_screen0'));
    const field = (index: number) => picture.readUInt32BE(index * 4);
    const [headerSize, lineSize, colors] = [field(0), field(12), field(19)];
    return picture.readUInt32LE(headerSize + colors * 12 + y * lineSize + x * 4) & 0xffffff;
  };
  const close = async () => {
    for (const child of children.reverse()) child.kill();
    await new Promise((resolve) => setTimeout(resolve, 200));
    // A busy machine gives the browsers seconds to end, and they write until then.
    rmSync(folder, { recursive: true, force: true, maxRetries: 20 });
  };
  await waitFor(() => screen('wmctrl', '-m')).catch(async (failure) => {
    await close();
    throw failure;
  });
  return {
    folder,
    env,
    screen,
    colorAt,
    windows: () => screen('wmctrl', '-l').split('\n').filter(Boolean),
    /** What the host handed to the system's own programs. */
    opened: () => (existsSync(opened) ? readFileSync(opened, 'utf8').split('\n').filter(Boolean) : []),
    close,
  };
}

export type Desk = Awaited<ReturnType<typeof openDesk>>;

/** A page of the running host, for a test to look into. */
export interface HostPageProbe {
  run: <T = unknown>(expression: string) => Promise<T>;
  send: (method: string, params?: object) => Promise<Reply>;
}

export function startHost(desk: Desk, { ui = join(root, 'dist/ui'), api = '', env = {} } = {}) {
  const child = fork(
    join(root, 'main/host.ts'),
    ['--ui', ui, '--api', api, '--profile', join(desk.folder, 'profile')],
    {
      cwd: root,
      env: { ...desk.env, ...env },
      execArgv: ['--import', 'tsx', '--import', join(import.meta.dirname, 'driver.ts')],
      stdio: ['ignore', 'pipe', 'pipe', 'ipc'],
    },
  );
  let output = '';
  for (const stream of [child.stdout, child.stderr])
    stream?.on('data', (text: Buffer) => (output += text.toString()));
  const ended = new Promise<number | null>((resolve) => child.once('exit', resolve));

  let lastId = 0;
  const call = (browser: number, method: string, params: object = {}, sessionId?: string) =>
    new Promise<Reply>((resolve, reject) => {
      const id = ++lastId;
      const answer = (reply: Reply) => {
        if (reply.id !== id) return;
        child.off('message', answer);
        if (reply.error) reject(new Error(`${method}: ${reply.error}`));
        else resolve(reply.result);
      };
      child.on('message', answer);
      void ended.then(() => reject(new Error(`${method}: the host has ended.`)));
      child.send({ id, browser, method, params, sessionId }, (failure) => failure && reject(failure));
    });

  /** Finds a page by its address or its target's id, once it is there. */
  const page = async (browser: number, address: string | RegExp): Promise<HostPageProbe> => {
    const target = await waitFor(async () => {
      const { targetInfos } = await call(browser, 'Target.getTargets', { filter: [{}] });
      return targetInfos.find(
        ({ url, type, targetId }: Reply) =>
          type !== 'tab' && (targetId === address || new RegExp(address).test(url)),
      );
    }, 90_000);
    const { sessionId } = await call(browser, 'Target.attachToTarget', {
      targetId: target.targetId,
      flatten: true,
    });
    const send = (method: string, params?: object) => call(browser, method, params, sessionId);
    return {
      send,
      run: async (expression) => {
        const reply = await send('Runtime.evaluate', {
          expression,
          awaitPromise: true,
          returnByValue: true,
          userGesture: true,
        });
        if (reply.exceptionDetails)
          throw new Error(reply.exceptionDetails.exception?.description ?? 'failed');
        return reply.result.value;
      },
    };
  };
  return {
    ended,
    page,
    call,
    output: () => output,
    pid: child.pid!,
    /** Speaks as the program that has started the host. */
    tell: (message: object) => child.send(message),
    /** Ends the host as the system does at the end of its session. */
    stop: () => {
      child.kill('SIGTERM');
      return ended;
    },
  };
}

export type StartedHost = ReturnType<typeof startHost>;
